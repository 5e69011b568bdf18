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
 * Distances are kept in the user's unit, kilometres or miles. Those who row or swim read and enter them in whole metres.
 */

type DistanceUnits = Pick<UnitsRecord, 'unitDistance'>;

/** Turns a distance into the one that is shown. */
export const cardioStats = <Stats extends { exerciseID?: number; distance?: number }>(
  stats: Stats,
  { unitDistance }: DistanceUnits,
): Stats => {
  if (!stats.distance || !isRowingOrSwimming(stats.exerciseID)) return stats;
  const km = isMetricDistance(unitDistance) ? stats.distance : milesToKM(stats.distance);
  return { ...stats, distance: Math.round(kmToMeter(km)) };
};

/** The way back: what was entered, as it is kept. */
export const convertDataForRequest = <Data extends { distance?: number | null }>(
  data: Data,
  { unitDistance }: DistanceUnits,
  exerciseID?: number,
): Data => {
  if (!data.distance || !isRowingOrSwimming(exerciseID)) return data;
  const km = meterToKM(data.distance);
  return { ...data, distance: isMetricDistance(unitDistance) ? km : kmToMiles(km) };
};

/** The unit that an activity's distance is shown in. */
export const formatUnitsByExercise = ({ unitDistance }: DistanceUnits, exerciseID?: number) => ({
  unitDistance: isRowingOrSwimming(exerciseID) ? METRIC_UNITS.unitBaseDistance : shortText(unitDistance),
});

/** A target that is to be changed: in the units that the user has now, whatever they were when it was set. */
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
