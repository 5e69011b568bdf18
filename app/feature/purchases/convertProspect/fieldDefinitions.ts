/*
 * Describes each supported question by its code: a title, an input type and, for some text boxes,
 * a validation pattern. `mergeData` puts the club's own values over these definitions, so a title
 * or pattern from the club wins. `updateVisibility` later replaces the pattern of the three phone
 * questions with the one for the chosen country.
 */
import { type DemographicField, FieldOptionCode, FieldTypes } from '@/feature/purchases/convertProspect/types';

type Definition = Required<Pick<DemographicField, 'title' | 'type'>> & Pick<DemographicField, 'validation'>;

/* The validation patterns accept an empty text, because the club decides whether an answer is required. */

const text = (title: string, validation?: string): Definition => ({ title, type: FieldTypes.textbox, validation });
/**
 * The options aren't defined here: they come from the club's `values` or, for the gender, from a
 * fixed list.
 */
const choice = (title: string): Definition => ({ title, type: FieldTypes.dropdown });

/**
 * `^` and `$` are necessary because `test` also finds partial matches: without them, "1234567"
 * would pass on its first six digits.
 */
const extension = '^\\d{0,6}$';
const anyPhone = '^(\\+?[\\d\\s().-]{6,20})?$';
/**
 * Accepts "(206) 555-0142", but not "555-01", which `anyPhone` accepts because it has six allowed
 * characters.
 */
const northAmericanPhone = '^((\\+?1[\\s.-]?)?\\(?\\d{3}\\)?[\\s.-]?\\d{3}[\\s.-]?\\d{4})?$';

/**
 * The keys are the country codes used in the answers. Other codes, such as "IE", and an empty
 * country use `default`.
 */
export const phoneValidationByCountry: Record<string, string> = {
  CA: northAmericanPhone,
  US: northAmericanPhone,
  default: anyPhone,
};

/** Titles and input types of the questions that the app supports. If a club has other questions, its staff ask them. */
export const demographicFieldDefinitions = new Map<string, Definition>(
  Object.entries({
    firstName: text('First name'),
    middleInitial: text('Middle initial', '^.?$'),
    lastName: text('Last name'),
    birthDate: { title: 'Date of birth', type: FieldTypes.datepicker },
    gender: choice('Gender'),
    email: text('Email', '^([^\\s@]+@[^\\s@]+\\.[^\\s@]{2,})?$'),
    [FieldOptionCode.cellNumber]: text('Mobile phone', anyPhone),
    [FieldOptionCode.homeNumber]: text('Home phone', anyPhone),
    [FieldOptionCode.workNumber]: text('Work phone', anyPhone),
    workExt: text('Work phone extension', extension),
    street: text('Street address'),
    city: text('City'),
    [FieldOptionCode.country]: choice('Country'),
    [FieldOptionCode.state]: choice('State or province'),
    zip: text('Postal code', '^[\\w\\s-]{0,10}$'),
    employer: text('Employer'),
    dl: text('Driver’s license'),
    healthwaysId: text('Wellness program ID'),
    emergencyContactFirstName: text('Emergency contact’s first name'),
    emergencyContactLastName: text('Emergency contact’s last name'),
    emergencyContactNumber: text('Emergency contact’s phone', anyPhone),
    emergencyContactExtension: text('Emergency contact’s extension', extension),
    [FieldOptionCode.salesPersonId]: choice('Who helped you?'),
    [FieldOptionCode.promotion]: choice('How did you hear about us?'),
  }),
);
