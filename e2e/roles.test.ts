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

/** Opens the More screen. The redesigned look has no tab for it, but explains once that the picture in the header opens it. */
const openAccount = async ({ page }: Journey, hasMoreTab: boolean) => {
  if (hasMoreTab) return page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Got it!').click();
  await page.getByTestId('test:id/nav_bar_left').last().click();
};

for (const [key, expected] of Object.entries(tabs)) {
  test(`${key} has the tabs ${expected.join(', ')}, and can sign out`, () =>
    journey(async (journey) => {
      const { page, open, errors } = journey;
      await open(key);
      // A hint may cover the tabs, so find them by selector instead of by role.
      const bar = page.locator('[role=tab]');
      await bar.first().waitFor();
      // The label of a tab also contains its number of unread items.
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
