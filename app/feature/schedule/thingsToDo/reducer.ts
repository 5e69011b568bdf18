import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { setXolThingsTodo, toggleLoadingXolThingsToDo } from '@/feature/schedule/thingsToDo/actions';
import type { XolThingsTodoState } from '@/feature/schedule/thingsToDo/types';

export const persist: SlicePersistence<XolThingsTodoState> = { notPersisted: true };

const initialState: XolThingsTodoState = { xolThingsTodoData: [], inProgress: false };

export const xolThingsTodoReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, () => initialState);
  on.addCase(setXolThingsTodo, (state, { payload }) => ({ ...state, xolThingsTodoData: payload.data }));
  on.addCase(toggleLoadingXolThingsToDo, (state, { payload }) => ({ ...state, ...payload }));
});
