import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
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

const initialState: CalendarState = {
  data: [],
  startDate: '',
  endDate: '',
  isLoading: false,
  isLoadingUp: false,
  isLoadingDown: false,
  forceReload: 1,
};

const isIndicator = isAnyOf(toggleIndicatorAction, toggleIndicatorUp, toggleIndicatorDown);

export const calendarReducer = createReducer(initialState, (on) => {
  // Records are made by hand, since a draft of a year of days would cost more than the load itself.
  on.addCase(calendarData, (state, { payload: { forceUpdate, ...loaded } }) => ({
    ...state,
    ...loaded,
    forceReload: state.forceReload + (forceUpdate ? 1 : 0),
  }));
  on.addCase(calendarForceUpdate, (state) => ({ ...state, forceReload: state.forceReload + 1 }));
  on.addMatcher(isIndicator, (state, { payload }) => ({ ...state, ...payload }));
});
