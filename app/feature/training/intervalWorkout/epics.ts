import { from, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { workoutStatus } from '@/common/workouts/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { finishIntervalWorkout } from '@/feature/training/intervalWorkout/actions';
import { saveDailyWorkoutWithRpe, startEdit } from '@/feature/training/workoutTracker/actions';
import { goBackToTracker } from '@/feature/training/workoutTracker/returnToTracker';
import { trackerRouteKey } from '@/feature/training/workoutTracker/routeKeys';

/**
 * Opens the workout in the tracker with the recorded times, even if the user doesn't want to enter results. If the save
 * fails, they can save the workout again there.
 */
const finish: Epic = (actions, _store, { NavigationService }) =>
  actions.pipe(
    ofType(finishIntervalWorkout),
    mergeMap(({ payload: { id, workout, then } }) => {
      const { startTime, endTime, workDuration, intervalProgress, type } = workout;
      const save = saveDailyWorkoutWithRpe({
        data: { dailyWorkouts: [workout] },
        status: workoutStatus.tracked,
        startTime,
        endTime,
        duration: workDuration,
        intervalProgress,
        workoutType: type,
      });
      const back = goBackToTracker(NavigationService, id);
      return from([
        startEdit(id, [workout]),
        ...(back.length ? back : [navigateTo(RouteNames.WorkoutTracker, { workoutId: id }, trackerRouteKey(id))]),
        ...(then === 'justComplete' ? [save] : []),
      ]);
    }),
  );

export const intervalWorkoutEpics = combineEpics(finish);
