import { isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import type { BestStats, BrokenRecordItem } from '@/common/workouts/personalBests';
import {
  MODES,
  SUMMARY_TYPES,
  type SummaryMode,
  type SummaryProps,
  type SummaryType,
} from '@/feature/progress/celebration/types';

const { FastestRun, FastestTime, HeaviestWeight, LongestRun, LongestTime, MaxReps } = SUMMARY_TYPES;

const typesOfStats: { [Stat in keyof BestStats | 'maxLoadTimeWeight']?: SummaryType } = {
  maxWeight: HeaviestWeight,
  maxLoad: HeaviestWeight,
  maxLoadWeight: HeaviestWeight,
  maxLoadTimeWeight: HeaviestWeight,
  oneRepMax: HeaviestWeight,
  threeRepMax: HeaviestWeight,
  fiveRepMax: HeaviestWeight,
  tenRepMax: HeaviestWeight,
  maxReps: MaxReps,
  maxTime: LongestTime,
  maxLoadTime: LongestTime,
  minTime: FastestTime,
  maxSpeed: FastestRun,
  maxDistance: LongestRun,
};

const typesOf = ({ exerciseID, stats = [] }: BrokenRecordItem) =>
  stats.flatMap(({ type }) => {
    // For rowing and swimming, the maximum speed is shown as a pace. So a pace counts as the maximum speed here.
    const stat = type === 'pace' && isRowingOrSwimming(exerciseID) ? 'maxSpeed' : type;
    return (stat && typesOfStats[stat]) ?? [];
  });

/** Returns the type of a workout's or cardio activity's summary. `undefined` if the client's total isn't known. */
export const getSummaryType = (
  brokenRecords: BrokenRecordItem[],
  total: number | undefined,
  milestone: SummaryProps['milestone'] | null,
  mode: SummaryMode,
): SummaryType | undefined => {
  if (total === undefined) return undefined;
  if (milestone && mode === MODES.Workout) return SUMMARY_TYPES.MilestoneWorkout;
  if (milestone && mode === MODES.Cardio) return SUMMARY_TYPES.MilestoneCardio;
  if (!brokenRecords.length) return SUMMARY_TYPES.CompletedWorkout;
  const types = brokenRecords.flatMap(typesOf);
  return types.length === 1 ? types[0] : SUMMARY_TYPES.PersonalBest;
};
