import { catchError, from, map, mergeMap, type Observable, of } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { checkConnectionBefore, handleServerError, NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  calendarData,
  calendarMove,
  completeCalendarItem,
  removeCalendarItem,
  removeCalendarItemWithDaily,
} from '@/feature/calendar/actions';
import { isItem } from '@/feature/calendar/days';
import { type CalendarDay, type CalendarItem, CalendarItemType, type CalendarState } from '@/feature/calendar/types';

const withDays = ({ startDate, endDate }: CalendarState, days: CalendarDay[]) => calendarData(days, startDate, endDate);

/** The days that don't hold the item stay the same, so that their rows aren't drawn again. */
const without = (days: CalendarDay[], id: number | string, type: string) => {
  const isRemoved = isItem(id, type);
  return days.map((day) =>
    day.items.some(isRemoved) ? { ...day, items: day.items.filter((item) => !isRemoved(item)) } : day,
  );
};

export const removeCalendarItemEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(removeCalendarItem),
    map(({ payload: { id, type } }) => {
      const { calendar } = getState();
      return withDays(calendar, without(calendar.data, id, type));
    }),
  );

const { errorDelete, errorDeletePermission, errorDeletePermissionTrainer } = strings.dialogs;

export const removeCalendarItemWithDailyEpic: Epic = (actions, { getState }, { Calendar, calendarService, User }) =>
  actions.pipe(
    ofType(removeCalendarItemWithDaily),
    checkConnectionBefore(({ payload: { id, type, date, removeFrom } }): Observable<Action> => {
      const state = getState();
      const remove = (item?: CalendarItem | null): Action[] => {
        if (!item) return [];
        if (Calendar.deletePermission(state, item)) {
          return [removeCalendarItem(id, type), Calendar.getDeleteAction(type, id, date, state, removeFrom)];
        }
        return [showInfo(User.isTrainer(state) ? errorDeletePermissionTrainer : errorDeletePermission)];
      };
      const loaded = Calendar.calendarItem(state.calendar, date, id, type);
      if (loaded) return from(remove(loaded));
      // Other screens show days that the calendar hasn't loaded.
      const sentAs = type === CalendarItemType.Appointment ? CalendarItemType.AppointmentV2 : type;
      return calendarService.getDay$(User.id(state), date).pipe(
        mergeMap((day) => remove(day?.items.find(isItem(id, sentAs)))),
        catchError(handleServerError(errorDelete)),
      );
    }),
  );

export const moveCalendarItemEpic: Epic = (actions, { getState }, { Calendar }) =>
  actions.pipe(
    ofType(calendarMove),
    map(({ payload: { id, type, date, newDate } }): Action => {
      const { calendar } = getState();
      const item = Calendar.calendarItem(calendar, date, id, type);
      if (!item) return NO_OP;
      const days = without(calendar.data, id, type);
      return withDays(
        calendar,
        days.some((day) => day.date === newDate)
          ? days.map((day) => (day.date === newDate ? { ...day, items: [...day.items, item] } : day))
          : [...days, { date: newDate, items: [item] }],
      );
    }),
  );

export const completeCalendarItemEpic: Epic = (actions, _store, { Calendar }) =>
  actions.pipe(
    ofType(completeCalendarItem),
    mergeMap(({ payload: { id, type, date } }) => of(Calendar.getCompleteAction(type, id, date))),
  );
