import { lruMemoize } from 'reselect';
import type { UnitsRecord } from '@/common/units/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

export const METRIC_UNITS = {
  unitWeight: 'kg',
  unitDistance: 'km',
  unitBodystats: 'cm',
  /** The unit of distances in rowing and swimming. */
  unitBaseDistance: 'm',
} as const;
export const IMPERIAL_UNITS = {
  unitWeight: 'lbs',
  unitDistance: 'miles',
  unitBodystats: 'inches',
  unitHeight: 'feet',
} as const;
export const DEFAULT_UNITS: UnitsRecord = { unitWeight: 'lbs', unitDistance: 'miles', unitBodystats: 'inches' };

/** The unit of skinfolds, which are measured with a caliper. */
export const unitCaliper = 'mm';
export const HEALTH_DATA_UNIT = {
  step: 'steps',
  restingHeartRate: 'bpm',
  bloodPressure: 'mmHg',
  calorieOut: 'cal',
  sleep: 'hours',
} as const;

const toRecord = lruMemoize(
  (
    unitWeight = DEFAULT_UNITS.unitWeight,
    unitDistance = DEFAULT_UNITS.unitDistance,
    unitBodystats = DEFAULT_UNITS.unitBodystats,
  ): UnitsRecord => ({ unitWeight, unitDistance, unitBodystats }),
);
/** The current user's units, also while a trainer works in a client's account. */
export const units = (state?: RootState) => {
  if (!state) return DEFAULT_UNITS;
  const { unitWeight, unitDistance, unitBodystat } = User.settings(state, true);
  return toRecord(unitWeight, unitDistance, unitBodystat);
};

const SHORT: Record<string, string> = { miles: 'mi', inches: 'in', feet: 'ft' };
export const shortText = (unit: string) => SHORT[unit] ?? unit;
const toShort = lruMemoize((record: UnitsRecord) => ({
  unitWeight: shortText(record.unitWeight),
  unitDistance: shortText(record.unitDistance),
  unitBodystats: shortText(record.unitBodystats),
  unitPressure: HEALTH_DATA_UNIT.bloodPressure,
}));
export const unitsShort = (state: RootState) => toShort(units(state));

export const isMetricDistance = (unit?: string) => unit === METRIC_UNITS.unitDistance;

const KM_PER_MILE = 1.609344;
export const kmToMeter = (km: number) => km * 1000;
export const meterToKM = (meters: number) => meters / 1000;
export const kmToMiles = (km: number) => km / KM_PER_MILE;
export const milesToKM = (miles: number) => miles * KM_PER_MILE;
export const healthKitKmToMiles = kmToMiles;
export const lbsToKg = (lbs: number) => lbs * 0.45359237;
export const inchesToCm = (inches: number) => inches * 2.54;
export const cmToInches = (cm: number) => cm / 2.54;
/** Converts a height to `unit` from the other of the two units, and rounds it to one decimal. */
export const convertHeight = (height: number | string, unit: UnitsRecord['unitBodystats']) => {
  const convert = unit === METRIC_UNITS.unitBodystats ? inchesToCm : cmToInches;
  return Math.round(convert(Number(height)) * 10) / 10;
};
/** Rounds before splitting, so that the result is never 5 feet and 12 inches. */
export const inchesToFoot = (inches: number) => {
  const whole = Math.round(inches);
  return { foot: Math.floor(whole / 12), inches: whole % 12 };
};

export const roundNutritionNum = (value: number) => Math.round(value);
export const repsUnit = (reps: number) => (reps === 1 ? 'rep' : 'reps');

declare module '@/core/store/state' {
  interface Services {
    Units: typeof import('@/common/units/units');
  }
}
