import type { RootState } from '@/core/store/state';
import { getChosenMethod, getOneTimeCard } from '@/feature/purchases/paymentInfo/selectors';

/** What the next payment is charged to: the chosen card, else the one for purchases in the club. */
export const getMakePaymentCreditCard = (state: RootState) =>
  getChosenMethod(state, state.makePayment.selectedCreditCard) ?? getOneTimeCard(state);
export const getMakePaymentIsProcessing = ({ makePayment }: RootState) => makePayment.isProcessingPayment;
