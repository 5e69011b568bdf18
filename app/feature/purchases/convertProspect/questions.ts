import { dayjs } from '@/common/dates/dayjs';
import { getAge } from '@/common/dates/getAge';
import type { UserProfile } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import {
  demographicFieldDefinitions,
  phoneValidationByCountry,
} from '@/feature/purchases/convertProspect/fieldDefinitions';
import {
  type Choice,
  type Country,
  type DemographicAnswers,
  type DemographicField,
  FieldOptionCode,
  FieldTypes,
  type Promotion,
  type Province,
  type SalesPerson,
} from '@/feature/purchases/convertProspect/types';

const { birthdayError, isRequired, shouldHaveValidValues } = strings.convertProspect;
const { cellNumber, country, homeNumber, promotion, salesPersonId, state, workNumber } = FieldOptionCode;

/** The minimum age to sign an agreement. */
const ADULT = 18;
export const isAdult = (birthDate: string) => getAge(birthDate) >= ADULT;

const genders: Choice[] = [
  { label: 'Male', value: 'male' },
  { label: 'Female', value: 'female' },
  { label: 'Other', value: 'unknown' },
];

const valuesOf = <Value>(fields: readonly DemographicField[], code: string) =>
  (fields.find(({ fieldOptionCode }) => fieldOptionCode === code)?.values ?? []) as Value[];

/**
 * The options of a dropdown. States depend on the chosen country: without a country, returns the states of all countries.
 * Converts ids to texts, because answers are texts and some clubs send numbers.
 */
export const transformArray = (
  code: string,
  answers: DemographicAnswers,
  fields: readonly DemographicField[],
): Choice[] => {
  switch (code) {
    case 'gender':
      return genders;
    case country:
      return valuesOf<Country>(fields, code).map((one) => ({ label: one.country, value: one.countryCode }));
    case state: {
      const countries = valuesOf<Country>(fields, country);
      const chosen = countries.find(({ countryCode }) => countryCode === answers.country);
      const isOpen = !countries.length || !answers.country;
      return valuesOf<Province>(fields, code)
        .filter(({ countryId }) => isOpen || (chosen && String(countryId) === String(chosen.countryID)))
        .map(({ province, provinceCode }) => ({ label: province, value: provinceCode }));
    }
    case salesPersonId:
      return valuesOf<SalesPerson>(fields, code).map(({ name, employeeId }) => ({
        label: name,
        value: String(employeeId),
      }));
    case promotion:
      return valuesOf<Promotion>(fields, code).map(({ name, id }) => ({ label: name, value: String(id) }));
    default:
      return [];
  }
};

const withoutNulls = (field: DemographicField) =>
  Object.fromEntries(Object.entries(field).filter(([, value]) => value !== null)) as DemographicField;

/** Adds the app's definitions to the club's questions. Leaves out questions that the app doesn't support. */
export const mergeData = (fields: readonly DemographicField[]) =>
  fields.flatMap((field) => {
    const definition = demographicFieldDefinitions.get(field.fieldOptionCode);
    return definition ? [{ ...definition, ...withoutNulls(field) }] : [];
  });

const phones: readonly string[] = [cellNumber, homeNumber, workNumber];

/**
 * The questions to show. They depend on the answers: a country without states, for example, needs no question about the state.
 * Leaves out all dropdowns without options.
 */
export const updateVisibility = (fields: readonly DemographicField[], answers: DemographicAnswers) =>
  fields
    .filter(
      ({ fieldOptionCode, type }) =>
        type !== FieldTypes.dropdown || transformArray(fieldOptionCode, answers, fields).length > 0,
    )
    .map((field) =>
      phones.includes(field.fieldOptionCode)
        ? { ...field, validation: phoneValidationByCountry[answers.country] ?? phoneValidationByCountry.default }
        : field,
    );

/** Returns the answers that the club already knows from the guest's profile. The form starts with them. */
export const getKnownAnswers = (
  { birthDate, city, country: countryName, email, firstName, homePhone, lastName, phone, sex, workPhone }: UserProfile,
  fields: readonly DemographicField[],
): DemographicAnswers => ({
  firstName: firstName ?? '',
  lastName: lastName ?? '',
  email: email ?? '',
  cellNumber: phone ?? '',
  homeNumber: homePhone ?? '',
  workNumber: workPhone ?? '',
  birthDate: birthDate ?? '',
  gender: genders.some(({ value }) => value === sex) ? (sex ?? '') : '',
  city: city ?? '',
  country: valuesOf<Country>(fields, country).find((one) => one.country === countryName)?.countryCode ?? '',
});

/** Whether the answer matches the club's validation pattern. If the pattern is invalid, accepts every answer. */
const matches = (pattern: string | undefined, answer: string) => {
  try {
    return !pattern || new RegExp(pattern).test(answer);
  } catch {
    return true;
  }
};

/** Validates the answers to all visible questions. Returns the answers and the error messages by `fieldOptionCode`. */
export const readAnswers = (fields: readonly DemographicField[], given: DemographicAnswers) => {
  const answers: DemographicAnswers = {};
  const errors: Record<string, string> = {};
  for (const { fieldOptionCode: code, state: need, title, type, validation } of updateVisibility(fields, given)) {
    const typed = (given[code] ?? '').trim();
    const isOffered =
      type !== FieldTypes.dropdown || transformArray(code, given, fields).some(({ value }) => value === typed);
    const answer = isOffered ? typed : '';
    answers[code] = answer;
    if (need === 'required' && !answer) errors[code] = `${title} ${isRequired}`;
    else if (type === FieldTypes.textbox && !matches(validation, answer)) {
      errors[code] = `${title} ${shouldHaveValidValues}`;
    } else if (code === 'birthDate' && answer && !(dayjs(answer).isValid() && isAdult(answer))) {
      errors[code] = birthdayError;
    }
  }
  return { answers, errors };
};
