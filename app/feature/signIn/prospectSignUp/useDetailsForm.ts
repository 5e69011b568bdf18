import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { submitProspectUserDetails } from '@/feature/signIn/prospectSignUp/actions';
import { validateForm } from '@/feature/signIn/prospectSignUp/details';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';
import type { ProspectDetails } from '@/feature/signIn/prospectSignUp/types';
import { useForm } from '@/ui/form/useForm';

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

/** The state of the form for the guest's details. It can be submitted when every field is valid and the terms are accepted. */
export function useDetailsForm({ externalApplicationID, email }: Opened) {
  const dispatch = useDispatch();
  const opened = { externalApplicationID, email };
  const [start] = useState(() => begin(opened));
  // The entries are stored by email address, so that another guest doesn't see them.
  const { held, hold, isSaving, press, leave } = useForm('guestDetails', email, start);
  // A guest link may have opened this form again for another club. Then the guest's personal details stay, and the answers
  // about the old club are cleared.
  const read = (last: typeof held) => (isEqual(last.opened, opened) ? last : begin(opened, last.profileInfoForm));
  const { profileInfoForm, isTermsAndConditionsSelect, isCallsAndMessagesAgreementSelect } = read(held);
  /** Changes the latest values, not the rendered ones: Android can fill in several fields before the next render. */
  const edit = (change: (last: typeof held) => Partial<typeof held>) =>
    hold((last) => ({ ...read(last), ...change(read(last)) }));
  const hasCampaigns = useAppSelector((state) => prospectSignUpSelectors.getCampaigns(state).length > 0);
  const invalid = validateForm(profileInfoForm, hasCampaigns);
  return {
    externalApplicationID,
    profileInfoForm,
    invalid,
    change: (changes: Partial<ProspectDetails>) =>
      edit((last) => ({ profileInfoForm: { ...last.profileInfoForm, ...changes } })),
    isTermsAndConditionsSelect,
    toggleTerms: () => edit((last) => ({ isTermsAndConditionsSelect: !last.isTermsAndConditionsSelect })),
    isCallsAndMessagesAgreementSelect,
    toggleCalls: () => edit((last) => ({ isCallsAndMessagesAgreementSelect: !last.isCallsAndMessagesAgreementSelect })),
    isSubmitting: isSaving,
    canSubmit: Object.keys(invalid).length === 0 && isTermsAndConditionsSelect,
    leave,
    submit: () =>
      press(() =>
        dispatch(
          submitProspectUserDetails({
            ...profileInfoForm,
            externalApplicationID,
            marketingPreferences: isCallsAndMessagesAgreementSelect,
          }),
        ),
      ),
  };
}

export type DetailsForm = ReturnType<typeof useDetailsForm>;
