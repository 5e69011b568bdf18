import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { submitProspectUserDetails } from '@/feature/signIn/prospectSignUp/actions';
import { validateForm } from '@/feature/signIn/prospectSignUp/details';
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

/** What a guest has filled in so far. It can be sent once every field is valid and the terms are accepted. */
export function useDetailsForm({ externalApplicationID, email }: Opened) {
  const dispatch = useDispatch();
  const opened = { externalApplicationID, email };
  const [start] = useState(() => begin(opened));
  // Another address is another guest, who reads nothing of the last one.
  const { held, hold, isSaving, press, leave } = useForm('guestDetails', email, start);
  // A guest link may have led here anew. What guests say of themselves stays; the rest was said to another club.
  const read = (last: typeof held) => (isEqual(last.opened, opened) ? last : begin(opened, last.profileInfoForm));
  const { profileInfoForm, isTermsAndConditionsSelect, isCallsAndMessagesAgreementSelect } = read(held);
  /** Android fills in several fields before anything is drawn anew. */
  const edit = (change: (last: typeof held) => Partial<typeof held>) =>
    hold((last) => ({ ...read(last), ...change(read(last)) }));
  const invalid = validateForm(profileInfoForm);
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
