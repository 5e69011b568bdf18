// About: paymentInfo

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { closeBrowser, type Journey, journey, send, until, untilQuiet } from './journey';

// The shared browser is closed once, after the tests of both looks, because closing it earlier
// would end the tests that follow.
after(closeBrowser);

const looks = ['classic', 'redesigned'] as const;
type Look = (typeof looks)[number];

/** Signs in as a member of a club and opens a row of the More screen. */
const openFromMore = async (phone: Journey, account: string, look: Look, entry: string) => {
  // The look goes into the query after the account, so one sandbox account serves both runs of the
  // loop. The two looks reach the same row by different ways: the redesigned one first shows a
  // hint that has to be closed.
  const { page } = phone;
  await phone.open(`${account}&look=${look}`);
  await untilQuiet(phone);
  if (look === 'redesigned') {
    await page.getByText('Got it!').click();
    await page.getByLabel('Profile').click();
  } else await page.getByLabel('More', { exact: true }).click();
  await page.getByText(entry, { exact: true }).click();
};
/**
 * Finds the account by its key and returns the member record under the account's id. The tests
 * keep this object and read it again after changes in the app, so it has to be the sandbox's live
 * record and not a snapshot. An unknown key falls back to the entry 0.
 */
const booksOf = ({ sandbox: { business } }: Journey, key: string) =>
  business.clubMembers[business.accounts.find((account) => account.key === key)?.id ?? 0];

