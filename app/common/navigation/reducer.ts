import { calendarActionsVisible } from '@/common/navigation/actions';
import type { NavBarState } from '@/common/navigation/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

const initialState: NavBarState = { calendarActions: false };

export const navBarReducer = createReducer(initialState, (builder) => {
  builder.addCase(calendarActionsVisible, (state, { payload }) => {
    state.calendarActions = payload.calendarActions;
  });
});

export const persist: SlicePersistence<NavBarState> = { notPersisted: true };
