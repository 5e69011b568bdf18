import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/** A payment to the club, in dollars. */
export type ClubPayment = { accountInfoId: string; paymentAmount: number };

export type MakePaymentState = {
  isProcessingPayment: boolean;
  /** The selected card, as it was when the member selected it. Use the selectors to get its current data. */
  selectedCreditCard?: StoredPaymentMethod;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The amount due on the club account, in cents. Without it the payment is for the membership. */
    MakePayment: { overdueAmount?: number };
    MakePaymentReimagine: { overdueAmount?: number };
  }
}

declare module '@/core/store/state' {
  interface RootState {
    makePayment: MakePaymentState;
  }
}
