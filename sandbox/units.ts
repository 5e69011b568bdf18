import type { UnitsRecord } from '@/common/units/types';
import type { Call } from './api';

type Unit = UnitsRecord[keyof UnitsRecord];

/** The business keeps kilograms, kilometres and centimetres: how many of them go into each unit. */
const KEPT: Record<Unit, number> = { kg: 1, lbs: 0.45359237, km: 1, miles: 1.609344, cm: 1, inches: 2.54 };

/** In which units whoever asks reads and enters what is measured. */
export const unitsOf = ({ headers }: Pick<Call, 'headers'>): UnitsRecord => ({
  unitWeight: 'lbs',
  unitDistance: 'miles',
  unitBodystats: 'inches',
  ...JSON.parse(String(headers.units ?? '{}')),
});
/** What is kept, as it reads in a unit: just as it was entered, also after many times there and back. */
export const read = (value: number, unit: Unit) => Math.round((value / KEPT[unit]) * 100) / 100;
/**
 * What was entered in a unit, as it is kept. Whoever saves a record sends back all of it, rounded to their own units: what
 * still reads as it did before wasn't changed, and stays.
 */
export const keep = (value: number, unit: Unit, before?: unknown) =>
  typeof before === 'number' && read(before, unit) === value ? before : value * KEPT[unit];
