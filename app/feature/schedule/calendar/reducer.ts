import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  calendarData,
  calendarForceUpdate,
  toggleIndicatorAction,
  toggleIndicatorDown,
  toggleIndicatorUp,
} from '@/feature/schedule/calendar/actions';
import type { CalendarState } from '@/feature/schedule/calendar/types';

/** The days are shown at the next start until the server has answered. */
export const persist: SlicePersistence<CalendarState> = {
  isCopy: true,
  blacklist: ['isLoading', 'isLoadingUp', 'isLoadingDown', 'forceReload'],
};

/** Whoever goes on from one client to the next still finds their own days when they come back. */
const KEPT_USERS = 5;

const initialState: CalendarState = {
  data: [],
  startDate: '',
  endDate: '',
  recent: [],
  isLoading: false,
  isLoadingUp: false,
  isLoadingDown: false,
  forceReload: 1,
};

const isIndicator = isAnyOf(toggleIndicatorAction, toggleIndicatorUp, toggleIndicatorDown);

export const calendarReducer = createReducer(initialState, (on) => {
  // Records are made by hand, since a draft of a year of days would cost more than the load itself.
  on.addCase(calendarData, (state, { payload: { loadedFor, ...days } }) => ({
    ...state,
    ...days,
    userID: loadedFor ?? state.userID,
    forceReload: state.forceReload + (loadedFor ? 1 : 0),
  }));
  on.addCase(saveSessionUser, ({ userID, recent, ...state }) => {
    const { data, startDate, endDate } = state;
    const days = { data, startDate, endDate };
    return { ...state, recent: userID ? keepRecent(recent, String(userID), days, KEPT_USERS) : recent };
  });
  on.addCase(calendarForceUpdate, (state) => ({ ...state, forceReload: state.forceReload + 1 }));
  on.addMatcher(isIndicator, (state, { payload }) => ({ ...state, ...payload }));
});
