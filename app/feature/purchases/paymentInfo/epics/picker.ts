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
 * Clears the payment methods that were selected at the checkouts. Used when the user changes which method pays for what,
 * because the checkouts must follow that decision.
 */
export const forgetPicked = () => Object.values(choose).map((select) => select());

export const paymentMethodPickedEpic: Epic = (actions) =>
  actions.pipe(
    ofType(getPaymentMethodPickerAction),
    map(({ payload: { paymentMethod, screenType } }) => choose[screenType](paymentMethod)),
  );
