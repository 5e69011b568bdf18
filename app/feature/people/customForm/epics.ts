import { map, mergeMap } from 'rxjs';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  deleteDailyCustomForm,
  moveCustomFormDailyItem,
  openDailyCustomForm,
} from '@/feature/people/customForm/actions';
import { deleteOnServer, moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

export const openDailyCustomFormEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openDailyCustomForm),
    map(({ payload: { id, date } }) =>
      navigateTo(RouteNames.DailyCustomForm, {
        id,
        date,
        title: formatDate(date, TITLE_DATE_FORMAT),
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

export const deleteDailyCustomFormEpic: Epic = (actions, { getState }, { customFormService, User }) =>
  actions.pipe(
    ofType(deleteDailyCustomForm),
    mergeMap(({ payload: { dailyCustomFormId } }) =>
      deleteOnServer({ id: dailyCustomFormId, type: CalendarItemType.CustomForm }, () =>
        customFormService.deleteDailyCustomForm$(User.id(getState()), Number(dailyCustomFormId)),
      ),
    ),
  );

export const moveCustomFormDailyItemEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveCustomFormDailyItem),
    mergeMap(({ payload: item }) => {
      const { customFormService, User } = services;
      const move = () => customFormService.setDailyCustomForm$(User.id(getState()), Number(item.id), item.newDate);
      return moveOnServer(item, move, services);
    }),
  );

export const customFormEpics = combineEpics(
  openDailyCustomFormEpic,
  deleteDailyCustomFormEpic,
  moveCustomFormDailyItemEpic,
);
