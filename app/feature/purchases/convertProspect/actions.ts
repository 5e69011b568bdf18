import { createAction } from '@/core/store/action';
import type {
  ConvertProspectRequest,
  DemographicAnswers,
  DemographicField,
  ProspectTransaction,
} from '@/feature/purchases/convertProspect/types';
import type { Agreed } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';

/** Loads what the club asks of those who join on the plan. */
export const fetchDemographicFieldsAction = createAction('FETCH_DEMOGRAPHIC_FIELDS', (paymentPlanId: string) => ({
  payload: { paymentPlanId },
}));
/** Makes the guest a member, who is charged at once. */
export const convertProspectPaymentMethodAction = createAction<{ data: ConvertProspectRequest }>(
  'CONVERT_PROSPECT_PAYMENT_METHOD',
);
/** A guest has become a member while nobody looked: at the desk, on another phone, or when the app ended as they paid. */
export const welcomeMember = createAction('WELCOME_MEMBER');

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
/** The answers to what the plan asks, once the form is filled in. */
export const setConvertProspectForm = createAction('SET_CONVERT_PROSPECT_REQUEST', (data: DemographicAnswers) => ({
  payload: { data },
}));
/** What the guest is typing and choosing in the form. */
export const enterAnswers = createAction('ENTER_DEMOGRAPHIC_ANSWERS', (answers: DemographicAnswers) => ({
  payload: { answers },
}));
export const agreeToPlan = createAction('AGREE_TO_PLAN', (planId: string, agreed: Agreed) => ({
  payload: { planId, agreed },
}));
/** Forgets all that was entered: the guest has joined, or doesn't want to. */
export const endJoining = createAction('END_JOINING');
