import * as validators from '@/ui/inputs/inputValidators';

type Check = (text: any) => boolean;

it.each<[string, Check, unknown[], unknown[]]>([
  ['isNotEmpty', validators.isNotEmpty, ['a', ' a '], ['   ', '', undefined]],
  ['lessThan', validators.lessThan(1000), ['999.99', '', undefined, '12kg'], ['1000', 'kg', ' ']],
  ['moreThan', validators.moreThan(5), ['5.1', ''], ['5', 'kg']],
  ['max', validators.max(5), ['5', ''], ['5.1', 'kg']],
  ['min', validators.min(5), ['5', ''], ['4.9', 'kg']],
  ['isNotZero', validators.isNotZero, ['-1', '', '   '], ['0.0', 'kg']],
  ['isNumber', validators.isNumber, ['1e3', '-.5', ''], ['Infinity', 'kg']],
  ['maxLength', validators.maxLength(3), ['abc', ''], ['abcd']],
  ['isServerTimeLimitValid', validators.isServerTimeLimitValid, [899_999], [900_000]],
  [
    'isXOLPhoneNumber',
    validators.isXOLPhoneNumber,
    ['5551234567', '555-123-4567', '555.123.4567', '555 123 4567', '(555) 123-4567', '(555123-4567', ''],
    ['1234567', '1-555-123-4567', '555--123-4567', '5551234567 '],
  ],
  ['isXOLPhoneExtension', validators.isXOLPhoneExtension, ['', '1234'], ['12345', '12a']],
  ['isWeightValid', validators.isWeightValid, ['72', '72.5', '.5', '72.', ''], ['7.2.5', '72,5', '-72']],
  [
    'isEmail',
    validators.isEmail,
    ['mia@example.com', "o'neil+gym@mail.example.co.uk", `${'a'.repeat(64)}@example.com`],
    [
      '',
      undefined,
      'mia',
      'mia@example',
      'mia@example.c',
      'mia@@example.com',
      'mia..shore@example.com',
      'mia@-example.com',
      'mia shore@example.com',
      `${'a'.repeat(65)}@example.com`,
      `mia@${'a'.repeat(64)}.com`,
      `mia@${'a.'.repeat(125)}com`,
    ],
  ],
])('%s accepts valid texts and rejects invalid ones', (_name, isValid, good, bad) => {
  expect(good.filter((text) => !isValid(text))).toEqual([]);
  expect(bad.filter(isValid)).toEqual([]);
});

it('writes a number with two decimals', () => {
  expect(['3', '2.345kg', 'kg'].map(validators.convertToFixed)).toEqual(['3.00', '2.35', 'NaN']);
});
