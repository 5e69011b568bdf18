import { createAction } from '@/core/store/action';
import type {
  ConvertProspectRequest,
  DemographicAnswers,
  DemographicField,
  ProspectTransaction,
} from '@/feature/purchases/convertProspect/types';

/** Loads what the club asks of those who join on the plan. */
export const fetchDemographicFieldsAction = createAction('FETCH_DEMOGRAPHIC_FIELDS', (paymentPlanId: string) => ({
  payload: { paymentPlanId },
}));
/** Makes the guest a member, who is charged at once. */
export const convertProspectPaymentMethodAction = createAction<{ data: ConvertProspectRequest }>(
  'CONVERT_PROSPECT_PAYMENT_METHOD',
);

// What the slice keeps

/** The id is that which was asked for: the answer for another plan comes too late. */
export const setDemographicFields = createAction(
  'SET_DEMOGRAPHIC_FIELDS',
  (data: DemographicField[], paymentPlanId: string) => ({ payload: { data, paymentPlanId } }),
);
export const toggleLoadingDemographic = createAction('SET_LOADING_DEMOGRAPHIC_FIELDS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
const withTransaction = (data: ProspectTransaction) => ({ payload: { data } });
export const setDueTodayPaymentDetails = createAction('SET_DUE_TODAY_PAYMENT_DETAILS', withTransaction);
export const setRecurringPaymentDetails = createAction('SET_RECURRING_PAYMENT_DETAILS', withTransaction);
export const setConvertProspectForm = createAction('SET_CONVERT_PROSPECT_REQUEST', (data: DemographicAnswers) => ({
  payload: { data },
}));
