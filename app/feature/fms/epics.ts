import { map, mergeMap } from 'rxjs';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addToDays } from '@/feature/calendar/addToDays';
import { changeOnServer, moveOnServer } from '@/feature/calendar/serverChange';
import { CalendarItemType } from '@/feature/calendar/types';
import { addFMS, deleteFMS, moveFMS, openFMS } from '@/feature/fms/actions';

export const open: Epic = (actions) =>
  actions.pipe(
    ofType(openFMS),
    map(({ payload: { id, date } }) =>
      navigateTo(RouteNames.FMS, {
        id,
        title: formatDate(date, TITLE_DATE_FORMAT),
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

export const move: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(moveFMS),
    mergeMap(({ payload: item }) => {
      const { fmsService } = services;
      const request = async () => {
        if (item.replace) await fmsService.delete(item.replace);
        await fmsService.set({ id: Number(item.id), date: item.newDate });
      };
      return moveOnServer(item, request, services, strings.fms.errorUnableToSave);
    }),
  );

export const deleteFms: Epic = (actions, _store, { fmsService }) =>
  actions.pipe(
    ofType(deleteFMS),
    mergeMap(({ payload: { id } }) => changeOnServer(() => fmsService.delete(Number(id)), strings.dialogs.errorDelete)),
  );

export const addFMSEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addFMS),
    mergeMap(({ payload: { dates } }) => {
      const userID = services.User.id(getState());
      return addToDays(
        {
          dates,
          userID,
          isSame: ({ type }) => type === CalendarItemType.Fms,
          add: (date) => services.fmsService.add$(userID, date),
          open: openFMS,
        },
        services,
      );
    }),
  );

export const fmsRootEpic = combineEpics(addFMSEpic, move, open, deleteFms);
