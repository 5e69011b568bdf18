import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import type { PersonKey } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { closeBrowser, isAndroid, isPhone, journey, mainWay, until, untilHome } from './journey';

after(closeBrowser);

type Rows = {
  /** The rows that open a screen. */
  screens: string[];
  /** The rows that open an external address, with a part of this address. */
  links: Record<string, string>;
  /** The rows that this account must not see. */
  missing: string[];
};

const partners = ['Fitbit', 'MyFitnessPal', 'Withings', 'Garmin'];
const clubCare = { 'Call customer care': 'tel', 'Email customer care': 'mailto:help@harbour.example.com' };
const clientLinks = { 'Help & FAQs': 'clients/faq', 'Terms of Service': 'terms/clients', 'Privacy Policy': 'privacy' };

const rows: Partial<Record<PersonKey, Rows>> = {
  fullClient: {
    screens: [
      ...['My profile', 'Payment Info', 'Purchases', 'Favorite meals', 'My Recipes'],
      ...['Settings and notifications', 'Units', 'Video and audio', 'Meal tracker', 'Appointment sync'],
      // The watch is supported only by few builds, and not by the simulated phone.
      ...(isPhone ? [] : ['Apple Watch']),
      ...[isAndroid ? 'Health Connect' : 'Apple Health', ...partners],
      ...['Watch getting started video', 'Report a bug', 'Developer tools'],
    ],
    links: { 'Suggest a feature': 'clients/ideas', ...clientLinks },
    missing: ['Membership', 'Delete account', 'Call customer care', isAndroid ? 'Apple Health' : 'Health Connect'],
  },
  clubClient: {
    screens: [
      ...['My profile', 'Membership', 'Payment methods', 'Payment history', 'Session Balance', 'Recurring Services'],
      ...['Check-in history', 'Favorite meals', 'My Recipes', 'Find a club'],
      ...['Settings and notifications', 'Units', 'Video and audio', 'Meal tracker', 'Appointment sync'],
      ...partners,
      'Developer tools',
    ],
    links: { ...clubCare, 'Suggest a feature': 'ideas/members', ...clientLinks },
    missing: ['Watch getting started video', 'Delete account', 'Report a bug', 'Apple Watch', 'Apple Health'],
  },
  prospect: {
    screens: ['My profile', 'Membership', 'Settings and notifications'],
    links: clubCare,
    missing: ['Units', 'Fitbit', 'Favorite meals', 'Total Workouts', 'Recurring Services'],
  },
  lightAppClient: {
    screens: ['My profile', 'Membership', 'Payment methods', 'Payment history', 'Session Balance', 'Check-in history'],
    links: {},
    missing: ['Settings and notifications', 'Delete account'],
  },
  owner: {
    screens: [
      ...['My profile', 'Exercises', 'Welcome video', 'Uploads', 'Earn free months'],
      ...['Settings and notifications', 'Units', 'Video and audio', 'Advanced', 'Appointment sync'],
      ...['Watch getting started video', 'Report a bug', 'Developer tools'],
    ],
    links: { 'Suggest a feature': 'trainers/ideas', 'Terms of Service': 'terms/trainers' },
    missing: ['Payment Info', 'Fitbit'],
  },
  groupInstructor: {
    screens: ['My profile', 'Settings and notifications'],
    links: {},
    missing: ['Exercises', 'Units', 'Earn free months', 'Welcome video'],
  },
};

const openMore = async (page: Page) => {
  const tab = page.getByRole('tab', { name: 'More' });
  await untilHome(page);
  if (await tab.count()) return tab.click();
  await page.getByText('Got it!').click();
  await page.getByTestId('test:id/nav_bar_left').last().click();
};

for (const [key, { screens, links, missing }] of Object.entries(rows)) {
  test(`every row of the More screen works for ${key}`, { timeout: 180_000 }, () =>
    journey(
      async ({ page, open, sandbox, errors }) => {
        const { groups } = sandbox.business;
        // Only businesses with their own edition of the app have a welcome video.
        Object.assign(groups[10].addons ?? {}, { whiteLabel: { status: 'pending', name: 'Northside' } });
        await page.addInitScript('globalThis.opened = []; globalThis.open = (link) => void opened.push(link);');
        const opened = () => page.evaluate(() => (globalThis as unknown as { opened: string[] }).opened);
        // A high window, so that all rows are rendered at once.
        await page.setViewportSize({ width: page.viewportSize()?.width ?? 0, height: 1200 });
        await open(key);
        await openMore(page);
        const row = (name: string) => page.getByText(name, { exact: true }).last();
        const isInFront = async (name: string) => (await page.getByText(name, { exact: true }).count()) > 0;
        const wayOut = page.getByTestId('test:id/more_screen_sign_out');
        await wayOut.waitFor({ state: 'attached' });

        for (const name of screens) {
          await row(name).click();
          // Only the top screen can be reached.
          await wayOut.and(page.locator('[inert] *')).waitFor({ state: 'attached' });
          await page.waitForTimeout(300);
          // The screen may ask for the permission to use the calendar.
          const question = page.getByRole('alertdialog').getByRole('button').last();
          if (await question.count()) await question.click();
          await page
            .getByRole('button', { name: /^(Back|Close|Cancel)$/ })
            .and(page.locator(':not([inert] *)'))
            .first()
            .click();
          await wayOut.and(page.locator(':not([inert] *)')).waitFor({ state: 'attached' });
        }
        for (const [name, address] of Object.entries(links)) {
          await row(name).click();
          await until(async () => (await opened()).at(-1)?.includes(address), `${name} opens ${address}`, 5000);
        }
        for (const name of missing) assert.ok(!(await isInFront(name)), `${name} is for others`);
        assert.deepEqual(errors, []);
      },
      // Tablets don't support the watch.
      { size: key === 'fullClient' ? 'phone' : 'tablet' },
    ),
  );
}

mainWay('a guest can delete the account after a confirmation', () =>
  journey(async ({ page, open, sandbox }) => {
    await open('prospect');
    await openMore(page);
    const press = (name: string) => page.getByText(name, { exact: true }).last().click();
    await press('Delete account');
    await press('Cancel');
    await press('Delete account');
    await press('Delete');
    await page.getByLabel('Email').waitFor();
    assert.ok(!sandbox.business.accounts.some(({ key }) => key === 'prospect'));
  }),
);

for (const look of ['classic', 'redesigned']) {
  test(`a client's totals show no number before they are loaded, and don't move the layout afterwards, in the ${look} look`, () =>
    journey(async ({ page, open, sandbox }) => {
      let answer = () => {};
      const isAnswered = new Promise<void>((resolve) => {
        answer = resolve;
      });
      sandbox.faults.hold = { [userPaths.getClientSummary]: isAnswered };
      await open(`fullClient&look=${look}`);
      await openMore(page);
      const title = page.getByText('Total workouts').last();
      const below = page.getByText(/^my account$/i).last();
      const readTotal = async () => /\d+$/.exec(await title.locator('xpath=../../..').innerText())?.[0];
      const { y } = (await below.boundingBox()) ?? assert.fail();
      assert.equal(await readTotal(), undefined);
      answer();
      await until(async () => Number(await readTotal()) > 0);
      assert.equal((await below.boundingBox())?.y, y);
    }));
}
