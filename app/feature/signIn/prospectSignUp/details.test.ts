/*
 * Checks the pure helpers for the details form and the address of a club, without rendering
 * anything.
 */
import { formatDisplaySourceOfAcquaintance, validateForm } from '@/feature/signIn/prospectSignUp/details';
import { prospectLocationUtils } from '@/feature/signIn/prospectSignUp/prospectLocationUtils';

/**
 * A valid form. Each case below overrides only the fields that it is about.
 */
const form = {
  firstName: 'Nora',
  lastName: 'Lake',
  email: 'nora@mail.example.com',
  phoneNumber: '2065550142',
  sourceOfAcquaintance: 'Web',
};

// The first case changes nothing and confirms that the base form is valid. Spaces alone don't
// count as a name, and a phone number with dashes or a leading "+1" is rejected although its
// digits are correct.
test.each([
  [{}, []],
  [{ firstName: '  ', lastName: '' }, ['firstName', 'lastName']],
  [{ email: 'nora@mail' }, ['email']],
  [{ phoneNumber: '206-555-0142' }, ['phoneNumber']],
  [{ phoneNumber: '+12065550142' }, ['phoneNumber']],
  [{ sourceOfAcquaintance: '' }, ['sourceOfAcquaintance']],
])('validateForm with %j rejects %j', (changes, fields) => {
  // Compares the names in order, which works because the result keeps the order of the fields in
  // `validateForm`.
  expect(Object.keys(validateForm({ ...form, ...changes }))).toEqual(fields);
});

test('a value that no campaign has counts as not selected', () => {
  const choices = [{ label: 'Web', value: 'Web' }];
  expect(['Web', ''].map((value) => formatDisplaySourceOfAcquaintance(choices, value))).toEqual([
    'Web',
    'Please select',
  ]);
});

// The parts are trimmed before they are joined, and a club without an address gives an empty
// string rather than separators.
test('an address skips missing and empty parts', () => {
  const club = { locationID: 1, externalApplicationID: 'HC-1', locationName: 'Harbour' };
  const address = { address1: ' 9 Beacon Road ', address2: '  ', city: 'Port Alder', zipCode: null, state: 'WA' };
  expect(prospectLocationUtils.buildAddress({ ...club, ...address })).toBe('9 Beacon Road, Port Alder, WA');
  expect(prospectLocationUtils.buildAddress(club)).toBe('');
});
