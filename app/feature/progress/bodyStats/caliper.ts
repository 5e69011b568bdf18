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

/** Which folds are measured, in the order in which they are. */
export const foldsOf = (mode: CaliperSite, sex?: string) => {
  if (mode === CaliperSite.Seven) return sevenSites;
  return sex === 'male' ? threeSitesMale : threeSites;
};

/** What of a day's measures a caliper has measured. */
export const pickCaliper = (texts: CaliperTexts): CaliperTexts => ({
  ...(Object.fromEntries(sevenSites.map((fold) => [fold, texts[fold]])) as Record<CaliperFold, string>),
  caliperMode: texts.caliperMode,
});

/** Of the body density equations of Jackson and Pollock: constant, sum of the folds, its square, and age. */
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

/** The body's fat in percent, by the equation of Siri, with two decimals. */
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

/** What the folds tell, if there is enough to go by. Without any fold the body fat is taken away. */
export const workOutBodyFat = (texts: CaliperTexts, sex?: string, age?: number): Outcome => {
  if (age === undefined) return { problem: 'missingAge' };
  const folds = foldsOf(texts.caliperMode, sex).map((fold) => texts[fold]);
  if (folds.every((fold) => fold === '')) return { caliperBF: '' };
  if (!folds.every((fold) => Number(fold) > 0)) return { problem: 'missingFolds' };
  const caliperBF = calculate(texts.caliperMode, sex, age, texts);
  return Number(caliperBF) >= 0 && Number(caliperBF) <= 100 ? { caliperBF } : { problem: 'outOfRange' };
};
