import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { changeOnServer } from '@/feature/calendar/serverChange';
import { completeHabit, deleteDailyHabitItem, openPreviewHabit } from '@/feature/habits/actions';

export const openPreviewHabitEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openPreviewHabit),
    map(({ payload: { id, date } }) =>
      navigateTo(RouteNames.PreviewHabit, { id, date, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

export const deleteDailyHabitItemEpic: Epic = (actions, { getState }, { habitsService, User }) =>
  actions.pipe(
    ofType(deleteDailyHabitItem),
    mergeMap(({ payload }) => {
      const dailyItemID = Number(payload.dailyItemID);
      const userID = User.getClientContext(getState());
      return changeOnServer(() => habitsService.deleteDailyItem$(dailyItemID, userID), strings.dialogs.errorDelete);
    }),
  );

export const completeHabitEpic: Epic = (actions, { getState }, { habitsService, User }) =>
  actions.pipe(
    ofType(completeHabit),
    mergeMap(({ payload }) => {
      const item = { userID: User.getClientContext(getState()), dailyItemID: Number(payload.dailyItemID) };
      return changeOnServer(
        () => habitsService.setDailyItem$({ ...item, status: 'tracked' }),
        strings.dialogs.errorSave,
      );
    }),
  );

export const habitsEpic = combineEpics(openPreviewHabitEpic, deleteDailyHabitItemEpic, completeHabitEpic);
