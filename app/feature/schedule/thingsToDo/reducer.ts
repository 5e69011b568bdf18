import { dayChanged } from '@/common/today/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { showItemChange } from '@/feature/schedule/calendar/actions';
import { withItemChange } from '@/feature/schedule/calendar/days';
import type { CalendarDay } from '@/feature/schedule/calendar/types';
import { setXolThingsTodo, showDay, toggleLoadingXolThingsToDo } from '@/feature/schedule/thingsToDo/actions';
import type { XolThingsTodoState } from '@/feature/schedule/thingsToDo/types';

/** Stores only the types of the items. They are enough to mark the days that have items in the home screen's row of days. */
export const persist: SlicePersistence<XolThingsTodoState> = {
  copy: 'late',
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
  // Show the current day after midnight. Otherwise a user who selected "tomorrow" would later see a past day.
  on.addCase(dayChanged, (state) => ({ ...state, day: null }));
  on.addCase(showDay, (state, { payload }) => ({ ...state, day: payload }));
  on.addCase(setXolThingsTodo, (state, { payload }) => ({ ...state, xolThingsTodoData: payload.data }));
  on.addCase(showItemChange, (state, { payload: { key, latest } }) => ({
    ...state,
    xolThingsTodoData: withItemChange(state.xolThingsTodoData, key, latest),
  }));
  on.addCase(toggleLoadingXolThingsToDo, (state, { payload }) => ({ ...state, ...payload }));
});
