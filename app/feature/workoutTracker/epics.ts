import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { changeOnServer, deleteOnServer, moveOnServer } from '@/feature/calendar/serverChange';
import { ANY_WORKOUT } from '@/feature/calendar/types';
import { getWorkoutDef } from '@/feature/workoutDef/actions';
import {
  deleteDailyWorkoutCalendar,
  MOVE_DAILY_WORKOUT,
  type moveDailyWorkout,
  openDailyWorkout,
  openWorkoutDef,
  setStatusDailyWorkout,
} from '@/feature/workoutTracker/actions';
import { FROM } from '@/feature/workoutTracker/types';

const { errorSave } = strings.dialogs;

export const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openDailyWorkout),
    map(({ payload: { id } }) =>
      navigateTo(
        RouteNames.WorkoutTracker,
        { workoutId: id, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } },
        `${id}_workoutTracker`,
      ),
    ),
  );

export const moveEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType<ReturnType<typeof moveDailyWorkout>>(MOVE_DAILY_WORKOUT),
    mergeMap(({ kind, ...item }) => {
      const { dailyWorkoutService, User } = services;
      const move = () => dailyWorkoutService.moveToDate$(Number(item.id), User.id(getState()), item.newDate);
      return moveOnServer({ ...item, type: kind }, move, services);
    }),
  );

export const deleteFromCalendarEpic: Epic = (actions, { getState }, { dailyWorkoutService, User }) =>
  actions.pipe(
    ofType(deleteDailyWorkoutCalendar),
    mergeMap(({ payload: { id } }) =>
      deleteOnServer({ id, type: ANY_WORKOUT }, () => dailyWorkoutService.delete$([Number(id)], User.id(getState()))),
    ),
  );

export const setStatusEpic: Epic = (actions, { getState }, { dailyWorkoutService, User }) =>
  actions.pipe(
    ofType(setStatusDailyWorkout),
    mergeMap(({ payload: { id, status } }) =>
      changeOnServer(() => dailyWorkoutService.setStatus$(Number(id), User.id(getState()), status), errorSave),
    ),
  );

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
  openEpic,
  moveEpic,
  deleteFromCalendarEpic,
  setStatusEpic,
);
