import { type DailyWorkout, RECORD_TYPES } from '@/common/workouts/types';
import { getRunOrder } from '@/common/workouts/workoutTimes';
import type { RunItem } from '@/feature/training/intervalWorkout/types';

/**
 * Returns the cards that an interval workout shows one after the other: one for each time that the user does an exercise or a
 * rest, and a last one for the end.
 */
export const buildRunItems = ({ exercises = [] }: Pick<DailyWorkout, 'exercises'>): RunItem[] => {
  let startsAt = 0;
  const items = getRunOrder(exercises).flatMap(({ def }, index): RunItem[] => {
    if (!def.intervalTime) return [];
    const item = { key: `${def.id}_${index}`, startsAt, def };
    startsAt += def.intervalTime;
    return [item];
  });
  return [...items, { key: 'end', startsAt }];
};

export const isLastItem = (items: readonly RunItem[], index: number) => index === items.length - 1;
export const isRest = (item?: RunItem) => item?.def?.recordType === RECORD_TYPES.REST;

/** Returns the duration of the interval workout in seconds. */
export const getTotal = (items: readonly RunItem[]) => items[items.length - 1].startsAt;

/** Returns the item that is shown after the given number of seconds, and how much of its time is left. */
export const getPlace = (items: readonly RunItem[], seconds: number) => {
  const intervalProgress = Math.min(Math.max(seconds, 0), getTotal(items));
  const currentIndex = items.findLastIndex(({ startsAt }) => startsAt <= intervalProgress);
  const { startsAt, def } = items[currentIndex];
  return { currentIndex, elapsedTime: startsAt + (def?.intervalTime ?? 0) - intervalProgress, intervalProgress };
};

/** Returns the progress in percent, rounded down, so that it is 100 only at the end. */
export const getCompleted = (items: readonly RunItem[], seconds: number) =>
  Math.floor((seconds / (getTotal(items) || 1)) * 100);
