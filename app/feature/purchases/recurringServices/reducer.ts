import type { SlicePersistence } from '@/core/persistence/types';
import { findRecent, keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import {
  appendRecurringServices,
  fetchRecurringServiceDetails,
  recurringServicesFailed,
  removeRecurringService,
  setAutoRenewOff,
  setClubAccountInvoiceDetails,
  setRecurringServiceDetails,
  setRecurringServices,
  toggleLoading,
  toggleLoadingDetails,
  toggleLoadingMoreServices,
} from '@/feature/purchases/recurringServices/actions';
import type { XolCancelRecurringState } from '@/feature/purchases/recurringServices/types';

export const persist: SlicePersistence<XolCancelRecurringState> = { notPersisted: true };

const initialState: XolCancelRecurringState = {
  inProgress: false,
  hasFailed: false,
  isLoadingMoreServices: false,
  inProgressDetails: false,
  recurringServicesData: { services: [], hasMore: false },
  details: [],
};

export const xolCancelRecurringReducer = createReducer(initialState, (on) => {
  on.addCase(toggleLoading, (state, { payload }) => {
    state.inProgress = payload;
    if (payload) state.hasFailed = false;
  })
    .addCase(toggleLoadingMoreServices, (state, { payload }) => {
      state.isLoadingMoreServices = payload;
      if (payload) state.hasFailed = false;
    })
    .addCase(recurringServicesFailed, (state) => {
      state.hasFailed = true;
    })
    .addCase(toggleLoadingDetails, (state, { payload }) => {
      state.inProgressDetails = payload;
    })
    .addCase(setRecurringServices, (state, { payload: { recurringServices: services, hasMore } }) => {
      state.recurringServicesData = { services, hasMore };
    })
    .addCase(appendRecurringServices, ({ recurringServicesData }, { payload: { recurringServices, hasMore } }) => {
      recurringServicesData.services.push(...recurringServices);
      recurringServicesData.hasMore = hasMore;
    })
    .addCase(removeRecurringService, ({ recurringServicesData: list }, { payload: id }) => {
      list.services = list.services.filter(({ recurringServiceId }) => recurringServiceId !== id);
    })
    .addCase(fetchRecurringServiceDetails, (state, { payload: id }) => {
      state.openedService = id;
    })
    .addCase(setRecurringServiceDetails, (state, { payload: { details, recurringServiceId } }) => {
      state.details = keepRecent(state.details, recurringServiceId, details);
    })
    .addCase(setAutoRenewOff, ({ details }, { payload: id }) => {
      const terms = findRecent(details, id)?.recurringServiceDetails?.[0];
      if (terms) Object.assign(terms, { autoRenew: 'false', autoRenewCancellable: false });
    })
    .addCase(setClubAccountInvoiceDetails, (state, { payload }) => {
      state.clubAccountInvoiceDetails = payload;
    });
});
