import { createAction } from '@/core/store/action';
import type { Product, ProductShareParams } from '@/feature/purchases/paymentInfo/types';

/** Loads what the business sells. */
export const getPurchaseList = createAction('GET_PURCHASE_LIST');
export const savePurchaseList = createAction<Product[]>('SAVE_PURCHASE_LIST');
export const purchaseListFailed = createAction('PURCHASE_LIST_FAILED', (errorCode?: number) => ({
  payload: { errorCode },
}));
/** Lets a trainer offer a product to the members of a thread. Without a thread it is for a new message. */
export const openProductShareScreen = createAction<ProductShareParams>('OPEN_PRODUCT_SHARE_SCREEN');
