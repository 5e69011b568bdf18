import { isAnyOf } from '@reduxjs/toolkit';
import { dayChanged } from '@/common/today/actions';
import { unitsChanged } from '@/common/units/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  calendarData,
  calendarForceUpdate,
  showItemChange,
  toggleIndicatorAction,
  toggleIndicatorDown,
  toggleIndicatorUp,
} from '@/feature/schedule/calendar/actions';
import { withItemChange } from '@/feature/schedule/calendar/days';
import { getDateRange, getLaterDate } from '@/feature/schedule/calendar/range';
import type { CalendarState } from '@/feature/schedule/calendar/types';

type Days = Pick<CalendarState, 'data' | 'startDate' | 'endDate'>;

/**
 * Removes the days that are far from today before the calendar is stored. Each start loads the stored range again, which could
 * otherwise be a whole year. If all days are in the past, keeps them, because nothing newer has been loaded yet.
 */
const withoutFarDays = (days: Days): Days => {
  const opening = getDateRange();
  const last = getLaterDate(opening.endDate);
  const [, startDate] = [days.startDate, opening.startDate].sort();
  const [endDate] = [days.endDate, last].sort();
  const isSame = startDate === days.startDate && endDate === days.endDate;
  if (isSame || endDate < startDate) return days;
  return { startDate, endDate, data: days.data.filter(({ date }) => startDate <= date && date <= endDate) };
};

/** The stored days are shown at the next start until the response. */
export const persist: SlicePersistence<CalendarState> = {
  copy: 'early',
  blacklist: ['isLoading', 'isLoadingUp', 'isLoadingDown', 'forceReload'],
  transforms: [
    {
      branches: ['data', 'startDate', 'endDate'],
      onPersist: (_branch, name, calendar) => withoutFarDays(calendar)[name as keyof Days],
    },
    {
      branches: ['recent'],
      onPersist: (recent: CalendarState['recent']) =>
        recent.map(({ key, item }) => ({ key, item: withoutFarDays(item) })),
    },
  ],
};

/** The number of users whose days are kept. So trainers still find their own days after they have opened several clients. */
const KEPT_USERS = 5;

const notLoading = { isLoading: false, isLoadingUp: false, isLoadingDown: false };
const initialState: CalendarState = {
  data: [],
  startDate: '',
  endDate: '',
  recent: [],
  ...notLoading,
  forceReload: 1,
};

const isIndicator = isAnyOf(toggleIndicatorAction, toggleIndicatorUp, toggleIndicatorDown);

export const calendarReducer = createReducer(initialState, (on) => {
  // Copies the state instead of changing a draft of it. A draft with a year of days would take longer than the load itself.
  on.addCase(calendarData, (state, { payload: { loadedFor, ...days } }) => ({
    ...state,
    ...days,
    userID: loadedFor ?? state.userID,
    forceReload: state.forceReload + (loadedFor ? 1 : 0),
  }));
  on.addCase(saveSessionUser, ({ userID, recent, ...state }) => {
    const { data, startDate, endDate } = state;
    const days = { data, startDate, endDate };
    return { ...state, ...notLoading, recent: userID ? keepRecent(recent, String(userID), days, KEPT_USERS) : recent };
  });
  // The days of other users contain distances in the old unit. Only the days on screen are loaded again.
  on.addCase(unitsChanged, (state) => ({ ...state, recent: [] }));
  // At midnight, the list returns to today. So remove the days that are far from today, because they needn't be
  // reloaded any more.
  on.addCase(dayChanged, (state) => ({ ...state, ...withoutFarDays(state) }));
  on.addCase(showItemChange, (state, { payload: { key, latest, isForAll } }) => {
    const change = <Held extends Pick<CalendarState, 'data'>>(held: Held): Held => ({
      ...held,
      data: withItemChange(held.data, key, latest),
    });
    // A trainer may change an appointment in a client's account, and then return to their own calendar.
    const recent = isForAll ? state.recent.map((one) => ({ ...one, item: change(one.item) })) : state.recent;
    return { ...change(state), recent };
  });
  on.addCase(calendarForceUpdate, (state) => ({ ...state, forceReload: state.forceReload + 1 }));
  on.addMatcher(isIndicator, (state, { payload }) => ({ ...state, ...payload }));
});
