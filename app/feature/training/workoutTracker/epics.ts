/*
 * Opens a workout definition by pairing its data load with a navigation, and merges that epic with
 * the tracker's other epic groups into one root epic. Both actions are emitted at once for each
 * openWorkoutDef, so the screen is opened without waiting for the load to finish.
 */
import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { inPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { getWorkoutDef } from '@/feature/training/workoutDef/actions';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { dayEpics } from '@/feature/training/workoutTracker/epics/days';
import { exerciseEpics } from '@/feature/training/workoutTracker/epics/exercises';
import { leaveEpics } from '@/feature/training/workoutTracker/epics/leave';
import { exerciseImageEpic } from '@/feature/training/workoutTracker/epics/pictures';
import { saveEpics } from '@/feature/training/workoutTracker/epics/save';
import { showEpics } from '@/feature/training/workoutTracker/epics/show';
import { statsEpics } from '@/feature/training/workoutTracker/stats/epics';
import { FROM } from '@/feature/training/workoutTracker/types';
import { videoWorkoutEpics } from '@/feature/training/workoutVideo/epics';

/**
 * The calendar dates are read from the store when the action is handled, and only if the workout
 * was opened from the plus menu. For any other origin the route gets dates as undefined.
 */
const openWorkoutDefEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openWorkoutDef),
    mergeMap(({ payload: { id, mode, planId, messageID, qlUsageInfo, userProgramID, from } }) => [
      inPlace(getWorkoutDef({ id, planId })),
      navigateTo(RouteNames.WorkoutDef, {
        workoutId: id,
        planId,
        dailyOrDef: 'workoutDef',
        mode,
        messageID,
        qlUsageInfo,
        userProgramID,
        from,
        dates: from === FROM.FROM_PLUS_MENU ? getState().menu.dates : undefined,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ]),
  );

/**
 * openWorkoutDefEpic is not exported, so this list is its only way out of the module.
 */
export const dailyWorkoutRootEpic = combineEpics(
  openWorkoutDefEpic,
  showEpics,
  saveEpics,
  leaveEpics,
  dayEpics,
  exerciseEpics,
  exerciseImageEpic,
  statsEpics,
  videoWorkoutEpics,
);
