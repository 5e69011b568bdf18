import { createContext } from 'react';
import { WorkoutType } from '@/common/workouts/types';

type PreviewValues = {
  type: WorkoutType;
  userAge?: number;
  onOpenDetails: (exerciseID: number) => void;
  /** Has anything been written down in the workout? */
  hasStats: boolean;
};

/** What all rows of a workout's preview know of it. */
export const WorkoutPreviewContext = createContext<PreviewValues>({
  type: WorkoutType.WorkoutRegular,
  onOpenDetails: () => undefined,
  hasStats: false,
});

/** Does the row stand in a superset or a circuit? */
export const SuperSetContext = createContext(false);
