import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import type {
  PreviewServiceRequest,
  PurchaseServiceRequest,
  SelfRechargeServicesRequest,
  ShopPackagePreview,
  ShopServicePackage,
} from '@/feature/purchases/selfRecharge/types';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';

export const fetchSelfRechargeServices = createAction(
  'FETCH_SELF_RECHARGE_SERVICES',
  (data: SelfRechargeServicesRequest) => ({ payload: { data } }),
);
/** `extraData` is the appointment or class to book after the purchase. */
export const xolPurchaseSelfRechargeService = createAction(
  'XOL_PURCHASE_SELF_RECHARGE_SERVICE',
  (purchaseServiceRequest: PurchaseServiceRequest, extraData: ShopServicesFilter) => ({
    payload: { purchaseServiceRequest, extraData },
  }),
);
export const previewPurchaseService = createAction('PREVIEW_PURCHASE_SERVICE', (data: PreviewServiceRequest) => ({
  payload: { data },
}));

// Actions that change the slice

export const saveSelfRechargeData = createAction('SAVE_SELF_RECHARGE_DATA', (services: ShopServicePackage[]) => ({
  payload: { services },
}));
export const toggleSelfRechargeFetchStatus = createAction('TOGGLE_SELF_RECHARGE_FETCH_STATUS', (status: Status) => ({
  payload: { status },
}));
export const toggleSelfRechargePaymentError = createAction(
  'TOGGLE_SELF_RECHARGE_PAYMENT_ERROR',
  (hasError: boolean) => ({ payload: { hasError } }),
);
export const toggleIsProcessingSelfRechargePayment = createAction(
  'TOGGLE_IS_PROCESSING_SELF_RECHARGE_PAYMENT',
  (isProcessingPayment: boolean) => ({ payload: { isProcessingPayment } }),
);
export const selectXolCreditCard = createAction('SELECT_XOL_PAYMENT_METHOD', (paymentMethod?: StoredPaymentMethod) => ({
  payload: { paymentMethod },
}));
/** `saleItemID` is the requested id, so that a late response for another service is ignored. */
export const savePreviewPurchaseService = createAction(
  'SAVE_PREVIEW_PURCHASE_SERVICE',
  (selectedService: ShopPackagePreview, saleItemID: string) => ({ payload: { selectedService, saleItemID } }),
);
