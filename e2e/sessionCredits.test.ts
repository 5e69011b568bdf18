import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { openProfile } from '@/feature/people/profile/actions';
import { openSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { sessionCreditPaths as paths } from '@/feature/purchases/sessionCredits/paths';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { closeBrowser, journey, send, until } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/** Next week's, on which the trainer works from seven on. */
const monday = dayjs().startOf('day').add(1, 'week').day(1);

const handsOf = (page: Page) => ({
  press: (name: string | RegExp) => page.getByRole('button', { name }).last().click(),
  answer: async (title: string | RegExp, button: string) => {
    const dialog = page.getByRole('alertdialog', { name: title });
    await dialog.getByRole('button', { name: button, exact: true }).click();
    await dialog.waitFor({ state: 'detached' });
  },
});

test('a trainer gives credits once, and the client books with them', () =>
  journey(async ({ page, open, join, sandbox, errors }) => {
    const { business, requests } = sandbox;
    const left = () =>
      business.sessionCredits
        .filter(({ userID, appointmentTypeID }) => userID === CLARA && appointmentTypeID === 1)
        .reduce((sum, { amount }) => sum + amount, 0);
    business.sessionCredits = business.sessionCredits.filter(({ userID }) => userID !== CLARA);
    business.appointments = [];
    await open('trainer');
    await page.getByRole('tab').first().waitFor();
    const { press, answer } = handsOf(page);
    await send(page, openProfile(CLARA));
    await press('Add');
    await press('Add Session Credits');

    await press('Save');
    await answer('Unable to add session credits', 'OK');
    await press(/^Select event type/);
    await press('Personal training');
    await page.getByLabel('Number of session credits').fill('07');
    await page.getByLabel('Number of session credits').fill('2');
    await press('Save');
    sandbox.faults.delay = 300;
    await answer('Are you sure you want to proceed?', 'Save');
    sandbox.faults.delay = 0;
    await page.getByText('Credits added').waitFor();
    await press('View session credits');
    await page.getByText('2 credits').waitFor();
    await page.getByText('added', { exact: true }).waitFor();
    assert.equal(requests.filter(({ path }) => path.endsWith(paths.giftCredits)).length, 1);

    const phone = await join('fullClient');
    await phone.getByRole('tab').first().waitFor();
    await send(phone, ...Object.values(guides).map((name) => guideUpdate(CLARA, name)), openSessionCredits());
    await phone.getByText('2 credits').waitFor();
    const client = handsOf(phone);
    await client.press(/^BOOK$/);
    await client.press(/today/i);
    await phone
      .locator(`[data-testid*="${monday.format('YYYY-MM-DD')}"]`)
      .last()
      .click();
    await client.press('Apply');
    await client.press('9:00 AM');
    await client.press('9:00 AM');
    await until(() => left() === 1, 'the booking has taken a credit');
    assert.deepEqual(errors, []);
  }));

test('a client ends a product that goes on, and declines one that is yet to begin', () =>
  journey(async ({ page, open, sandbox }) => {
    const { business } = sandbox;
    const own = () => business.subscriptions.filter(({ userID }) => userID === CLARA);
    await open('fullClient&look=redesigned');
    await page.getByRole('tab').first().waitFor();
    await send(page, { type: 'QLNavigation@NAVIGATE_TO_ROUTE', payload: { name: 'MyPurchase' } });
    const { press, answer } = handsOf(page);

    await press('More options: Personal training, monthly');
    await press('Cancel Auto-renew');
    await answer('Cancel auto-renew', 'Confirm');
    await page.getByText('Expires on').waitFor();

    await press('More options: Online coaching');
    await press('Decline Product');
    await answer('Decline product?', 'Confirm');
    await page.getByText('No Add-ons').waitFor();
    assert.deepEqual(
      own().map(({ plan }) => plan.name),
      ['Personal training, monthly', 'Personal training, 10 sessions'],
    );
  }));
