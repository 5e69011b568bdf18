import { map, mergeMap } from 'rxjs';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addBodyStats, deleteBodyStats, moveBodyStats, openBodyStats } from '@/feature/bodyStats/actions';
import { addToDays } from '@/feature/calendar/addToDays';
import { changeOnServer, moveOnServer } from '@/feature/calendar/serverChange';
import { CalendarItemType } from '@/feature/calendar/types';

export const open: Epic = (actions) =>
  actions.pipe(
    ofType(openBodyStats),
    map(({ payload: { id, date } }) =>
      navigateTo(RouteNames.BodyStatsInfo, {
        id,
        date,
        title: formatDate(date, TITLE_DATE_FORMAT),
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

export const move: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveBodyStats),
    mergeMap(({ payload: item }) => {
      const { bodyStatsService, User } = services;
      const { id, newDate, replace } = item;
      const userid = User.getClientContext(getState());
      const request = async () => {
        if (replace) await bodyStatsService.delete(userid, newDate);
        await bodyStatsService.set({ userid, id: Number(id), date: newDate });
      };
      return moveOnServer(item, request, services, strings.bodyStats.errorUnableToSave);
    }),
  );

export const deleteEpic: Epic = (actions, { getState }, { bodyStatsService, User }) =>
  actions.pipe(
    ofType(deleteBodyStats),
    mergeMap(({ payload: { id, date } }) =>
      changeOnServer(
        () => bodyStatsService.delete(User.getClientContext(getState()), date, Number(id)),
        strings.dialogs.errorDelete,
      ),
    ),
  );

export const addBodyStatsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addBodyStats),
    mergeMap(({ payload: { dates } }) => {
      const userID = services.User.id(getState());
      return addToDays(
        {
          dates,
          userID,
          isSame: ({ type }) => type === CalendarItemType.BodyStat,
          add: (date) => services.bodyStatsService.add$(userID, date),
          open: openBodyStats,
        },
        services,
      );
    }),
  );

export const bodyStatsRootEpic = combineEpics(addBodyStatsEpic, open, deleteEpic, move);
