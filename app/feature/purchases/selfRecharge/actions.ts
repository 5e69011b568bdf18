import { createAction } from '@/core/store/action';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

export const selectXolCreditCard = createAction('SELECT_XOL_PAYMENT_METHOD', (paymentMethod: StoredPaymentMethod) => ({
  payload: { paymentMethod },
}));
