import { catchError, concat, defer, mergeMap, of } from 'rxjs';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { refreshCalendar, removeCalendarItem } from '@/feature/schedule/calendar/actions';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import { deleteOnServer, moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import {
  addCardioEntry,
  deleteCardio,
  deleteCardioEntry,
  moveCardio,
  removeRecords,
  updateCardio,
  updateTargetDetail,
} from '@/feature/training/cardio/actions';
import { closeScreens } from '@/feature/training/cardio/epics/closeScreens';
import { offline, showProgress } from '@/feature/training/cardio/epics/progress';

const { errorUnableToSave } = strings.cardio;

export const moveEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveCardio),
    mergeMap(({ payload: { item } }) => {
      const { cardioService, User } = services;
      const id = Number(item.id);
      const state = getState();
      const userID = User.getClientContext(state);
      const known = seenOf(state, item, state.cardio.cardioById[id]);
      const move = () =>
        cardioService.set$(userID, { seen: { date: item.date }, edited: { id, date: item.newDate }, known });
      const follow = () => {
        const held = getState().cardio.cardioById[id];
        return held ? [addCardioEntry({ ...held, date: item.newDate }), inPlace(updateCardio(id, userID))] : [];
      };
      return moveOnServer(item, move, { userID, message: errorUnableToSave, follow }, services);
    }),
  );

/**
 * Deletes an activity. It disappears from the screens and the calendar at once. If the deletion fails, the calendar shows it
 * again.
 */
export const deleteEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteCardio),
    mergeMap(({ payload }) => {
      const id = Number(payload.id);
      const item = { id, type: CalendarItemType.Cardio };
      const userID = services.User.getClientContext(getState());
      const request = () => services.cardioService.delete$(userID, id, payload.seen);
      return of(item).pipe(
        checkConnectionBefore(
          () =>
            concat(
              defer(() => [removeCalendarItem(id, item.type), ...closeScreens(id, services)]),
              deleteOnServer(item, request, () => [deleteCardioEntry(id)]).pipe(showProgress(id)),
            ),
          offline.change,
        ),
      );
    }),
  );

export const updateTargetDetailEpic: Epic = (actions, { getState }, { cardioService, User }) =>
  actions.pipe(
    ofType(updateTargetDetail),
    mergeMap(({ payload: { id, data: targetDetail } }) => {
      const state = getState();
      const userID = User.getClientContext(state);
      const seen = state.cardio.cardioById[Number(id)];
      const save = () =>
        cardioService.set$(userID, { seen, edited: { id: Number(id), targetDetail } }).pipe(
          mergeMap((result) => [removeRecords(), updateCardio(result.id, userID), refreshCalendar()]),
          catchError(handleServerError(errorUnableToSave)),
          showProgress(id),
        );
      return of(id).pipe(checkConnectionBefore(save, offline.change));
    }),
  );

export const changeEpics = combineEpics(moveEpic, deleteEpic, updateTargetDetailEpic);
