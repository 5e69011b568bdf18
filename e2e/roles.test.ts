// About: more

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { PersonKey } from '@/common/testing/people';
import { closeBrowser, type Journey, journey, scrollDownTo } from './journey';

after(closeBrowser);

const staff = ['Overview', 'Clients', 'Appts', 'Messages', 'More'];
const tabs: Record<PersonKey, string[]> = {
  owner: staff,
  administrator: staff,
  manager: staff,
  sharedTrainer: staff,
  trainer: staff,
  frontDesk: ['Appts', 'Clients', 'More'],
  groupInstructor: ['Appts', 'More'],
  fullClient: ['Dash', 'Calendar', 'Plan', 'Goals', 'Meals', 'More'],
  basicClient: ['Dash', 'Calendar', 'More'],
  clubClient: ['Home', 'Calendar', 'Workouts', 'Goals + Habits', 'Meals', 'Rewards'],
  prospect: ['Home', 'Calendar', 'Rewards'],
  lightAppClient: ['Dash', 'More'],
};

/** The redesigned look explains once where the account has gone, and leads there from the picture. */
const openAccount = async ({ page }: Journey, hasMoreTab: boolean) => {
  if (hasMoreTab) return page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Got it!').click();
  await page.getByTestId('test:id/nav_bar_left').last().click();
};

for (const [key, expected] of Object.entries(tabs)) {
  test(`${key} has the tabs ${expected.join(', ')}, and a way to sign out`, () =>
    journey(async (journey) => {
      const { page, open, errors } = journey;
      await open(key);
      // A hint may lie over them by now.
      const bar = page.locator('[role=tab]');
      await bar.first().waitFor();
      // Behind a tab's name stands how much waits there.
      const names = await bar.evaluateAll((all) => all.map((tab) => tab.getAttribute('aria-label')?.split(',')[0]));
      assert.deepEqual(names, expected);
      await openAccount(journey, expected.includes('More'));
      const signOut = page.getByText('Sign out');
      await scrollDownTo(page, signOut);
      await signOut.click();
      await page.getByText('Are you sure you wish to sign out?').waitFor();
      assert.deepEqual(errors, []);
    }));
}
