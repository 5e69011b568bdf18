import { type DateValue, getFormattedDate } from '@/common/dates/dateHelpers';
import { daysBetween } from '@/common/dates/timeHelpers';
import {
  type DailyWorkout,
  type TrackerMode,
  trackerMode,
  WORKOUT_MODE,
  type WorkoutMode,
  WorkoutType,
  workoutStatus,
} from '@/common/workouts/types';

type WithStatus = Partial<Pick<DailyWorkout, 'status'>>;

export const currentWorkoutMode = ({ status }: WithStatus, mode: TrackerMode): WorkoutMode => {
  if (!status) return WORKOUT_MODE.SCHEDULED;
  if (status !== workoutStatus.scheduled) return WORKOUT_MODE.COMPLETE;
  return mode === trackerMode.TRACKER_MODE_EDIT ? WORKOUT_MODE.TRACKING : WORKOUT_MODE.SCHEDULED;
};

/** True if the workout can be reset to scheduled. Only completed workouts can. */
export const canRevertToScheduled = (workout: WithStatus) =>
  currentWorkoutMode(workout, trackerMode.TRACKER_MODE_PREVIEW) === WORKOUT_MODE.COMPLETE;

/** True if the workout was made from a definition (a workout template). The definition can be changed together with the workout. */
export const hasDefinition = ({ workoutID }: Pick<DailyWorkout, 'workoutID'>) => workoutID > 0;

const dayNames = new Map([
  [-1, 'Yesterday'],
  [0, 'Today'],
  [1, 'Tomorrow'],
]);

/** The title of the screen of a day's workout. */
export const getWorkoutTitle = (date?: DateValue) => {
  if (!date) return 'Workout';
  return dayNames.get(daysBetween(new Date(), date)) ?? getFormattedDate(date, 'D MMM YYYY');
};

type Worked = Pick<DailyWorkout, 'startTime' | 'endTime' | 'workDuration'>;

/** Marks a workout as completed. `intervalProgress` is how far an interval workout ran; it is ignored for other types. */
export const markAsComplete = <Value>(
  workout: DailyWorkout<Value>,
  intervalProgress?: number,
  { startTime, endTime, workDuration }: Worked = workout,
): DailyWorkout<Value> => ({
  ...workout,
  markAsComplete: true,
  startTime,
  endTime,
  workDuration,
  ...(workout.type === WorkoutType.WorkoutInterval && { intervalProgress }),
});
