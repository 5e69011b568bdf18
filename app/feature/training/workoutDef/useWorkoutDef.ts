import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateBack } from '@/common/navigation/actions';
import type { RouteParams } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { workoutBuilderEditWorkoutDef } from '@/feature/training/workoutBuilder/actions';
import {
  addDailyWorkout,
  addDailyWorkouts,
  deleteWorkoutDef,
  duplicateWorkoutDef,
  getWorkoutDef,
  openWorkoutVideo,
  quickStartDailyWorkout,
  renameWorkoutDef,
  scheduleDailyWorkouts,
  scheduledWorkoutsLoading,
} from '@/feature/training/workoutDef/actions';
import { isInProgress, selectWorkoutDef, selectWorkoutDefError } from '@/feature/training/workoutDef/selectors';
import { FROM } from '@/feature/training/workoutTracker/types';

/** Returns a workout template, and the functions to schedule, start or change it. */
export const useWorkoutDef = (params: RouteParams<'WorkoutDef'>) => {
  const { workoutId, from, messageID, qlUsageInfo, dates = [] } = params;
  const dispatch = useDispatch();
  const cached = useAppSelector((state) => selectWorkoutDef(state, workoutId));
  const error = useAppSelector(selectWorkoutDefError(workoutId));
  const isLoading = useAppSelector(
    (state) => isInProgress(state, workoutId) || state.workoutBuilder.workout.inProgress,
  );
  const userID = useAppSelector((state) => User.id(state));
  const workout = cached?.workoutData[0];
  const planId = cached?.planId ?? params.planId ?? null;

  return {
    workout,
    planId,
    error,
    isLoading,
    reload: () => dispatch(getWorkoutDef({ id: workoutId, planId })),
    edit: () =>
      dispatch(workoutBuilderEditWorkoutDef({ workoutId, trainingPlanID: planId, qlUsageInfo: { ...qlUsageInfo } })),
    rename: (name: string, onRefused: () => void) =>
      dispatch(renameWorkoutDef({ id: workoutId, planId, name, onRefused })),
    duplicate: (name: string, onRefused: () => void) =>
      planId !== null && dispatch(duplicateWorkoutDef({ id: workoutId, planId, name, onRefused })),
    remove: () => dispatch(deleteWorkoutDef(workoutId, planId)),
    schedule: (days: string[], seen: readonly string[]) => {
      dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_PREVIEW_SCHEDULE, { type: workout?.type ?? '', ...qlUsageInfo }));
      dispatch(scheduledWorkoutsLoading(workoutId, true));
      dispatch(scheduleDailyWorkouts({ workoutID: workoutId, dates: days, seen, userID, planId }));
    },
    /** Starts the workout. The tracker replaces this screen. */
    start: () => {
      if (messageID) dispatch(quickStartDailyWorkout({ messageID, workoutID: workoutId, closeForm: true }));
      else dispatch(addDailyWorkout(workoutId, getAPIFormattedDate(), true, from === FROM.FROM_PLAN));
    },
    addToDays: () => {
      if (!dates.length) return;
      dispatch(navigateBack());
      dispatch(addDailyWorkouts(workoutId, dates));
    },
    playVideo: () => dispatch(openWorkoutVideo(workoutId, true, messageID)),
  };
};
