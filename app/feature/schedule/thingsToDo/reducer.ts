import { dayChanged } from '@/common/today/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import type { CalendarDay } from '@/feature/schedule/calendar/types';
import { setXolThingsTodo, showDay, toggleLoadingXolThingsToDo } from '@/feature/schedule/thingsToDo/actions';
import type { XolThingsTodoState } from '@/feature/schedule/thingsToDo/types';

/** The strip only asks what kinds of things a day holds. */
export const persist: SlicePersistence<XolThingsTodoState> = {
  isLate: true,
  isCopy: true,
  whitelist: ['xolThingsTodoData'],
  transforms: [
    {
      branches: ['xolThingsTodoData'],
      onPersist: (days: CalendarDay[]) =>
        days.map(({ date, items }) => ({ date, items: items.map(({ type }) => ({ type })) })),
    },
  ],
};

const initialState: XolThingsTodoState = { xolThingsTodoData: [], inProgress: false, day: null };

export const xolThingsTodoReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, () => initialState);
  // Whoever looked at tomorrow is on yesterday by the day after.
  on.addCase(dayChanged, (state) => ({ ...state, day: null }));
  on.addCase(showDay, (state, { payload }) => ({ ...state, day: payload }));
  on.addCase(setXolThingsTodo, (state, { payload }) => ({ ...state, xolThingsTodoData: payload.data }));
  on.addCase(toggleLoadingXolThingsToDo, (state, { payload }) => ({ ...state, ...payload }));
});
