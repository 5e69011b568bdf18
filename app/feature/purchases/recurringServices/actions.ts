import { createAction } from '@/core/store/action';
import type {
  CancelRecurringServiceRequest,
  ClubAccountInvoiceDetails,
  RecurringServiceDetails,
  RecurringServicesPage,
} from '@/feature/purchases/recurringServices/types';

export const fetchRecurringServices = createAction('FETCH_RECURRING_SERVICES');
export const fetchMoreRecurringServices = createAction('FETCH_MORE_RECURRING_SERVICES');
/** Loads one of them, by its id, and what is overdue on the club account. */
export const fetchRecurringServiceDetails = createAction<string>('FETCH_RECURRING_SERVICE_DETAILS');
export const cancelRecurringServiceAutoRenew = createAction<{ recurringServiceId: string }>(
  'CANCEL_RECURRING_SERVICE_AUTO_RENEW',
);
export const cancelRecurringService = createAction<CancelRecurringServiceRequest>('CANCEL_RECURRING_SERVICE');

// What the slice keeps

export const toggleLoading = createAction<boolean>('xolCancelRecurring/toggleLoading');
export const toggleLoadingMoreServices = createAction<boolean>('xolCancelRecurring/toggleLoadingMoreServices');
export const recurringServicesFailed = createAction('xolCancelRecurring/recurringServicesFailed');
export const toggleLoadingDetails = createAction<boolean>('xolCancelRecurring/toggleLoadingDetails');
export const setRecurringServices = createAction<RecurringServicesPage>('xolCancelRecurring/setRecurringServices');
export const appendRecurringServices = createAction<RecurringServicesPage>(
  'xolCancelRecurring/appendRecurringServices',
);
/** The service won't renew any longer. */
export const setAutoRenewOff = createAction<string>('xolCancelRecurring/setAutoRenewOff');
/** The id is that which was asked for. */
export const setRecurringServiceDetails = createAction(
  'xolCancelRecurring/setRecurringServiceDetails',
  (details: RecurringServiceDetails, recurringServiceId: string) => ({ payload: { details, recurringServiceId } }),
);
export const setClubAccountInvoiceDetails = createAction<ClubAccountInvoiceDetails>(
  'xolCancelRecurring/setClubAccountInvoiceDetails',
);
