// About: selfRecharge, shop

import assert from 'node:assert/strict';
import { after } from 'node:test';
import { people } from '@/common/testing/people';
import { selfRechargePaths } from '@/feature/purchases/selfRecharge/paths';
import { classActions, xolClassActions } from '@/feature/schedule/classes/actions';
import { findAClassPaths } from '@/feature/schedule/classes/paths';
import { isBookedBy } from '../sandbox/classBooking';
import { findClass } from '../sandbox/seed/classes';
import { closeBrowser, journey, mainWay, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const MIA = people.clubClient.profile.id;

// The whole purchase runs once for each look, with the actions and button labels that belong to
// it.
for (const look of ['classic', 'redesigned']) {
  mainWay(
    `a member buys sessions for the price that is displayed, and pays for a class that couldn't be booked: ${look}`,
    () =>
      journey(async ({ page, context, open, sandbox, errors }) => {
        const { business, faults } = sandbox;
        const isClassic = look === 'classic';
        const { openClassAction } = isClassic ? classActions : xolClassActions;
        // This is the list of the sandbox itself, so charges that are added during the test show
        // up in it.
        const { charges } = business.clubMembers[MIA];
        const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
        const choose = (name: string) => page.getByRole('group', { name, exact: true }).getByRole('button').click();
        /** Simulates a user who presses several times. */
        const tapThrice = (name: string) =>
          button(name).evaluate((pay: HTMLElement) => {
            for (let tap = 0; tap < 3; tap += 1) pay.click();
          });
        const answer = async (title: string, text: string) => {
          const dialog = page.getByRole('alertdialog', { name: title });
          await dialog.getByText(text).waitFor();
          await dialog.getByRole('button', { name: 'OK' }).click();
          // Waits until the dialog has gone, so that the next step doesn't act on a screen that is
          // still covered.
          await dialog.waitFor({ state: 'detached' });
        };
        const lastCharge = () => {
          // The number of charges is returned together with the last one, so a purchase that was
          // charged three times is noticed. Without any charge the test fails here.
          const { accountInfoId, cents } = charges.at(-1) ?? assert.fail();
          return [charges.length, accountInfoId, cents];
        };
        const agree = async (name: RegExp) => {
          await page.getByRole('checkbox', { name }).click();
          await button('CONFIRM').click();
          // The checkbox counts as accepted after CONFIRM, so its checked state is awaited before
          // the next step.
          await page.getByRole('checkbox', { name, checked: true }).waitFor();
        };
        const shop = page.getByRole('button', { name: 'Train with somebody who knows you' });

        await open(`clubClient&look=${look}`);
        await untilHome(page);
        if (!isClassic) await page.getByText('Got it!').click();
        await skipHints(page, MIA);

        await shop.click();
        await choose('Two trainings a week');
        await page.getByText('$1,244.00').waitFor();
        const buy = isClassic ? 'BUY' : 'PAY NOW';
        // Paying must be impossible until both agreements have been accepted.
        assert.ok(await button(buy).isDisabled());
        await agree(/^Terms/);
        await agree(/^Auto/);
        await tapThrice(buy);
        await page.getByText('Thank you for your purchase').waitFor();
        await page.getByText('$1,244.00').waitFor();
        // The displayed $1,244.00 is 124400 cents, and three presses made one charge.
        assert.deepEqual(lastCharge(), [1, 'A2101', 124400]);
        // The wait for the new page starts before the click. In the opposite order, the page could
        // open before anybody listens for it.
        const [agreement] = await Promise.all([context.waitForEvent('page'), page.getByText('View agreement').click()]);
        await agreement.close();
        await button('Back').click();

        await shop.click();
        await page.getByRole('tab', { name: /packages/i }).click();
        await choose('Personal training, 8 sessions');
        await page.getByText('$554.40').waitFor();
        await page.getByRole('button', { name: /4242/ }).last().click();
        await page.getByRole('radio', { name: /5454/ }).click();
        // The other card must be displayed as the chosen one before paying, or the presses could
        // still use the previous card.
        await page.getByRole('button', { name: /5454/ }).waitFor();
        await tapThrice('PAY NOW');
        await page.getByText('Thank you for your purchase').waitFor();
        await page.getByText('$554.40').waitFor();
        // The second purchase brings the count to 2, and $554.40 is 55440 cents.
        assert.deepEqual(lastCharge(), [2, 'A2102', 55440]);
        await button('Back').click();

        const find = (day: number) => findClass(business, 'Reformer Pilates', day);
        // Ends with the press on AGREE AND BOOK. What follows depends on the member: with a
        // suitable session the class is booked, without one the purchase options appear.
        const book = async (day: number) => {
          const { externalID, externalApplicationID } = find(day);
          await send(page, openClassAction(externalID, externalApplicationID));
          await button('AGREE AND BOOK').click();
        };
        const payForClass = async () => {
          await choose('Reformer Pilates, single class');
          await page.getByText('$27.50').first().waitFor();
          await tapThrice('PAY AND BOOK');
        };
        await book(1);
        // The payment is refused once. The refusal adds no charge, which the count of 3 below
        // confirms: two purchases from the shop and one class.
        faults.refuse[selfRechargePaths.purchaseService] = { status: 406, message: 'Ask your bank.', times: 1 };
        await payForClass();
        await answer('Unable to pay', 'Ask your bank.');
        if (isClassic) await page.getByText('The payment has been declined').waitFor();
        // The service is still selected after the refusal, so the second attempt starts directly
        // with the payment.
        await tapThrice('PAY AND BOOK');
        await until(() => isBookedBy(business, find(1), MIA));
        await shop.waitFor();
        assert.equal(charges.length, 3);

        // The purchased session is available, and pays for the next attempt.
        await book(2);
        await page.getByRole('group', { name: 'Reformer Pilates, single class' }).waitFor();
        // Set when the purchase options are displayed, so that the booking that follows the
        // payment is the one that is refused.
        faults.refuse[findAClassPaths.bookClass] = { status: 406, message: 'Somebody was faster.', times: 1 };
        await payForClass();
        await answer('Paid, but not booked', 'Somebody was faster.');
        await shop.waitFor();
        assert.ok(!isBookedBy(business, find(2), MIA));
        // The session was paid for but not used, so this attempt books without a payment. The
        // count goes from 3 to 4 for the whole of day 2.
        await book(2);
        await until(() => isBookedBy(business, find(2), MIA));
        assert.equal(charges.length, 4);
        // The refusals that the test asked for are reported as errors with 406 in their text.
        // Other errors make the test fail.
        assert.deepEqual(
          errors.filter((text) => !text.includes('406')),
          [],
        );
      }),
  );
}
