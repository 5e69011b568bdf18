/*
 * Holds the rules and texts of the details form as pure functions. Validation accepts a phone
 * number only as ten digits, and the formatter relies on this when it cuts the number at fixed
 * positions. Campaigns are turned into choices for the picker, and a chosen value is turned back
 * into its label.
 */
import type { Campaign, ProspectDetails } from '@/feature/signIn/prospectSignUp/types';
import { isEmail, isNotEmpty } from '@/ui/inputs/inputValidators';

/**
 * The `Record` type forces a title for each field of the details, so a new field doesn't compile
 * without one.
 */
export const fieldsTitles: Record<keyof ProspectDetails, string> = {
  firstName: 'First name:*',
  lastName: 'Last name:*',
  email: 'Email:*',
  phoneNumber: 'Phone number:*',
  sourceOfAcquaintance: 'How did you hear about us?*',
};

/**
 * The anchors make this a check of the whole text, so nine or eleven digits fail, as do spaces and
 * dashes.
 */
export const isPhoneNumbersValid = (text: string) => /^\d{10}$/.test(text);

/** Returns the invalid fields. A club without campaigns has no answers to choose from for `sourceOfAcquaintance`. */
export const validateForm = (form: ProspectDetails, hasCampaigns = true) => {
  const isValid: Record<keyof ProspectDetails, boolean> = {
    firstName: isNotEmpty(form.firstName),
    lastName: isNotEmpty(form.lastName),
    email: isEmail(form.email),
    phoneNumber: isPhoneNumbersValid(form.phoneNumber),
    sourceOfAcquaintance: !hasCampaigns || isNotEmpty(form.sourceOfAcquaintance),
  };
  // Keeps the fields that failed, so a valid form gives an empty object and a caller can test a
  // field with `invalid[field]`.
  const failed = Object.entries(isValid).filter(([, valid]) => !valid);
  return Object.fromEntries(failed.map(([field]) => [field, true])) as Partial<Record<keyof ProspectDetails, true>>;
};

/** Formats a phone number for the club system, such as "(206) 555-0142". */
export const formatXolPhoneNumber = (digits: string) =>
  `(${digits.slice(0, 3)}) ${digits.slice(3, 6)}-${digits.slice(6)}`;

export const mapCampaignsValues = (campaigns: Campaign[]) =>
  campaigns.map(({ name }) => ({ label: name, value: name }));

export const formatDisplaySourceOfAcquaintance = (choices: { label: string; value: string }[], chosen: string) =>
  choices.find(({ value }) => value === chosen)?.label ?? 'Please select';