for (const look of looks) {
  test(`cards and bank accounts can be added, assigned, renewed and removed, in the ${look} look`, () =>
    journey(async (phone) => {
      const { page, errors } = phone;
      await openFromMore(phone, 'clubClient', look, 'Payment methods');
      const books = booksOf(phone, 'clubClient');
      // Searches the sandbox's records, not the screen, and searches them anew at each call. A
      // card's last four digits are tried first, then a bank account's. The result is undefined if
      // neither matches.
      const find = (lastFour: string) =>
        books.methods.find(
          ({ creditCardInfo: card, clubAccountBankAccount: account }) =>
            (card?.creditCardAccountNumberLastFour ?? account?.accountNumberLastFour) === lastFour,
        );
      const row = (lastFour: string) => page.getByText(`•••• ${lastFour}`);
      const payPage = page.frameLocator('iframe');
      // The keys of the entries are the name attributes of the form's fields, so a new field needs
      // no change here.
      const add = async (entries: Record<string, string>, isBankAccount = false) => {
        // Wait for the closing animation of the previous page.
        await page.locator('iframe').waitFor({ state: 'detached' });
        await page.getByText('ADD PAYMENT METHOD').click();
        // Wait for the screen's opening animation, because presses inside an iframe would miss.
        await page.locator('iframe').hover();
        // The kind is chosen before the loop, so that the entries go into the fields of the bank
        // account form.
        if (isBankAccount) await payPage.getByLabel('Bank account').check();
        for (const [name, text] of Object.entries(entries)) await payPage.locator(`[name=${name}]`).fill(text);
        await payPage.getByRole('button', { name: 'Save' }).click();
      };

      // The digits as a first name cause the refusal. The number ends in 0077, so the later search
      // for 0077 shows whether the card was stored nevertheless.
      await add({ first: '4711', last: 'Lindholm', number: '4000 0000 0000 0077', month: '04', year: '2040' });
      await page.getByText('Please check the first name on the payment method.').waitFor();
      await page.getByText('OK', { exact: true }).click();
      await add({ first: 'Mia', last: 'Lindholm', number: '5500 0000 0000 0004', month: '04', year: '2040' });
      await row('0004').waitFor();
      // Of 123456789, the list shows the last four digits, hence the row 6789.
      await add({ first: 'Mia', last: 'Lindholm', number: '123456789', bank: 'Harbour Bank' }, true);
      await row('6789').waitFor();
      assert.equal(find('0077'), undefined);

      await row('0004').click();
      const slot = (name: string) => page.getByRole('checkbox', { name });
      await page.getByLabel('More options').click();
      await page.getByText('Update expiration date').click();
      // The new card has no slot yet, so the app shows this notice instead of the form. The same
      // menu entry opens the form further down, when the card pays the membership.
      await page.getByText('This card is not used to pay for anything.').waitFor();
      await page.getByText('OK', { exact: true }).click();
      for (const name of ['One-time', 'Membership']) {
        await slot(name).click();
        // The box has to be ticked before the next one is pressed, so that the two assignments
        // don't overlap.
        await until(() => slot(name).isChecked());
      }
      assert.deepEqual(find('0004')?.paymentSlots, ['CardOnFile', 'ClubBilling']);
      // A slot belongs to one payment method at a time: by taking both, 0004 has emptied the slots
      // of 4242.
      assert.deepEqual(find('4242')?.paymentSlots, []);
      // A ticked Membership box can't be cleared, while One-time can, as the next step shows.
      assert.ok(await slot('Membership').isDisabled());
      await slot('One-time').click();
      await until(async () => !(await slot('One-time').isChecked()));
      assert.deepEqual(find('0004')?.paymentSlots, ['ClubBilling']);

      await page.getByLabel('More options').click();
      await page.getByText('Update expiration date').click();
      await page.getByLabel('Month').fill('13');
      await page.getByLabel('Year').fill('2041');
      await page.getByText('SAVE').click();
      // Month 13 is not accepted and the form stays open. Just the month is filled again, so the
      // year 2041 has to survive the failed attempt.
      await page.getByLabel('Month').fill('11');
      await page.getByText('SAVE').click();
      await page.getByText('EXP 11/2041').waitFor();

      const remove = async () => {
        await page.getByLabel('More options').click();
        await page.getByText('Delete stored payment method').click();
        // Without the exact match, the text would also fit the menu entry "Delete stored payment
        // method".
        await page.getByText('Delete', { exact: true }).click();
      };
      // The card 0004 still holds ClubBilling, so its removal is refused. The card 4242 has no
      // slots left and can go.
      await remove();
      await page.getByText('This payment method pays your membership.').waitFor();
      await page.getByText('OK', { exact: true }).click();
      await page.getByLabel('Back').click();
      await row('4242').click();
      await remove();
      await row('0004').waitFor();
      assert.equal(find('4242'), undefined);
      assert.equal(await row('4242').count(), 0);

      const { XOLMakeAPaymentCheckoutScreen: screenType } = PaymentMethodPickerScreens;
      await send(page, navigateTo('PaymentMethodPicker', { screenType }));
      // A count doesn't wait. The picker must therefore have drawn its options before the missing
      // 4242 means anything.
      await page.getByRole('radio').filter({ hasText: '0004' }).waitFor();
      assert.equal(await page.getByRole('radio').filter({ hasText: '4242' }).count(), 0);
      // The browser logs the two rejected requests.
      assert.deepEqual(
        errors.filter((error) => !/status of 406/.test(error)),
        [],
      );
    }));

  test(`each payment of two years is listed once, also a relative's, in the ${look} look`, () =>
    journey(async (phone) => {
      const { page } = phone;
      await openFromMore(phone, 'clubClient', look, 'Payment history');
      const { dues, purchases, relatives } = booksOf(phone, 'clubClient');
      // Each call copies the state out of the page, so a result goes stale as soon as more
      // payments load.
      const listed = () => page.evaluate(() => quillmoorStore.getState().paymentInfo);
      /** Scrolls until all payments are loaded. */
      const readAll = async (text: string, isAll: (state: Awaited<ReturnType<typeof listed>>) => boolean) => {
        // The wheel scrolls whatever is under the pointer, so the pointer has to be on the list
        // first.
        await page.getByText(text).first().hover();
        await until(async () => {
          await page.mouse.wheel(0, 3000);
          return isAll(await listed());
        });
      };
      // The comparison with false is strict, because hasMore is undefined until the first payments
      // have arrived, and that must not count as the end.
      await readAll('Monthly membership dues', ({ paymentHistory }) => paymentHistory[21]?.hasMore === false);
      assert.deepEqual((await listed()).paymentHistory[21].data, dues);

      await page.getByRole('tab', { name: /in club/i }).click();
      await page.getByText('Mia L.').click();
      await page.getByText('Jon Lindholm').click();
      await page.getByText('Jon L.').waitFor();
      const [jon] = relatives;
      await readAll('Padlock', ({ posTransactions }) => posTransactions[jon.memberId]?.hasMore === false);
      // The app lists purchases in the opposite order of the sandbox. The comparison covers the
      // whole list, so a payment that is loaded twice or skipped between two loads fails.
      // toReversed copies, which leaves the sandbox's own array as it is.
      assert.deepEqual((await listed()).posTransactions[jon.memberId].data, jon.purchases.toReversed());

      await page.getByLabel('Back').click();
      await page.getByText('Payment history', { exact: true }).click();
      await page.getByText('Jon L.').click();
      await page.getByText('Mia Lindholm').last().click();
      await page.getByText('Mia L.').waitFor();
      await page.getByRole('tab', { name: /in club/i }).click();
      // Purchases are stored by member, so those of the relative, read before, must not appear
      // under 21.
      await readAll('Protein shake', ({ posTransactions }) => posTransactions[21]?.hasMore === false);
      assert.deepEqual((await listed()).posTransactions[21].data, purchases.toReversed());
      await page.getByText('Protein shake').last().click();
      await page.getByText('Transaction Detail').waitFor();
      await page.getByText('$7.15').waitFor();
    }));
}

test('a member who pays once a year sees all payments, although the last half year has none', () =>
  journey(async (phone) => {
    await openFromMore(phone, 'robinAtClub', 'redesigned', 'Payment history');
    // There is no scrolling here: both yearly payments must appear by themselves, so an empty
    // stretch must not end the loading.
    await until(async () => (await phone.page.getByText('$420.00').count()) === 2);
  }));
