import { dataOf } from '@/core/requests/opened';
import type { RootState } from '@/core/store/state';

/** Nothing until this plan's have been loaded: without them nobody can join on it. */
export const getDemographicFields = ({ convertProspect }: RootState, planId: string) =>
  dataOf(convertProspect.demographicFields, planId);
export const demographicInProgress = ({ convertProspect }: RootState) => convertProspect.inProgress;
export const getConvertProspectFormValues = ({ convertProspect }: RootState) => convertProspect.convertProspectForm;
export const getDueTodayPaymentDetails = ({ convertProspect }: RootState) => convertProspect.dueTodayPaymentDetails;
export const getRecurringPaymentDetails = ({ convertProspect }: RootState) => convertProspect.recurringPaymentDetails;
