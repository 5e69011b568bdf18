import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/** A payment to the club, in dollars. */
export type ClubPayment = { accountInfoId: string; paymentAmount: number };

export type MakePaymentState = {
  isProcessingPayment: boolean;
  /** As it was when it was chosen: read it through the selectors. */
  selectedCreditCard?: StoredPaymentMethod;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** In cents: what is due on the club account. Without it the payment is for the membership. */
    MakePayment: { overdueAmount?: number };
    MakePaymentReimagine: { overdueAmount?: number };
  }
}

declare module '@/core/store/state' {
  interface RootState {
    makePayment: MakePaymentState;
  }
}
