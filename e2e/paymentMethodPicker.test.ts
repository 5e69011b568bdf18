// About: paymentInfo

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { getMembership } from '@/feature/purchases/membership/actions';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { closeBrowser, journey, send, until, untilQuiet } from './journey';

// Opens the payment method picker for two different purposes and checks which methods can be
// selected and where the choice ends up. A choice goes from the picker into the app's store, from
// which the test reads it back. At the end the membership is loaded again, and its overdue amount
// has to reach the store.
after(closeBrowser);

for (const look of ['classic', 'redesigned']) {
  test(`a member selects a payment method, in the ${look} look, and expired ones can't be selected`, () =>
    journey(async (phone) => {
      const { page, sandbox } = phone;
      await phone.open(`clubClient&look=${look}`);
      await untilQuiet(phone);
      // The picker closes itself after a choice. Waiting for its title to disappear keeps the next
      // navigation from starting while it is still open.
      const pick = async (screenType: PaymentMethodPickerScreens, lastFour: string, takesBankAccounts = false) => {
        await send(page, navigateTo('PaymentMethodPicker', { screenType, takesBankAccounts }));
        await page.getByRole('radio').filter({ hasText: lastFour }).click();
        await page.getByText('Payment methods').waitFor({ state: 'hidden' });
      };
      const { XOLMakeAPaymentCheckoutScreen, XOLMembershipRecurringPaymentsCheckoutScreen } =
        PaymentMethodPickerScreens;
      await send(page, navigateTo('PaymentMethodPicker', { screenType: XOLMakeAPaymentCheckoutScreen }));
      const isDisabled = (lastFour: string) => page.getByRole('radio').filter({ hasText: lastFour }).isDisabled();
      await page.getByText('4242').waitFor();
      // Bank accounts aren't asked for here, so 0199 is disabled along with 1009. With
      // takesBankAccounts set to true, 0199 can be picked below.
      assert.deepEqual(await Promise.all(['4242', '5454', '1009', '0199'].map(isDisabled)), [false, false, true, true]);

      await pick(XOLMakeAPaymentCheckoutScreen, '5454');
      await pick(XOLMembershipRecurringPaymentsCheckoutScreen, '0199', true);
      // The screen type decides which part of the store receives the choice. Reading both together
      // shows that the second choice didn't replace the first.
      const chosen = () =>
        page.evaluate(() => {
          const { makePayment, membership } = quillmoorStore.getState();
          return [makePayment.selectedCreditCard, membership.selectedCreditCardForRecurringPayments].map(
            (method) => method?.accountInfoId,
          );
        });
      // A2102 belongs to 5454 and A2104 to 0199, in the order of the two picks.
      assert.deepEqual(await chosen(), ['A2102', 'A2104']);

      await send(page, getXOLPaymentMethods(), getMembership());
      await until(() => sandbox.requests.some(({ path }) => /GetMembersInvoiceDetails/.test(path)));
      await until(() => page.evaluate(() => quillmoorStore.getState().membership.data?.overdueAmount === 49.99));
    }));
}
