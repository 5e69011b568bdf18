import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/** A payment to the club, in dollars. */
export type ClubPayment = { accountInfoId: string; paymentAmount: number };

export type MakePaymentState = {
  isProcessingPayment: boolean;
  /** As it was when it was chosen: read it through `getMakePaymentCreditCard`. */
  selectedCreditCard?: StoredPaymentMethod;
};

declare module '@/core/store/state' {
  interface RootState {
    makePayment: MakePaymentState;
  }
}
