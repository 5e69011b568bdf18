/*
 * Reads the join flow's slice of the store. Data that belongs to one plan is looked up with a
 * `planId`, so what was loaded or agreed for another plan is not returned. `hasBegunToJoin` looks
 * across plans instead, and empty answers don't count for it: `{ state: '' }` alone gives false.
 */
import { dataOf } from '@/core/requests/opened';
import type { RootState } from '@/core/store/state';
import type { Agreed } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';

/** `undefined` until the questions of this plan are loaded. Without them a guest can't join. */
export const getDemographicFields = ({ convertProspect }: RootState, planId: string) =>
  dataOf(convertProspect.demographicFields, planId);
export const demographicInProgress = ({ convertProspect }: RootState) => convertProspect.inProgress;
export const getEnteredAnswers = ({ convertProspect }: RootState) => convertProspect.entered;
export const getConvertProspectFormValues = ({ convertProspect }: RootState) => convertProspect.convertProspectForm;
export const getDueTodayPaymentDetails = ({ convertProspect }: RootState) => convertProspect.dueTodayPaymentDetails;
export const getRecurringPaymentDetails = ({ convertProspect }: RootState) => convertProspect.recurringPaymentDetails;

/**
 * One shared object, so that `getAgreed` returns the same reference on each call. A new `{}` each
 * time would look like a change to `useSelector` and cause needless renders.
 */
const nothing: Agreed = {};
export const getAgreed = ({ convertProspect: { agreed } }: RootState, planId: string) =>
  agreed?.planId === planId ? agreed.agreed : nothing;
/** Whether leaving would lose something that the guest has entered. */
export const hasBegunToJoin = ({ convertProspect }: RootState) =>
  Object.values(convertProspect.entered).some(Boolean) ||
  Boolean(convertProspect.agreed ?? convertProspect.dueTodayPaymentDetails ?? convertProspect.recurringPaymentDetails);
