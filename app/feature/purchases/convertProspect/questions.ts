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

/** Who is younger can't sign. */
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
 * What can be chosen. States are those of the chosen country: until there is one, or where the club doesn't ask for it, all of
 * them. Some clubs' ids are numbers, and answers are texts.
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

/** The club's questions with what the app knows of them. Those that it doesn't know can't be asked here. */
export const mergeData = (fields: readonly DemographicField[]) =>
  fields.flatMap((field) => {
    const definition = demographicFieldDefinitions.get(field.fieldOptionCode);
    return definition ? [{ ...definition, ...withoutNulls(field) }] : [];
  });

const phones: readonly string[] = [cellNumber, homeNumber, workNumber];

/** The questions that are asked with these answers. Where there is nothing to choose from, there is nothing to ask. */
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

/** What the club knows of its guest already. */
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

/** The club writes its own patterns: one that can't be read asks for nothing. */
const matches = (pattern: string | undefined, answer: string) => {
  try {
    return !pattern || new RegExp(pattern).test(answer);
  } catch {
    return true;
  }
};

/** The answers to what is asked, and what is wrong with them, by question. */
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
