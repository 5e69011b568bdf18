import { Status } from '@/core/requests/fetchStatus';
import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';

export const getRecurringServices = ({ xolCancelRecurring }: RootState) =>
  xolCancelRecurring.recurringServicesData.services;
export const getInProgressDetails = ({ xolCancelRecurring }: RootState) => xolCancelRecurring.inProgressDetails;
/** The status of the last request for the list. */
export const getListStatus = ({ xolCancelRecurring }: RootState) => {
  const { inProgress, isLoadingMoreServices, hasFailed } = xolCancelRecurring;
  if (inProgress) return Status.Loading;
  if (isLoadingMoreServices) return Status.LoadingMore;
  return hasFailed ? Status.Error : Status.Success;
};

/** Whether this service was requested last. */
export const isServiceOpened = ({ xolCancelRecurring }: RootState, recurringServiceId: string) =>
  xolCancelRecurring.openedService === recurringServiceId;
/** `undefined` until this service is loaded. */
export const getRecurringServiceDetails = ({ xolCancelRecurring }: RootState, recurringServiceId: string) =>
  findRecent(xolCancelRecurring.details, recurringServiceId);
export const getClubAccountInvoiceDetails = ({ xolCancelRecurring }: RootState) =>
  xolCancelRecurring.clubAccountInvoiceDetails;
