import type { UnitsRecord } from '@/common/units/types';
import type { Call } from './api';

type Unit = UnitsRecord[keyof UnitsRecord];

/** The size of each unit in the stored unit: kilograms, kilometres and centimetres. */
const KEPT: Record<Unit, number> = { kg: 1, lbs: 0.45359237, km: 1, miles: 1.609344, cm: 1, inches: 2.54 };

/** Returns the current user's units, from the header of the request. */
export const unitsOf = ({ headers }: Pick<Call, 'headers'>): UnitsRecord => ({
  unitWeight: 'lbs',
  unitDistance: 'miles',
  unitBodystats: 'inches',
  ...JSON.parse(String(headers.units ?? '{}')),
});
/** Converts a stored value to a unit. The result is exactly the value that was entered, also after several conversions. */
export const read = (value: number, unit: Unit) => Math.round((value / KEPT[unit]) * 100) / 100;
/**
 * Converts an entered value to the stored unit. The app sends back all values of a record, rounded to the user's units. So if
 * the value equals the rounded stored one, the stored one stays.
 */
export const keep = (value: number, unit: Unit, before?: unknown) =>
  typeof before === 'number' && read(before, unit) === value ? before : value * KEPT[unit];
