/*
 * Holds the current day. `getCurrentDate` is passed as a function, so the clock is read when the
 * initial state is needed; afterwards `dayChanged` replaces the day.
 */
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { dayChanged } from '@/common/today/actions';
import type { TodayState } from '@/common/today/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

export const todayReducer = createReducer<TodayState>(getCurrentDate, (builder) =>
  builder.addCase(dayChanged, (_state, { payload }) => payload.today),
);

export const persist: SlicePersistence<TodayState> = { notPersisted: true, survivesSignOut: true };
