import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { getWorkoutDef } from '@/feature/workoutDef/actions';
import { openWorkoutDef } from '@/feature/workoutTracker/actions';
import { dayEpics } from '@/feature/workoutTracker/epics/days';
import { exerciseEpics } from '@/feature/workoutTracker/epics/exercises';
import { leaveEpics } from '@/feature/workoutTracker/epics/leave';
import { exerciseImageEpic } from '@/feature/workoutTracker/epics/pictures';
import { saveEpics } from '@/feature/workoutTracker/epics/save';
import { showEpics } from '@/feature/workoutTracker/epics/show';
import { statsEpics } from '@/feature/workoutTracker/stats/epics';
import { FROM } from '@/feature/workoutTracker/types';
import { videoWorkoutEpics } from '@/feature/workoutVideo/epics';

export const openWorkoutDefEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openWorkoutDef),
    mergeMap(({ payload: { id, mode, planId, messageID, qlUsageInfo, userProgramID, from } }) => [
      getWorkoutDef({ id, planId }),
      navigateTo(RouteNames.WorkoutDef, {
        workoutId: id,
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
