import { createAction } from '@/core/store/action';
import type { Product } from '@/feature/paymentInfo/types';

/** Loads what the business sells. */
export const getPurchaseList = createAction('GET_PURCHASE_LIST');
export const savePurchaseList = createAction<Product[]>('SAVE_PURCHASE_LIST');
