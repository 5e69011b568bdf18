import type { RootState } from '@/core/store/state';
import { getPayingMethod } from '@/feature/purchases/paymentInfo/selectors';

export const getServices = ({ selfRecharge }: RootState) => selfRecharge.services;
export const getFetchStatus = ({ selfRecharge }: RootState) => selfRecharge.fetchStatus;
export const hasPaymentError = ({ selfRecharge }: RootState) => selfRecharge.hasError;
export const isProcessingPayment = ({ selfRecharge }: RootState) => selfRecharge.isProcessingPayment;

/** Bank accounts can't be used here. */
export const selectedCreditCard = (state: RootState) =>
  getPayingMethod(state, { namedFor: 'isCardOnFile' }, state.selfRecharge.selectedCreditCard);
/** The price of the service in the checkout. `undefined` until it is loaded. */
export const selectedServicePaymentInformation = ({ selfRecharge }: RootState) =>
  selfRecharge.selectedServicePaymentInformation?.data;

export const shouldShowNullScreen = (state: RootState) =>
  !selectedServicePaymentInformation(state) && !isProcessingPayment(state) && Boolean(selectedCreditCard(state));
