import { combineReducers } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { defaultFetchStatus } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { menuClose } from '@/feature/schedule/addMenu/sliceActions';
import {
  appointmentAvailability,
  appointmentsData,
  appointmentType,
  associatedAppointments,
  removeAppt,
  setAppointmentTypeError,
  setLoadingQMAvailability,
  setQMAvailability,
  setTrainerForAppointmentType,
  toggleLoadingAppointmentAvailability,
  toggleLoadingAppointmentType,
  toggleLoadingAssociatedAppointments,
} from '@/feature/schedule/appointments/actions';
import { getLocationKey } from '@/feature/schedule/appointments/selectors';
import type { AppointmentsState } from '@/feature/schedule/appointments/types';

/** What can be booked, and when, is asked anew each time. */
export const persist: SlicePersistence<AppointmentsState> = { whitelist: ['appointmentsReducer'] };

const initialState: AppointmentsState = {
  appointmentsReducer: { data: {} },
  appointmentTypeReducer: { appointmentType: [], isLoadingAppointmentType: false },
  qmAvailabilityReducer: { fetchStatus: defaultFetchStatus, availableTimes: {} },
  appointmentAvailabilityReducer: { isLoading: false, duration: 0, startTimes: [] },
  associatedAppointmentReducer: {
    appointments: [],
    isLoadingAssociatedAppointments: false,
    selectedTrainerForAppointment: {},
  },
};

const appointmentsReducer = createReducer(initialState.appointmentsReducer, (on) => {
  on.addCase(appointmentsData, (state, { payload }) => ({ ...state, data: { ...state.data, ...payload.data } }));
  on.addCase(removeAppt, ({ data }, { payload }) => {
    for (const id of payload.ids) delete data[id];
  });
});

const appointmentTypeReducer = createReducer(initialState.appointmentTypeReducer, (on) => {
  on.addCase(appointmentType, (state, { payload }) => {
    state.appointmentType = payload.data;
  });
  on.addCase(toggleLoadingAppointmentType, (state, { payload }) => {
    state.isLoadingAppointmentType = payload.isLoading;
  });
  on.addCase(setAppointmentTypeError, (state, { payload }) => {
    state.error = payload.error;
  });
});

const qmAvailabilityReducer = createReducer(initialState.qmAvailabilityReducer, (on) => {
  on.addCase(setQMAvailability, ({ availableTimes }, { payload }) => {
    const { trainerID, locationID, appointmentTypeID, timeslots } = payload;
    availableTimes[trainerID] ??= {};
    const places = availableTimes[trainerID];
    places[getLocationKey(locationID)] ??= {};
    places[getLocationKey(locationID)][appointmentTypeID] = timeslots;
  });
  on.addCase(setLoadingQMAvailability, (state, { payload }) => {
    state.fetchStatus = payload.status;
  });
  on.addCase(menuClose, () => initialState.qmAvailabilityReducer);
});

const appointmentAvailabilityReducer = createReducer(initialState.appointmentAvailabilityReducer, (on) => {
  on.addCase(appointmentAvailability, (state, { payload }) => ({ ...state, ...payload }));
  on.addCase(toggleLoadingAppointmentAvailability, (state, { payload }) => ({ ...state, ...payload }));
});

const associatedAppointmentReducer = createReducer(initialState.associatedAppointmentReducer, (on) => {
  on.addCase(associatedAppointments, (state, { payload }) => {
    state.appointments = payload.appointments;
  });
  on.addCase(toggleLoadingAssociatedAppointments, (state, { payload }) => {
    state.isLoadingAssociatedAppointments = payload.isLoading;
    state.errorCode = payload.errorCode;
  });
  on.addCase(setTrainerForAppointmentType, (state, { payload }) => {
    state.selectedTrainerForAppointment[payload.externalAppointmentTypeID] = payload.trainer;
  });
});

export const appointmentsRootReducer = combineReducers({
  appointmentsReducer,
  appointmentTypeReducer,
  qmAvailabilityReducer,
  appointmentAvailabilityReducer,
  associatedAppointmentReducer,
});
