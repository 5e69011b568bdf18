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

/** Where each screen that has something picked finds the choice. */
const choose: Record<PaymentMethodPickerScreens, (method?: StoredPaymentMethod) => Action> = {
  [XOLSelfRechargeCheckoutScreen]: selectXolCreditCard,
  [XOLMakeAPaymentCheckoutScreen]: selectMakePaymentCreditCard,
  [XOLMembershipDueTodayCheckoutScreen]: saveCreditCardForDuesToday,
  [XOLMembershipRecurringPaymentsCheckoutScreen]: saveCreditCardForRecurringPayments,
  [XOLShopRecurringPaymentsCheckoutScreen]: saveShopCreditCardForRecurring,
  [XOLShopDueTodayCheckoutScreen]: saveShopCreditCardForDuesToday,
};

/** Whoever names a method for a kind of payment wants to pay with that one, whatever they have picked at a checkout before. */
export const forgetPicked = () => Object.values(choose).map((select) => select());

export const paymentMethodPickedEpic: Epic = (actions) =>
  actions.pipe(
    ofType(getPaymentMethodPickerAction),
    map(({ payload: { paymentMethod, screenType } }) => choose[screenType](paymentMethod)),
  );
