import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { submitProspectUserDetails } from '@/feature/signIn/prospectSignUp/actions';
import { validateForm } from '@/feature/signIn/prospectSignUp/details';
import type { ProspectDetails } from '@/feature/signIn/prospectSignUp/types';

/** What a guest has filled in so far. It can be sent once every field is valid and the terms are accepted. */
export function useDetailsForm({ externalApplicationID, email }: { externalApplicationID: string; email: string }) {
  const dispatch = useDispatch();
  const [profileInfoForm, setForm] = useState<ProspectDetails>({
    firstName: '',
    lastName: '',
    email,
    phoneNumber: '',
    sourceOfAcquaintance: '',
  });
  const [isTermsAndConditionsSelect, setTermsSelect] = useState(false);
  const [isCallsAndMessagesAgreementSelect, setCallsSelect] = useState(false);
  const invalid = validateForm(profileInfoForm);

  const [opened, setOpened] = useState({ externalApplicationID, email });
  if (opened.externalApplicationID !== externalApplicationID || opened.email !== email) {
    // A guest link has led here anew. What guests say of themselves stays; the rest was said to another club.
    setOpened({ externalApplicationID, email });
    setForm((form) => ({ ...form, email, sourceOfAcquaintance: '' }));
    setTermsSelect(false);
    setCallsSelect(false);
  }

  return {
    externalApplicationID,
    profileInfoForm,
    invalid,
    change: (changes: Partial<ProspectDetails>) => setForm((form) => ({ ...form, ...changes })),
    isTermsAndConditionsSelect,
    toggleTerms: () => setTermsSelect((isSelected) => !isSelected),
    isCallsAndMessagesAgreementSelect,
    toggleCalls: () => setCallsSelect((isSelected) => !isSelected),
    canSubmit: Object.keys(invalid).length === 0 && isTermsAndConditionsSelect,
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
