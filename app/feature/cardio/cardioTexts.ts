import { formatTime } from '@/common/dates/timeHelpers';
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
import { strings } from '@/core/strings/strings';
import { type CardioTarget, CardioTargetType, CardioTypes } from '@/feature/cardio/types';

const titles = strings.cardioActivityTitleNames;
type DistanceUnits = Pick<UnitsRecord, 'unitDistance'>;

export const isRowingOrSwimming = (exerciseID?: number) =>
  exerciseID === CardioTypes.rowing || exerciseID === CardioTypes.swimming;

/** Rowers and swimmers reckon in whole metres. The server keeps all distances in the user's unit. */
export const cardioStats = <Stats extends { exerciseID?: number; distance?: number }>(
  stats: Stats,
  { unitDistance }: DistanceUnits,
): Stats => {
  if (!stats.distance || !isRowingOrSwimming(stats.exerciseID)) return stats;
  const km = isMetricDistance(unitDistance) ? stats.distance : milesToKM(stats.distance);
  return { ...stats, distance: Math.round(kmToMeter(km)) };
};

/** The way back: metres as entered, in the unit that the server keeps. */
export const convertDataForRequest = <Data extends { distance?: number }>(
  data: Data,
  { unitDistance }: DistanceUnits,
  exerciseID: number,
): Data => {
  if (!data.distance || !isRowingOrSwimming(exerciseID)) return data;
  const km = meterToKM(data.distance);
  return { ...data, distance: isMetricDistance(unitDistance) ? km : kmToMiles(km) };
};

/** The unit that an activity's distance is shown in. */
export const formatUnitsByExercise = ({ unitDistance }: DistanceUnits, exerciseID?: number) => ({
  unitDistance: isRowingOrSwimming(exerciseID) ? METRIC_UNITS.unitBaseDistance : shortText(unitDistance),
});

const round = (value: number) => Math.round(value * 100) / 100;

export const buildDistance = ({ distance }: { distance?: number }, units: { unitDistance: string }) =>
  distance ? { value: `${round(distance)} ${units.unitDistance}` } : undefined;
export const buildTime = ({ time }: { time?: number }) => (time ? { value: formatTime(time) } : undefined);

type Target = { stats: CardioTarget; unitDistance: UnitsRecord['unitDistance']; exerciseID?: number };

/** What an activity is to reach, in words: "Running for 5 km". Empty when there is nothing to reach. */
export const getTargetDetailData = ({ stats, unitDistance, exerciseID }: Target) => {
  const { type, distance, time, text } = cardioStats({ ...stats, exerciseID }, { unitDistance });
  const activity = titles[exerciseID ?? CardioTypes.general] ?? titles[CardioTypes.general];
  if (type === CardioTargetType.TEXT_TYPE) return { title: text ?? '' };
  if (type === CardioTargetType.TIME_TYPE) return { title: `${activity} for ${formatTime(time)}`, targetTime: time };
  if (type !== CardioTargetType.DISTANCE_TYPE) return { title: '' };
  const unit = formatUnitsByExercise({ unitDistance }, exerciseID).unitDistance;
  const isOneMile = distance === 1 && unit === shortText('miles');
  return { title: `${activity} for ${distance} ${isOneMile ? 'mile' : unit}` };
};
