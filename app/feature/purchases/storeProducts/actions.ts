/*
 * Defines the actions for offering products and coupons to clients. The first group asks for
 * screens, lists and messages, and the second reports results and progress to the slice. A list
 * request has no payload: its items come back in a separate success action. Actions with a second
 * argument build their payload from the caller's arguments.
 */
import { createAction } from '@/core/store/action';
import type { CreditOffer } from '@/feature/purchases/sessionCredits/types';
import type {
  OfferMessage,
  ProductShareParams,
  StoreCoupon,
  StoreProduct,
} from '@/feature/purchases/storeProducts/types';

/** Opens the form that offers a product, either in an open conversation or to the selected clients. */
export const openProductShareScreen = createAction<ProductShareParams>('OPEN_PRODUCT_SHARE_SCREEN');
export const openViewProductScreen = createAction('OPEN_VIEW_PRODUCT_SCREEN');
export const storeGetPlanList = createAction('STORE_GET_PLAN_LIST');
export const storeGetCouponList = createAction('STORE_GET_COUPON_LIST');
export const sendMessageFromShareProduct = createAction<OfferMessage>('SEND_MESSAGE_FROM_SHARE_PRODUCT');
/** Opens the choice between an offer and free session credits. */
export const openSendOffer = createAction<CreditOffer>('OPEN_SEND_OFFER');
/**
 * Nests the offer under `shareProductData`, unlike `openSendOffer`, whose payload is the offer
 * itself. Readers of the two payloads can't be swapped.
 */
export const shareProductFromSendOffer = createAction(
  'SHARE_PRODUCT_FROM_SEND_OFFER',
  (shareProductData: CreditOffer) => ({ payload: { shareProductData } }),
);

// Actions that change the slice

export const storeGetPlanListSuccess = createAction('STORE_GET_PLAN_LIST_SUCCESS', (plans: StoreProduct[]) => ({
  payload: { plans },
}));
export const storeGetCouponListSuccess = createAction('STORE_GET_COUPON_LIST_SUCCESS', (coupons: StoreCoupon[]) => ({
  payload: { coupons },
}));
/**
 * `hasFailed` defaults to `false`, so only a caller that passes it explicitly reports a failure.
 */
export const showActivityIndicatorPlanList = createAction(
  'PRODUCT_LIST_ACTIVITY_INDICATOR',
  (inProgress: boolean, hasFailed = false) => ({ payload: { inProgress, hasFailed } }),
);
/**
 * Shared by the two indicators without a failure flag, which differ only in their type.
 */
const underWay = (inProgress: boolean) => ({ payload: { inProgress } });
export const showActivityIndicatorCouponList = createAction('PRODUCT_COUPON_ACTIVITY_INDICATOR', underWay);
export const showActivityIndicator = createAction('PRODUCT_STORE_ACTIVITY_INDICATOR', underWay);
