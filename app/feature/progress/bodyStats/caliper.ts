import { type CaliperFold, CaliperSite, type CaliperTexts } from '@/feature/progress/bodyStats/types';

type Folds = Partial<Record<CaliperFold, string | number>>;

export const sevenSites: CaliperFold[] = [
  'caliperChest',
  'caliperTriceps',
  'caliperSubscapular',
  'caliperAxilla',
  'caliperSuprailiac',
  'caliperAbdomen',
  'caliperThigh',
];
const threeSitesMale: CaliperFold[] = ['caliperChest', 'caliperAbdomen', 'caliperThigh'];
const threeSites: CaliperFold[] = ['caliperTriceps', 'caliperSuprailiac', 'caliperThigh'];

/** Returns the skin folds to measure, in the order of measuring. */
export const foldsOf = (mode: CaliperSite, sex?: string) => {
  if (mode === CaliperSite.Seven) return sevenSites;
  return sex === 'male' ? threeSitesMale : threeSites;
};

/** Picks the measures that were taken with a caliper. */
export const pickCaliper = (texts: CaliperTexts): CaliperTexts => ({
  ...(Object.fromEntries(sevenSites.map((fold) => [fold, texts[fold]])) as Record<CaliperFold, string>),
  caliperMode: texts.caliperMode,
});

/** Coefficients of the body density equations of Jackson and Pollock: constant, sum of the folds, its square, and age. */
const coefficients = {
  [CaliperSite.Seven]: {
    male: [1.112, 0.00043499, 0.00000055, 0.00028826],
    other: [1.097, 0.00046971, 0.00000056, 0.00012828],
  },
  [CaliperSite.Three]: {
    male: [1.10938, 0.0008267, 0.0000016, 0.0002574],
    other: [1.0994921, 0.0009929, 0.0000023, 0.0001392],
  },
} as const;

/** Calculates the body fat in percent with the equation of Siri, with two decimals. */
const calculate = (mode: CaliperSite, sex: string | undefined, age: number, folds: Folds) => {
  const [constant, bySum, bySquare, byAge] = coefficients[mode][sex === 'male' ? 'male' : 'other'];
  const sum = foldsOf(mode, sex).reduce((total, fold) => total + Number(folds[fold] ?? 0), 0);
  const density = constant - bySum * sum + bySquare * sum ** 2 - byAge * age;
  return (495 / density - 450).toFixed(2);
};

export const calculateBF3Site = (sex: string | undefined, age: number, folds: Folds) =>
  calculate(CaliperSite.Three, sex, age, folds);
export const calculateBF7Site = (sex: string | undefined, age: number, folds: Folds) =>
  calculate(CaliperSite.Seven, sex, age, folds);

type Outcome = { caliperBF: string } | { problem: 'missingAge' | 'missingFolds' | 'outOfRange' };

/**
 * Calculates the body fat from the folds, or returns the reason why it can't. If all folds are empty, the body fat is cleared.
 */
export const workOutBodyFat = (texts: CaliperTexts, sex?: string, age?: number): Outcome => {
  if (age === undefined) return { problem: 'missingAge' };
  const folds = foldsOf(texts.caliperMode, sex).map((fold) => texts[fold]);
  if (folds.every((fold) => fold === '')) return { caliperBF: '' };
  if (!folds.every((fold) => Number(fold) > 0)) return { problem: 'missingFolds' };
  const caliperBF = calculate(texts.caliperMode, sex, age, texts);
  return Number(caliperBF) >= 0 && Number(caliperBF) <= 100 ? { caliperBF } : { problem: 'outOfRange' };
};
