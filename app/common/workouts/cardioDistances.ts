import type { UnitsRecord } from '@/common/units/types';
import {
  isMetricDistance,
  kmToMeter,
  kmToMiles,
  METRIC_UNITS,
  meterToKM,
  milesToKM,
  shortText,
} from '@/common/units/units';
import { isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import type { TargetDetail } from '@/common/workouts/types';

/*
 * Distances are stored in the user's unit, kilometres or miles. For rowing and swimming they are shown and entered in whole
 * metres.
 */

type DistanceUnits = Pick<UnitsRecord, 'unitDistance'>;

/** Converts a stored distance for display. */
export const cardioStats = <Stats extends { exerciseID?: number; distance?: number }>(
  stats: Stats,
  { unitDistance }: DistanceUnits,
): Stats => {
  if (!stats.distance || !isRowingOrSwimming(stats.exerciseID)) return stats;
  const km = isMetricDistance(unitDistance) ? stats.distance : milesToKM(stats.distance);
  return { ...stats, distance: Math.round(kmToMeter(km)) };
};

/** Converts an entered distance for storage. */
export const convertDataForRequest = <Data extends { distance?: number | null }>(
  data: Data,
  { unitDistance }: DistanceUnits,
  exerciseID?: number,
): Data => {
  if (!data.distance || !isRowingOrSwimming(exerciseID)) return data;
  const km = meterToKM(data.distance);
  return { ...data, distance: isMetricDistance(unitDistance) ? km : kmToMiles(km) };
};

/** The unit in which an activity's distance is shown. */
export const formatUnitsByExercise = ({ unitDistance }: DistanceUnits, exerciseID?: number) => ({
  unitDistance: isRowingOrSwimming(exerciseID) ? METRIC_UNITS.unitBaseDistance : shortText(unitDistance),
});

/**
 * Prepares a target for editing: converts its distance to the user's current unit, which may have changed since the
 * target was set.
 */
export const targetToEdit = (target: TargetDetail, { unitDistance }: DistanceUnits, exerciseID: number) => {
  const { distance, distanceUnit = unitDistance } = target;
  if (!distance) return target;
  const convert = isMetricDistance(unitDistance) ? milesToKM : kmToMiles;
  const converted = distanceUnit === unitDistance ? distance : convert(distance);
  const shown = cardioStats({ distance: converted, exerciseID }, { unitDistance }).distance;
  return { ...target, distance: Math.round(shown * 100) / 100, distanceUnit: unitDistance };
};

declare module '@/core/store/state' {
  interface Services {
    Cardio: typeof import('@/common/workouts/cardioDistances');
  }
}
