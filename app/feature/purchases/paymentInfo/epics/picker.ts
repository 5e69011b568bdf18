import { map } from 'rxjs';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { selectMakePaymentCreditCard } from '@/feature/purchases/makePayment/actions';
import { saveCreditCardForDuesToday, saveCreditCardForRecurringPayments } from '@/feature/purchases/membership/actions';
import { getPaymentMethodPickerAction } from '@/feature/purchases/paymentInfo/actions';
import { PaymentMethodPickerScreens, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { selectXolCreditCard } from '@/feature/purchases/selfRecharge/actions';
import { saveShopCreditCardForDuesToday, saveShopCreditCardForRecurring } from '@/feature/purchases/shop/actions';

const {
  XOLSelfRechargeCheckoutScreen,
  XOLMakeAPaymentCheckoutScreen,
  XOLMembershipDueTodayCheckoutScreen,
  XOLMembershipRecurringPaymentsCheckoutScreen,
  XOLShopRecurringPaymentsCheckoutScreen,
  XOLShopDueTodayCheckoutScreen,
} = PaymentMethodPickerScreens;

/** The action that stores the selected payment method, for each checkout. */
const choose: Record<PaymentMethodPickerScreens, (method?: StoredPaymentMethod) => Action> = {
  [XOLSelfRechargeCheckoutScreen]: selectXolCreditCard,
  [XOLMakeAPaymentCheckoutScreen]: selectMakePaymentCreditCard,
  [XOLMembershipDueTodayCheckoutScreen]: saveCreditCardForDuesToday,
  [XOLMembershipRecurringPaymentsCheckoutScreen]: saveCreditCardForRecurringPayments,
  [XOLShopRecurringPaymentsCheckoutScreen]: saveShopCreditCardForRecurring,
  [XOLShopDueTodayCheckoutScreen]: saveShopCreditCardForDuesToday,
};

/**
 * Clears the selection at all checkouts. When the user changes what a payment method is for, that decision replaces earlier
 * selections.
 */
export const forgetPicked = () => Object.values(choose).map((select) => select());

export const paymentMethodPickedEpic: Epic = (actions) =>
  actions.pipe(
    ofType(getPaymentMethodPickerAction),
    map(({ payload: { paymentMethod, screenType } }) => choose[screenType](paymentMethod)),
  );
