/*
 * Gives a shop checkout its cards, its progress flags and a way to open the payment method picker.
 * The hook requests the payment methods when it mounts and reads the results from the store. The
 * card for the amount due today and the card for the recurring payments are chosen separately, and
 * `takesBankAccounts` goes into both choices as well as to the picker.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import {
  getPaymentMethods,
  getShopDueTodayCard,
  getShopRecurringCard,
  inProgress,
  isProcessingPayment,
} from '@/feature/purchases/shop/selectors';

const { XOLShopDueTodayCheckoutScreen, XOLShopRecurringPaymentsCheckoutScreen } = PaymentMethodPickerScreens;
type ShopPicker = typeof XOLShopDueTodayCheckoutScreen | typeof XOLShopRecurringPaymentsCheckoutScreen;

/** The payment methods and the loading state for all checkouts of the shop. */
export const useXolShopCheckout = (takesBankAccounts: boolean) => {
  const dispatch = useDispatch();
  const creditCardForDuesToday = useAppSelector((state) => getShopDueTodayCard(state, takesBankAccounts));
  const creditCardForRecurringPayments = useAppSelector((state) => getShopRecurringCard(state, takesBankAccounts));
  // `void` discards what `dispatch` returns, because an effect may return only a cleanup function
  // or nothing.
  useEffect(() => void dispatch(inPlace(getXOLPaymentMethods())), [dispatch]);
  return {
    creditCards: useAppSelector(getPaymentMethods),
    creditCardForDuesToday,
    creditCardForRecurringPayments,
    isProcessingPayment: useAppSelector(isProcessingPayment),
    inProgress: useAppSelector(inProgress),
    openPaymentMethodsForDues: (screenType: ShopPicker) => {
      // The picker starts from the card of the payment it was opened for. As long as no card is
      // chosen, `selectedId` is undefined.
      const chosen =
        screenType === XOLShopDueTodayCheckoutScreen ? creditCardForDuesToday : creditCardForRecurringPayments;
      dispatch(
        navigateTo(RouteNames.PaymentMethodPicker, {
          screenType,
          selectedId: chosen?.accountInfoId,
          takesBankAccounts,
        }),
      );
    },
  };
};
