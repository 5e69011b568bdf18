import {
  catchError,
  EMPTY,
  filter,
  from,
  ignoreElements,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { checkConnectionBefore, handleServerError, NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type ActionStream, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  calendarData,
  calendarItemRead,
  calendarMove,
  completeCalendarItem,
  refreshCalendar,
  removeCalendarItem,
  removeCalendarItemWithDaily,
  restoreCalendarItem,
  showItemChange,
} from '@/feature/schedule/calendar/actions';
import { combineCalendarItems, isItem, without } from '@/feature/schedule/calendar/days';
import { keepAccepted } from '@/feature/schedule/calendar/shownChanges';
import {
  type CalendarDay,
  type CalendarItem,
  CalendarItemType,
  type CalendarState,
  type LatestItem,
} from '@/feature/schedule/calendar/types';

const withDays = ({ startDate, endDate }: CalendarState, days: CalendarDay[]) => calendarData(days, startDate, endDate);

/** Removes the item from its previous day and adds it to the given day. */
const putOnDay = (days: CalendarDay[], item: CalendarItem, date: string) =>
  combineCalendarItems(without(days, item.id, item.type), [{ date, items: [item] }]);

/**
 * Puts a deleted item back on its day if the server couldn't delete it. Does nothing if the calendar was reloaded meanwhile,
 * because it then has newer data. Also does nothing after a sign-out, or if another user was selected.
 */
const restoreIfKept = (actions: ActionStream, { getState }: StoreHandle, item: CalendarItem, date: string) =>
  actions.pipe(
    ofType(restoreCalendarItem),
    filter(({ payload: { id, type } }) => isItem(id, type)(item)),
    take(1),
    map(() => getState().calendar),
    filter(({ startDate, endDate }) => startDate <= date && date <= endDate),
    map((calendar) => withDays(calendar, putOnDay(calendar.data, item, date))),
    takeUntil(
      actions.pipe(
        ofType(calendarData, saveSessionUser),
        // Changes of the loaded days don't have this field.
        filter((action) => !calendarData.match(action) || action.payload.loadedFor !== undefined),
      ),
    ),
  );

export const removeCalendarItemEpic: Epic = (actions, store) =>
  actions.pipe(
    ofType(removeCalendarItem),
    mergeMap(({ payload: { id, type } }) => {
      const { calendar } = store.getState();
      const day = calendar.data.find(({ items }) => items.some(isItem(id, type)));
      const item = day?.items.find(isItem(id, type));
      if (!day || !item) return EMPTY;
      return merge(
        restoreIfKept(actions, store, item, day.date),
        of(withDays(calendar, without(calendar.data, id, type))),
      );
    }),
  );

const { errorDelete, errorDeletePermission, errorDeletePermissionTrainer } = strings.dialogs;

export const removeCalendarItemWithDailyEpic: Epic = (actions, store, { Calendar, calendarService, User }) =>
  actions.pipe(
    ofType(removeCalendarItemWithDaily),
    checkConnectionBefore(({ payload: { id, type, date, removeFrom } }): Observable<Action> => {
      const state = store.getState();
      const remove = (item?: CalendarItem): Observable<Action> => {
        // The item is missing on the server, because another user has already deleted it. So only reload the calendar.
        if (!item) return of(refreshCalendar());
        if (!Calendar.deletePermission(state, item)) {
          return of(showInfo(User.isTrainer(state) ? errorDeletePermissionTrainer : errorDeletePermission));
        }
        return from([removeCalendarItem(id, type), Calendar.getDeleteAction(type, id, date, state, removeFrom)]);
      };
      const loaded = Calendar.calendarItem(state.calendar, date, id, type);
      if (loaded) return remove(loaded);
      // The home screen can show days that the calendar hasn't loaded. So load the item's day from the server, which uses
      // another type for appointments.
      const sentAs = type === CalendarItemType.Appointment ? CalendarItemType.AppointmentV2 : type;
      return calendarService.getDay$(User.id(state), date).pipe(
        mergeMap((day) => remove(day?.items.find(isItem(id, sentAs)))),
        catchError(handleServerError(errorDelete)),
      );
    }),
  );

const FIELDS = ['date', 'status', 'numberOfComments', 'startDate', 'endDate'] as const;

/**
 * Tells whether an item's latest data differs from the data of its row. A number that the row lacks counts as 0,
 * because the server may omit a 0.
 */
const isChanged = (row: LatestItem, latest: LatestItem) =>
  FIELDS.some((field) => latest[field] !== undefined && latest[field] !== (row[field] ?? 0));

/**
 * Reloads the calendar if an opened item differs from its row in the calendar or on the home screen. Ignores items without a
 * row: they belong to another client or aren't visible yet.
 */
export const followReadItemEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(calendarItemRead),
    mergeMap(({ payload: { id, type, latest } }): Action[] => {
      const { calendar, xolThingsTodo } = getState();
      const isOutdated = [...calendar.data, ...xolThingsTodo.xolThingsTodoData].some(({ date, items }) =>
        items.some(
          (item) => isItem(id, type)(item) && (!latest || isChanged({ ...item.detail, ...item, date }, latest)),
        ),
      );
      if (!isOutdated) return [];
      return [...(latest ? [] : [removeCalendarItem(id, type)]), refreshCalendar()];
    }),
  );

/** Keeps accepted changes on screen when the response to an older load arrives. */
export const keepAcceptedEpic: Epic = (actions) =>
  actions.pipe(ofType(showItemChange), tap(keepAccepted), ignoreElements());

export const moveCalendarItemEpic: Epic = (actions, { getState }, { Calendar }) =>
  actions.pipe(
    ofType(calendarMove),
    map(({ payload: { id, type, date, newDate } }): Action => {
      const { calendar } = getState();
      const item = Calendar.calendarItem(calendar, date, id, type);
      return item ? withDays(calendar, putOnDay(calendar.data, item, newDate)) : NO_OP;
    }),
  );

export const completeCalendarItemEpic: Epic = (actions, _store, { Calendar }) =>
  actions.pipe(
    ofType(completeCalendarItem),
    mergeMap(({ payload: { id, type, date } }) => of(Calendar.getCompleteAction(type, id, date))),
  );
