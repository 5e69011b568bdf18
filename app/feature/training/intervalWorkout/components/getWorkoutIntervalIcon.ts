import { calendarIcons } from '@/common/workouts/cardioImages';
import { intervalImages } from '@/feature/training/intervalWorkout/images';
import { isRest } from '@/feature/training/intervalWorkout/run/runItems';
import type { RunItem } from '@/feature/training/intervalWorkout/types';

export type IntervalIcon = { iconName: 'rest' | 'cardio' | 'end'; icon: number };

/** Returns the icon of an item without a video, otherwise `undefined`. */
export const getWorkoutIntervalIcon = (item: RunItem): IntervalIcon | undefined => {
  if (!item.def) return { iconName: 'end', icon: intervalImages.end };
  if (isRest(item)) return { iconName: 'rest', icon: intervalImages.rest };
  const activity = calendarIcons[item.def.id];
  return activity === undefined ? undefined : { iconName: 'cardio', icon: activity };
};
