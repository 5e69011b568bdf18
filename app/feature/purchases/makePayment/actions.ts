import { createAction } from '@/core/store/action';
import type { ClubPayment } from '@/feature/purchases/makePayment/types';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/** Pays the membership dues. */
export const xolMakePaymentAction = createAction<ClubPayment>('XOL_MAKE_PAYMENT');
/** Pays the balance of the club account. */
export const xolMakeClubAccountPaymentAction = createAction<ClubPayment>('XOL_MAKE_CLUB_ACCOUNT_PAYMENT');

export const selectMakePaymentCreditCard = createAction(
  'SELECT_MAKE_PAYMENT_CREDIT_CARD',
  (creditCard?: StoredPaymentMethod) => ({ payload: { creditCard } }),
);
export const setMakePaymentIsProcessing = createAction('SET_MAKE_PAYMENT_IS_PROCESSING', (isProcessing: boolean) => ({
  payload: { isProcessing },
}));
