import { calculateBF3Site, calculateBF7Site, workOutBodyFat } from '@/feature/progress/bodyStats/caliper';
import { caliperDefault, isValid, toMeasures, toTexts } from '@/feature/progress/bodyStats/measures';
import type { MeasureTexts } from '@/feature/progress/bodyStats/types';

const three = { caliperChest: '10', caliperAbdomen: '20', caliperTriceps: 10, caliperSuprailiac: 20, caliperThigh: 15 };
const seven = { ...three, caliperSubscapular: 12, caliperAxilla: 13 };

test.each([
  [calculateBF3Site, 'male', 30, three, '13.61'],
  [calculateBF3Site, 'female', 30, three, '19.06'],
  [calculateBF3Site, undefined, 30, three, '19.06'],
  [calculateBF7Site, 'male', 40, seven, '15.90'],
  [calculateBF7Site, 'other', 40, seven, '21.21'],
])('%p of a %s aged %d', (calculate, sex, age, folds, expected) => {
  expect(calculate(sex, age, folds)).toBe(expected);
});

test('body fat is calculated only if the age and all folds are known', () => {
  const folds = { ...caliperDefault, caliperTriceps: '10', caliperSuprailiac: '20', caliperThigh: '15' };
  expect(workOutBodyFat(folds, 'female', 30)).toEqual({ caliperBF: '19.06' });
  expect(workOutBodyFat(folds, 'female')).toEqual({ problem: 'missingAge' });
  expect(workOutBodyFat(folds, 'male', 30)).toEqual({ problem: 'missingFolds' });
  expect(workOutBodyFat({ ...folds, caliperThigh: '.' }, 'female', 30)).toEqual({ problem: 'missingFolds' });
  expect(workOutBodyFat({ ...folds, caliperThigh: '900' }, 'female', 30)).toEqual({ problem: 'outOfRange' });
  expect(workOutBodyFat(caliperDefault, 'female', 30)).toEqual({ caliperBF: '' });
});

test.each<[keyof MeasureTexts, string, string, boolean]>([
  ['bodyWeight', '', 'kg', true],
  ['bodyWeight', '0', 'kg', false],
  ['bodyWeight', '.', 'kg', false],
  ['bodyWeight', '450', 'kg', true],
  ['bodyWeight', '451', 'kg', false],
  ['bodyWeight', '999', 'lbs', true],
  ['bodyWeight', '1000', 'lbs', false],
  ['bodyFatPercent', '0', 'kg', true],
  ['bodyFatPercent', '100.1', 'kg', false],
  ['neck', '999.9', 'kg', true],
  ['neck', '1000', 'kg', false],
])('%s accepts "%s" with the unit %s: %s', (name, text, unitWeight, expected) => {
  expect(isValid(name, text, unitWeight)).toBe(expected);
});

test('a save sends only changed measures, emptied ones as null, and all of the caliper’s together', () => {
  const texts = toTexts({ bodyWeight: 80.5, neck: 40, fatMass: 20, restingHeartRate: 60, caliperMode: '7' });
  expect(toMeasures({ ...texts, neck: '', chest: '90' }, { neck: '', chest: '90' })).toEqual({ neck: null, chest: 90 });
  const sent = toMeasures({ ...texts, caliperThigh: '12' }, { caliperThigh: '12' });
  expect(sent).toMatchObject({ caliperMode: '7', caliperThigh: 12, caliperBF: null });
  expect(sent).not.toHaveProperty('bodyWeight');
});
