import { createAction } from '@/core/store/action';
import type {
  ConvertProspectRequest,
  DemographicAnswers,
  DemographicField,
  ProspectTransaction,
} from '@/feature/purchases/convertProspect/types';
import type { Agreed } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';

/** Loads the questions that a guest must answer to join with this membership plan. */
export const fetchDemographicFieldsAction = createAction('FETCH_DEMOGRAPHIC_FIELDS', (paymentPlanId: string) => ({
  payload: { paymentPlanId },
}));
/** Makes the guest a member and charges the first payment. */
export const convertProspectPaymentMethodAction = createAction<{ data: ConvertProspectRequest }>(
  'CONVERT_PROSPECT_PAYMENT_METHOD',
);
/**
 * Shows the welcome screen to a guest who has already become a member: at the club, on another phone, or in a payment during
 * which the app was killed.
 */
export const welcomeMember = createAction('WELCOME_MEMBER');

// Actions that change the slice

/** `paymentPlanId` is the requested plan, so that a late response for another plan is ignored. */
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
/** Stores the answers to all questions of the plan when the guest submits the form. */
export const setConvertProspectForm = createAction('SET_CONVERT_PROSPECT_REQUEST', (data: DemographicAnswers) => ({
  payload: { data },
}));
/** Stores the answers while the guest fills in the form. */
export const enterAnswers = createAction('ENTER_DEMOGRAPHIC_ANSWERS', (answers: DemographicAnswers) => ({
  payload: { answers },
}));
export const agreeToPlan = createAction('AGREE_TO_PLAN', (planId: string, agreed: Agreed) => ({
  payload: { planId, agreed },
}));
/** Deletes all entries: the guest has joined, or has discarded them. */
export const endJoining = createAction('END_JOINING');
