import { combineReducers, createReducer } from '@reduxjs/toolkit';
import { appointmentsData, removeAppt } from '@/feature/appointments/actions';
import type { AppointmentsState } from '@/feature/appointments/types';

const loaded: AppointmentsState['appointmentsReducer'] = { data: {} };

const appointmentsReducer = createReducer(loaded, (on) => {
  on.addCase(appointmentsData, (state, { payload }) => ({ ...state, data: { ...state.data, ...payload.data } }));
  on.addCase(removeAppt, ({ data }, { payload }) => {
    for (const id of payload.ids) delete data[id];
  });
});

export const appointmentsRootReducer = combineReducers({ appointmentsReducer });
