import { map, mergeMap } from 'rxjs';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addToDays } from '@/feature/calendar/addToDays';
import { changeOnServer, deleteOnServer, moveOnServer } from '@/feature/calendar/serverChange';
import { CalendarItemType } from '@/feature/calendar/types';
import { addCardio, changeStatus, deleteCardio, moveCardio, openCardio } from '@/feature/cardio/actions';

const { errorUnableToSave } = strings.cardio;

export const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openCardio),
    map(({ payload: { id, date } }) =>
      navigateTo(RouteNames.Cardio, {
        id,
        title: formatDate(date, TITLE_DATE_FORMAT),
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

export const moveEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveCardio),
    mergeMap(({ payload: { item } }) => {
      const { cardioService, User } = services;
      const move = () => cardioService.set$(User.id(getState()), { id: Number(item.id), date: item.newDate });
      return moveOnServer(item, move, services, errorUnableToSave);
    }),
  );

export const deleteEpic: Epic = (actions, { getState }, { cardioService, User }) =>
  actions.pipe(
    ofType(deleteCardio),
    mergeMap(({ payload: { id } }) =>
      deleteOnServer({ id, type: CalendarItemType.Cardio }, () =>
        cardioService.delete(User.id(getState()), Number(id)),
      ),
    ),
  );

export const changeStatusEpic: Epic = (actions, { getState }, { cardioService, User }) =>
  actions.pipe(
    ofType(changeStatus),
    mergeMap(({ payload: { id, data } }) =>
      changeOnServer(() => cardioService.set$(User.id(getState()), { id: Number(id), ...data }), errorUnableToSave),
    ),
  );

/** Marks the activity as done, and opens the form for what it has brought. */
const complete = (id: string, date: string) => [
  changeStatus(id, { status: 'tracked' }),
  navigateTo(RouteNames.CardioInputsData, {
    id,
    title: formatDate(date, TITLE_DATE_FORMAT),
    transition: { type: TRANSITION_TYPES.NONE },
  }),
];

export const addCardioEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addCardio),
    mergeMap(({ payload: { dates, exerciseId, targetDetail, markAsComplete } }) => {
      const userID = services.User.id(getState());
      const isDone = markAsComplete || (dates[0] ?? '') < getCurrentDate();
      return addToDays(
        {
          dates,
          userID,
          isSame: (item) =>
            item.type === CalendarItemType.Cardio &&
            item.status === 'scheduled' &&
            item.detail.exerciseID === exerciseId,
          add: (date) => services.cardioService.add$(userID, exerciseId, date, targetDetail),
          open: openCardio,
        },
        services,
      ).pipe(
        mergeMap((action) =>
          isDone && openCardio.match(action) ? complete(action.payload.id, action.payload.date) : [action],
        ),
      );
    }),
  );

export const cardioEpics = combineEpics(addCardioEpic, openEpic, moveEpic, deleteEpic, changeStatusEpic);
