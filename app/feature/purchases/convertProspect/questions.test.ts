/*
 * Checks which questions are shown, which answers are refused and which are sent. A club's fields
 * go through `mergeData` once, and most tests then use that result with different answers.
 */
import { dayjs } from '@/common/dates/dayjs';
import {
  mergeData,
  readAnswers,
  transformArray,
  updateVisibility,
} from '@/feature/purchases/convertProspect/questions';
import type { DemographicField } from '@/feature/purchases/convertProspect/types';

/**
 * A state belongs to the country whose `countryID` equals its `countryId`. Oregon has "1", the
 * United States, so Ireland has no states here.
 */
const countries = [
  { country: 'Ireland', countryCode: 'IE', countryID: '3' },
  { country: 'United States', countryCode: 'US', countryID: '1' },
];
const provinces = [{ province: 'Oregon', provinceCode: 'OR', countryId: '1' }];
/**
 * Includes a `null` pattern, which must not replace the app's definition, a pattern that can't be
 * compiled, and a required question that the app doesn't know.
 */
const fields = mergeData([
  { fieldOptionCode: 'firstName', state: 'required', validation: null } as unknown as DemographicField,
  { fieldOptionCode: 'birthDate', state: 'show' },
  { fieldOptionCode: 'cellNumber', state: 'show' },
  { fieldOptionCode: 'city', state: 'show', validation: '[' },
  { fieldOptionCode: 'country', state: 'required', values: countries },
  { fieldOptionCode: 'state', state: 'required', values: provinces },
  { fieldOptionCode: 'lockerKeyDeposit', state: 'required' },
]);
/**
 * Answers all required questions, so each case below gets errors only from what it changes.
 */
const good = { firstName: 'Paul', country: 'US', state: 'OR' };
/**
 * Counts from today, so the birthday cases stay right whenever the tests run.
 */
const yearsAgo = (years: number) => dayjs().subtract(years, 'year');

// Each row has a name, the answers that differ from `good`, and the codes that must have an error.
test.each([
  ['accepts complete answers', {}, []],
  ['refuses a blank name', { firstName: '  ' }, ['firstName']],
  ['accepts a valid phone number', { cellNumber: '(206) 555-0142' }, []],
  ['refuses an incomplete phone number', { cellNumber: '555-01' }, ['cellNumber']],
  ['accepts a phone number of another country', { country: 'IE', cellNumber: '+353 1 234567' }, []],
  ['accepts any text if the club’s pattern is invalid', { city: 'Bend' }, []],
  ['accepts the 18th birthday', { birthDate: yearsAgo(18).format('YYYY-MM-DD') }, []],
  [
    'refuses the day before the 18th birthday',
    { birthDate: yearsAgo(18).add(1, 'day').format('YYYY-MM-DD') },
    ['birthDate'],
  ],
  ['refuses a missing state', { state: '' }, ['state']],
  ['refuses a state of another country', { state: 'ON' }, ['state']],
])('%s', (_, given, wrong) => {
  // Compares the full list of codes, so an unexpected extra error fails the test too.
  expect(Object.keys(readAnswers(fields, { ...good, ...given }).errors)).toEqual(wrong);
});

test('asks only questions that can be answered, and sends only their answers', () => {
  const codes = (country: string) =>
    updateVisibility(fields, { country }).map(({ fieldOptionCode }) => fieldOptionCode);
  // Seven fields went in. `lockerKeyDeposit` is missing because it has no definition, and the
  // others keep the club's order.
  expect(codes('US')).toEqual(['firstName', 'birthDate', 'cellNumber', 'city', 'country', 'state']);
  expect(codes('IE')).not.toContain('state');
  // Without a country, the states of all countries are offered, so the question stays.
  expect(codes('')).toContain('state');
  // The given answers still contain "OR" from `good`. It isn't sent, because only visible
  // questions are read.
  expect(readAnswers(fields, { ...good, country: 'IE' }).answers).not.toHaveProperty('state');
  expect(transformArray('state', { country: 'US' }, fields)).toEqual([{ label: 'Oregon', value: 'OR' }]);
  // If the club doesn't ask for the country, there is nothing to filter the states by, so "OR"
  // must be accepted.
  const withoutCountry = fields.filter(({ fieldOptionCode }) => fieldOptionCode !== 'country');
  expect(readAnswers(withoutCountry, { firstName: 'Paul', state: 'OR' })).toMatchObject({
    answers: { state: 'OR' },
    errors: {},
  });
});

test('accepts an option whose id is a number', () => {
  // `readAnswers` compares options with `===`. If the id stayed the number 7, the text "7" would
  // not count as offered, and the required answer would be missing.
  const promotions = [{ name: 'A friend', id: 7 }] as unknown as DemographicField['values'];
  const asked = mergeData([{ fieldOptionCode: 'promotion', state: 'required', values: promotions }]);
  const [{ value }] = transformArray('promotion', {}, asked);
  expect(readAnswers(asked, { promotion: value })).toEqual({ answers: { promotion: '7' }, errors: {} });
});
