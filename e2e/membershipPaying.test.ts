/*
 * Follows a member with an overdue amount through three payments and the end of the automatic
 * renewal, in both looks. The first payment is refused once and then loses its response, the
 * second meets a balance that changed in the meantime, and the third is pressed twice. After the
 * successful payments, the list of charges in the sandbox is compared as a whole, so an extra
 * charge fails the test as surely as a wrong amount. Changes made directly to the sandbox's books
 * stand for events the app hasn't heard of yet.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { makePaymentPaths as paths } from '@/feature/purchases/makePayment/paths';
import { closeBrowser, journey, until, untilQuiet } from './journey';

after(closeBrowser);

for (const look of ['classic', 'redesigned']) {
  test(`a member sees the membership and pays the exact overdue amount only once, in the ${look} look`, () =>
    journey(async (phone) => {
      const { page, open, sandbox } = phone;
      const isRedesigned = look === 'redesigned';
      const { id } = sandbox.business.accounts.find(({ key }) => key === 'clubClient') ?? assert.fail();
      const books = sandbox.business.clubMembers[id];
      const press = (text: string) => page.getByText(text, { exact: true }).click();
      await open(`clubClient&look=${look}`);
      await untilQuiet(phone);
      if (isRedesigned) {
        await press('Got it!');
        await page.getByLabel('Profile').click();
      } else await page.getByLabel('More', { exact: true }).click();
      await page.getByLabel('Warning').waitFor();
      await press('Membership');
      await page.getByText('HC-2100-4471').waitFor();
      // The wait for the new page must start before the press, or the page could open unnoticed.
      // In the classic look the first press opens a menu, and the last entry of the array then
      // presses its item. In the redesigned look that entry is simply true.
      const [agreement] = await Promise.all([
        page.context().waitForEvent('page'),
        page
          .getByText('Download agreement')
          .or(page.getByLabel('More', { exact: true }))
          .last()
          .click(),
        isRedesigned || press('Download agreement'),
      ]);
      await agreement.close();

      await press('MAKE A PAYMENT');
      const amount = page.getByLabel('Confirm payment amount');
      const pay = page.getByText(isRedesigned ? 'MAKE PAYMENT' : 'PAY NOW', { exact: true });
      const shows = (text: string) => until(async () => (await amount.inputValue()) === text, text);
      await shows('$49.99');
      // The refusal applies once, so the same button can succeed on the next press without a
      // change to the sandbox.
      sandbox.faults.refuse[paths.makePayment] = { status: 406, message: 'Out of order', times: 1 };
      await pay.click();
      await page.getByText('Out of order').waitFor();
      await press('OK');

      // The payment succeeds, but the response is lost.
      sandbox.faults.lose = { [paths.makePayment]: 1 };
      await pay.click();
      const paid = page.getByText('Payment successful');
      await paid.waitFor();
      await paid.waitFor({ state: 'detached' });
      const charges = [{ accountInfoId: 'A2101', cents: 4999, name: 'Payment' }];
      // $49.99 must arrive as 4999 cents, and once, although the app got no answer to the payment.
      assert.deepEqual(books.charges, charges);

      // Pay a part of the next payment with another card.
      await press('MAKE A PAYMENT');
      await shows('$59.00');
      await amount.fill('');
      await page.getByText('Please fill in all the fields').waitFor();
      // The field takes digits as cents: typing 1999 means $19.99. Keys are sent one by one so
      // that the field formats the amount as it would for a member.
      await amount.pressSequentially('1999');
      await page.getByRole('radio').filter({ hasText: '5454' }).click();
      // In the meantime, the member has paid at the front desk.
      books.details.nextPayment = 50;
      await pay.click();
      await page.getByText('Your balance has changed').waitFor();
      await press('OK');
      // The changed balance stops the payment before any charge, so the books still hold the first
      // payment alone.
      assert.deepEqual(books.charges, charges);
      await amount.fill('1999');
      // The second click of the pair must not pay again. With 50 due and $19.99 paid, $30.01
      // remains, which the screen shows next.
      await pay.dblclick();
      await paid.waitFor();
      await page.getByText('$30.01').first().waitFor();
      assert.deepEqual(books.charges, [...charges, { accountInfoId: 'A2102', cents: 1999, name: 'Payment' }]);

      const renewal = page.getByText('Cancel auto-renew');
      const endRenewal = async () => {
        await renewal.click();
        await page.getByRole('button', { name: 'Yes' }).click();
      };
      // The club no longer lets its members turn off the renewal.
      books.details.autoRenewCancellable = false;
      await endRenewal();
      await page.getByText('It still renews automatically').waitFor();
      await press('OK');
      books.details.autoRenewCancellable = true;
      await endRenewal();
      await renewal.waitFor({ state: 'detached' });
      assert.equal(books.details.autoRenew, false);
    }));
}
