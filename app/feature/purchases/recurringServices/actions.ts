import { createAction } from '@/core/store/action';
import type {
  CancelRecurringServiceRequest,
  ClubAccountInvoiceDetails,
  RecurringServiceDetails,
  RecurringServicesPage,
} from '@/feature/purchases/recurringServices/types';

export const fetchRecurringServices = createAction('FETCH_RECURRING_SERVICES');
export const fetchMoreRecurringServices = createAction('FETCH_MORE_RECURRING_SERVICES');
/** Loads a service by its id, and the overdue amount of the club account. */
export const fetchRecurringServiceDetails = createAction<string>('FETCH_RECURRING_SERVICE_DETAILS');
export const cancelRecurringServiceAutoRenew = createAction<{ recurringServiceId: string }>(
  'CANCEL_RECURRING_SERVICE_AUTO_RENEW',
);
export const cancelRecurringService = createAction<CancelRecurringServiceRequest>('CANCEL_RECURRING_SERVICE');

// Actions that change the slice

export const toggleLoading = createAction<boolean>('xolCancelRecurring/toggleLoading');
export const toggleLoadingMoreServices = createAction<boolean>('xolCancelRecurring/toggleLoadingMoreServices');
export const recurringServicesFailed = createAction('xolCancelRecurring/recurringServicesFailed');
export const toggleLoadingDetails = createAction<boolean>('xolCancelRecurring/toggleLoadingDetails');
export const setRecurringServices = createAction<RecurringServicesPage>('xolCancelRecurring/setRecurringServices');
export const appendRecurringServices = createAction<RecurringServicesPage>(
  'xolCancelRecurring/appendRecurringServices',
);
export const removeRecurringService = createAction<string>('xolCancelRecurring/removeRecurringService');
/** Stores that the service no longer renews automatically. */
export const setAutoRenewOff = createAction<string>('xolCancelRecurring/setAutoRenewOff');
/** `recurringServiceId` is the id that was requested. */
export const setRecurringServiceDetails = createAction(
  'xolCancelRecurring/setRecurringServiceDetails',
  (details: RecurringServiceDetails, recurringServiceId: string) => ({ payload: { details, recurringServiceId } }),
);
export const setClubAccountInvoiceDetails = createAction<ClubAccountInvoiceDetails>(
  'xolCancelRecurring/setClubAccountInvoiceDetails',
);
