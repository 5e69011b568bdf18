/*
 * Keeps the shop's state: the items on sale, the item opened in a checkout, the last recurring
 * purchase, the picked cards and the progress of requests. Lists are replaced by the set actions
 * and extended by the append actions. An opened item starts as a bare id when its details are
 * requested and gets its data when the answer arrives. A case either writes to `state` or returns
 * a new object, and must not do both.
 */
import isEqual from 'fast-deep-equal';
import type { SlicePersistence } from '@/core/persistence/types';
import { Status } from '@/core/requests/fetchStatus';
import { answerOpened } from '@/core/requests/opened';
import { createReducer } from '@/core/store/reducer';
import {
  appendXolPackages,
  appendXolRecurring,
  getXolPackageDetailsAction,
  getXolRecurringDetailsAction,
  resetXolShopServicesFilter,
  saveShopCreditCardForDuesToday,
  saveShopCreditCardForRecurring,
  setRecurringServicePurchaseData,
  setServicePackages,
  setXolPackageDetails,
  setXolPackages,
  setXolRecurring,
  setXolRecurringDetails,
  setXolShopServicesFilter,
  toggleIsProcessingPayment,
  toggleLoadingAction,
  toggleLoadingXOLPackages,
  toggleLoadingXOLRecurring,
} from '@/feature/purchases/shop/actions';
import type { ShopServicesFilter, XolShopState } from '@/feature/purchases/shop/types';

/** Not stored, because prices must be loaded again. */
export const persist: SlicePersistence<XolShopState> = { notPersisted: true };

/**
 * Serves as the start and as the state after a change of filter. The statuses are Loading, so that
 * empty lists don't pass for a shop with nothing to sell before the first answer.
 */
const nothingOnSale = {
  recurringData: { total: 0, recurringServices: [], hasMore: false },
  packagesData: { total: 0, singleServices: [], hasMore: false },
  servicePackages: [],
  recurringStatus: Status.Loading,
  packagesStatus: Status.Loading,
};

/**
 * The filter, the opened details, the purchase and the cards are absent until an action sets them.
 */
const initialState: XolShopState = {
  ...nothingOnSale,
  inProgress: false,
  isProcessingPayment: false,
};

/** Clears the items when the filter changes, because a package for one appointment or class can't pay for another one. */
const offerFor = (state: XolShopState, shopServicesFilter?: ShopServicesFilter): XolShopState => ({
  ...state,
  ...(isEqual(state.shopServicesFilter, shopServicesFilter) ? {} : nothingOnSale),
  shopServicesFilter,
});

/** Copies the payload into the state. For actions whose payload has the same fields as the state. */
const assignPayload = (state: XolShopState, { payload }: { payload: Partial<XolShopState> }): XolShopState => ({
  ...state,
  ...payload,
});

export const xolShopReducer = createReducer(initialState, (on) => {
  // Filters are compared by content: setting an equal filter again keeps the loaded items, while
  // another `eventID` clears them. A reset counts as a change to no filter, so it clears nothing
  // if there was none. Opened details and picked cards stay in either case.
  on.addCase(setXolShopServicesFilter, (state, { payload }) => offerFor(state, payload.data))
    .addCase(resetXolShopServicesFilter, (state) => offerFor(state))
    .addCase(setXolRecurring, (state, { payload }) => {
      state.recurringData = payload.data;
    })
    .addCase(appendXolRecurring, (state, { payload: { data } }) => {
      const recurringServices = [...state.recurringData.recurringServices, ...data.recurringServices];
      // `total` and `hasMore` come from the newest page, and only the items add up: 20 loaded and
      // 10 new ones make 30. Duplicates aren't removed, so a page must not be appended twice.
      state.recurringData = { ...data, recurringServices };
    })
    .addCase(setXolPackages, (state, { payload }) => {
      state.packagesData = payload.data;
    })
    .addCase(appendXolPackages, (state, { payload: { data } }) => {
      const singleServices = [...state.packagesData.singleServices, ...data.singleServices];
      // Follows the same rule as the recurring services above.
      state.packagesData = { ...data, singleServices };
    })
    .addCase(setServicePackages, (state, { payload }) => {
      state.servicePackages = payload.data;
    })
    .addCase(getXolPackageDetailsAction, (state, { payload }) => {
      // The request itself drops the previous details, so no old price is shown while the new one
      // loads. The checkout compares this id to learn whether its item has been requested.
      state.xolPackageDetails = { id: payload.saleItemID };
    })
    .addCase(setXolPackageDetails, (state, { payload: { data, saleItemID } }) => {
      // The id of the answer goes along, because another item may have been opened since the
      // request.
      state.xolPackageDetails = answerOpened(state.xolPackageDetails, saleItemID, data);
    })
    .addCase(getXolRecurringDetailsAction, (state, { payload }) => {
      // A failed recurring payment dispatches this action too, so the terms seen before are
      // dropped and loaded anew.
      state.xolRecurringDetails = { id: payload.recurringServicePlanId };
    })
    .addCase(setXolRecurringDetails, (state, { payload: { data, recurringServicePlanId } }) => {
      state.xolRecurringDetails = answerOpened(state.xolRecurringDetails, recurringServicePlanId, data);
    })
    .addCase(setRecurringServicePurchaseData, (state, { payload }) => {
      // Stays until the next recurring purchase, as no other case clears it. The receipt therefore
      // checks for a plan id before using it.
      state.recurringServicePurchaseData = payload.data;
    })
    .addCase(saveShopCreditCardForDuesToday, (state, { payload }) => {
      // What is due today and the recurring payments have separate cards, so picking one leaves
      // the other as it is.
      state.selectedShopCreditCardForDuesToday = payload.creditCard;
    })
    .addCase(saveShopCreditCardForRecurring, (state, { payload }) => {
      state.selectedShopCreditCardForRecurring = payload.creditCard;
    })
    .addCase(toggleLoadingXOLPackages, (state, { payload }) => {
      // Packages and recurring services load independently, so each list has its own status.
      state.packagesStatus = payload.status;
    })
    .addCase(toggleLoadingXOLRecurring, (state, { payload }) => {
      state.recurringStatus = payload.status;
    })
    .addCase(toggleLoadingAction, assignPayload)
    .addCase(toggleIsProcessingPayment, assignPayload);
});
