import { createContext } from 'react';
import { WorkoutType } from '@/common/workouts/types';

type PreviewValues = {
  type: WorkoutType;
  userAge?: number;
  onOpenDetails: (exerciseID: number) => void;
  /** True if the workout has any results. */
  hasStats: boolean;
};

/** The values that all rows of a workout's preview share. */
export const WorkoutPreviewContext = createContext<PreviewValues>({
  type: WorkoutType.WorkoutRegular,
  onOpenDetails: () => undefined,
  hasStats: false,
});

/** True if a row belongs to a superset or a circuit. */
export const SuperSetContext = createContext(false);
