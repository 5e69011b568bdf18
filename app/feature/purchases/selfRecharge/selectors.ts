import type { RootState } from '@/core/store/state';
import { isCreditCardValid } from '@/feature/purchases/paymentInfo/cards';
import { getChosenMethod, getOneTimeCard } from '@/feature/purchases/paymentInfo/selectors';

export const getServices = ({ selfRecharge }: RootState) => selfRecharge.services;
export const getFetchStatus = ({ selfRecharge }: RootState) => selfRecharge.fetchStatus;
export const hasPaymentError = ({ selfRecharge }: RootState) => selfRecharge.hasError;
export const isProcessingPayment = ({ selfRecharge }: RootState) => selfRecharge.isProcessingPayment;

/** The chosen card, else the one for purchases in the club. */
export const selectedCreditCard = (state: RootState) =>
  getChosenMethod(state, state.selfRecharge.selectedCreditCard) ?? getOneTimeCard(state);
/** What the service in checkout costs. Nothing until it is known. */
export const selectedServicePaymentInformation = ({ selfRecharge }: RootState) =>
  selfRecharge.selectedServicePaymentInformation?.data;

export const shouldShowNullScreen = (state: RootState) =>
  !selectedServicePaymentInformation(state) && !isProcessingPayment(state) && Boolean(selectedCreditCard(state));
export const isButtonDisabled = (state: RootState) => {
  const card = selectedCreditCard(state);
  return !card || !isCreditCardValid(card);
};
