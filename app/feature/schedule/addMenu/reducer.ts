/*
 * Holds the menu state, most of which arrives already computed: `menuStackUpdate` merges a partial
 * state, so fields that it leaves out, such as the days when going back one page, stay as they
 * are.
 */
import { dayChanged } from '@/common/today/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { menuClose, menuDates, menuStackUpdate } from '@/feature/schedule/addMenu/sliceActions';
import type { MenuState } from '@/feature/schedule/addMenu/types';

export const initialState: MenuState = {
  dates: [],
  isButtonActivated: false,
  menuStack: [],
  currentStackIndex: -1,
  perviousIndex: 0,
};

export const menuReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(menuDates, (state, { payload }) => {
      state.dates = payload.dates;
    })
    // At midnight, a menu that adds to today moves on to the new day.
    .addCase(dayChanged, (state, { payload: { today, before } }) => {
      // With `before` 2024-01-10 and `today` 2024-01-11, only the list ['2024-01-10'] changes;
      // several days, or a different single day, stay selected.
      if (state.dates.length === 1 && state.dates[0] === before) state.dates = [today];
    })
    .addCase(menuClose, ({ dates }) => ({ ...initialState, dates }))
    .addCase(menuStackUpdate, (state, { payload }) => ({ ...state, ...payload }));
});

export const persist: SlicePersistence<MenuState> = { notPersisted: true };
