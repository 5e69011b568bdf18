import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import { submitProspectUserDetails } from '@/feature/signIn/prospectSignUp/actions';
import { validateForm } from '@/feature/signIn/prospectSignUp/details';
import { prospectSignUpSelectors as selectors } from '@/feature/signIn/prospectSignUp/selectors';
import type { ProspectDetails } from '@/feature/signIn/prospectSignUp/types';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';

type Opened = { externalApplicationID: string; email: string };
const begin = (opened: Opened, form: Partial<ProspectDetails> = {}) => ({
  opened,
  profileInfoForm: {
    firstName: '',
    lastName: '',
    phoneNumber: '',
    ...form,
    email: opened.email,
    sourceOfAcquaintance: '',
  },
  isTermsAndConditionsSelect: false,
  isCallsAndMessagesAgreementSelect: false,
});

/** What a guest has filled in so far. It can be sent once every field is valid and the terms are accepted. */
export function useDetailsForm({ externalApplicationID, email }: Opened) {
  const dispatch = useDispatch();
  const isSubmitting = useAppSelector(selectors.checkProspectSetUpSubmitProgress);
  const opened = { externalApplicationID, email };
  const [start] = useState(() => begin(opened));
  const [held, hold] = useWorkflow('guestDetails', 'new', start);
  // A guest link may have led here anew. What guests say of themselves stays; the rest was said to another club.
  const details = isEqual(held.opened, opened) ? held : begin(opened, held.profileInfoForm);
  const { profileInfoForm, isTermsAndConditionsSelect, isCallsAndMessagesAgreementSelect } = details;
  const invalid = validateForm(profileInfoForm);

  const isChanged = held !== start;
  const leaveFor = useUnsaved(() => isChanged && !isSubmitting);
  const leave = () => leaveFor(() => dispatch(navigateBack()));
  useWayOut(leave, isChanged);
  return {
    externalApplicationID,
    profileInfoForm,
    invalid,
    change: (changes: Partial<ProspectDetails>) =>
      hold({ ...details, profileInfoForm: { ...profileInfoForm, ...changes } }),
    isTermsAndConditionsSelect,
    toggleTerms: () => hold({ ...details, isTermsAndConditionsSelect: !isTermsAndConditionsSelect }),
    isCallsAndMessagesAgreementSelect,
    toggleCalls: () => hold({ ...details, isCallsAndMessagesAgreementSelect: !isCallsAndMessagesAgreementSelect }),
    canSubmit: Object.keys(invalid).length === 0 && isTermsAndConditionsSelect,
    leave,
    submit: () =>
      dispatch(
        submitProspectUserDetails({
          ...profileInfoForm,
          externalApplicationID,
          marketingPreferences: isCallsAndMessagesAgreementSelect,
        }),
      ),
  };
}

export type DetailsForm = ReturnType<typeof useDetailsForm>;
