import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import type {
  PreviewServiceRequest,
  PurchaseServiceRequest,
  ShopPackagePreview,
  ShopServicePackage,
} from '@/feature/purchases/selfRecharge/types';
import type {
  AgreementRequest,
  EventTypeRequest,
  PackagePage,
  RecurringPage,
  RecurringPurchaseRequest,
  ShopRecurringPreview,
  ShopRecurringService,
  ShopServicesFilter,
} from '@/feature/purchases/shop/types';

// Products for sale

export const fetchXolRecurringAction = createAction('FETCH_XOL_RECURRING');
export const fetchMoreXolRecurringAction = createAction('FETCH_MORE_XOL_RECURRING');
export const fetchXolPackageAction = createAction('FETCH_XOL_PACKAGE');
export const fetchMoreXolPackageAction = createAction('FETCH_MORE_XOL_PACKAGE');
/** Loads the packages that can pay for the appointment or class for which the shop was opened. */
export const fetchXolServicePackagesAction = createAction('FETCH_XOL_SERVICE_PACKAGES');

// Checkout

export const getXolPackageDetailsAction = createAction<PreviewServiceRequest>('GET_XOL_PACKAGE_DETAILS');
export const getXolRecurringDetailsAction = createAction<{ recurringServicePlanId: string }>(
  'GET_XOL_RECURRING_DETAILS',
);
export const purchaseShopServiceAction = createAction<PurchaseServiceRequest>('PURCHASE_SHOP_SERVICE');
/** Pays, then books the appointment or class for which the shop was opened. */
export const payAndBookAction = createAction<PurchaseServiceRequest>('PAY_AND_BOOK');
export const purchaseRecurringServiceAction = createAction<RecurringPurchaseRequest>('PURCHASE_RECURRING_SERVICE');

// Receipt

export const getRecurringSubscriptionsAgreement = createAction<AgreementRequest>(
  'GET_RECURRING_SUBSCRIPTIONS_AGREEMENT',
);
/** Opens the screen where the purchased sessions can be booked. */
export const getEventTypeDetailsById = createAction<EventTypeRequest>('GET_EVENT_TYPE_DETAILS_BY_ID');

// Actions that change the slice

export const setXolShopServicesFilter = createAction('SET_XOL_SHOP_SERVICES_FILTER', (data: ShopServicesFilter) => ({
  payload: { data },
}));
export const resetXolShopServicesFilter = createAction('RESET_XOL_SHOP_SERVICES_FILTER');

const withRecurring = (data: RecurringPage) => ({ payload: { data } });
export const setXolRecurring = createAction('SET_XOL_RECURRING', withRecurring);
export const appendXolRecurring = createAction('APPEND_XOL_RECURRING', withRecurring);
const withPackages = (data: PackagePage) => ({ payload: { data } });
export const setXolPackages = createAction('SET_XOL_PACKAGES', withPackages);
export const appendXolPackages = createAction('APPEND_XOL_PACKAGES', withPackages);
export const setServicePackages = createAction('SET_SERVICE_PACKAGES', (data: ShopServicePackage[] = []) => ({
  payload: { data },
}));

/** The second parameter is the requested id, so that a late response for another item is ignored. */
export const setXolPackageDetails = createAction(
  'SET_XOL_PACKAGE_DETAILS',
  (data: ShopPackagePreview, saleItemID: string) => ({ payload: { data, saleItemID } }),
);
export const setXolRecurringDetails = createAction(
  'SET_XOL_RECURRING_DETAILS',
  (data: ShopRecurringPreview, recurringServicePlanId: string) => ({ payload: { data, recurringServicePlanId } }),
);
export const setRecurringServicePurchaseData = createAction(
  'SET_RECURRING_SERVICE_PURCHASE_DATA',
  (data?: ShopRecurringService) => ({ payload: { data } }),
);

const withCard = (creditCard?: StoredPaymentMethod) => ({ payload: { creditCard } });
export const saveShopCreditCardForDuesToday = createAction('SAVE_SHOP_CREDIT_CARD_FOR_DUES_TODAY', withCard);
export const saveShopCreditCardForRecurring = createAction('SAVE_SHOP_CREDIT_CARD_FOR_RECURRING', withCard);

export const toggleLoadingAction = createAction('TOGGLE_XOL_SHOP_LOADING', (inProgress: boolean) => ({
  payload: { inProgress },
}));
const withStatus = (status: Status) => ({ payload: { status } });
export const toggleLoadingXOLPackages = createAction('TOGGLE_LOADING_XOL_PACKAGES', withStatus);
export const toggleLoadingXOLRecurring = createAction('TOGGLE_LOADING_XOL_RECURRING', withStatus);
export const toggleIsProcessingPayment = createAction(
  'TOGGLE_IS_PROCESSING_SHOP_PAYMENT',
  (isProcessingPayment: boolean) => ({ payload: { isProcessingPayment } }),
);
