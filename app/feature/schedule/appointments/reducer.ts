import { combineReducers } from '@reduxjs/toolkit';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { dayChanged } from '@/common/today/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { defaultFetchStatus } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { menuClose } from '@/feature/schedule/addMenu/sliceActions';
import {
  appointmentAvailability,
  appointmentsData,
  appointmentType,
  appt,
  associatedAppointments,
  associatedAppointmentsByCategories,
  bookedAppointmentData,
  fetchAssociatedAppointments,
  removeAppt,
  setAppointmentScreenEditMode,
  setAppointmentSelfBookDate,
  setAppointmentTypeError,
  setCalendarConnection,
  setCalendarConnectionStatus,
  setLoadingQMAvailability,
  setQMAvailability,
  setTrainerForAppointmentType,
  toggleIndicatorAction,
  toggleLoadingAppointmentAvailability,
  toggleLoadingAppointmentType,
  toggleLoadingAssociatedAppointments,
  toggleLoadingUnsyncedAttendants,
  unsyncedAttendants,
} from '@/feature/schedule/appointments/actions';
import { getLocationKey } from '@/feature/schedule/appointments/availability';
import type { Appointment, AppointmentSelfBookState, AppointmentsState } from '@/feature/schedule/appointments/types';

const initialState: AppointmentsState = {
  appointmentsReducer: { data: {}, isLoading: {}, editMode: {} },
  appointmentTypeReducer: { appointmentType: [], isLoadingAppointmentType: false },
  qmAvailabilityReducer: { fetchStatus: defaultFetchStatus, availableTimes: {} },
  appointmentAvailabilityReducer: { isLoading: false, duration: 0, startTimes: [] },
  associatedAppointmentReducer: {
    appointments: [],
    appointmentsByCategory: [{ title: '', data: [] }],
    isLoadingAssociatedAppointments: false,
    selectedTrainerForAppointment: {},
    bookedAppointmentData: { name: '', startTime: '', endTime: '', bookedDate: '', duration: '', location: '' },
  },
  unsyncedAttendantsReducer: { unsyncedAttendees: [], isLoadingUnsyncedAttendees: false },
  personalCalendarReducer: { fetchStatus: defaultFetchStatus, hasCalendarConnection: false },
};

/**
 * Trainers load thousands of appointments in a year. So only recent and future appointments are stored on the device. Older
 * ones are loaded when the user opens them.
 */
const KEPT_WEEKS = 8;
const forgetOld = (appointments: Record<number, Appointment>): typeof appointments => {
  const oldest = getAPIFormattedDate(dayjs().subtract(KEPT_WEEKS, 'week'));
  return Object.fromEntries(Object.entries(appointments).filter(([, { startDate }]) => startDate >= oldest));
};

/**
 * Stores the appointments and the club's appointment types, because the home screen shows both. Free times are always loaded
 * again. Loading and edit states aren't stored, because they don't survive a restart.
 */
export const persist: SlicePersistence<AppointmentsState> = {
  copy: 'early',
  whitelist: ['appointmentsReducer', 'associatedAppointmentReducer'],
  transforms: [
    {
      branches: ['appointmentsReducer'],
      onPersist: ({ data }: AppointmentsState['appointmentsReducer']) => ({
        ...initialState.appointmentsReducer,
        data: forgetOld(data),
      }),
    },
    {
      branches: ['associatedAppointmentReducer'],
      onPersist: ({
        externalApplicationID,
        appointments,
        appointmentsByCategory,
      }: AppointmentsState['associatedAppointmentReducer']) => ({
        ...initialState.associatedAppointmentReducer,
        externalApplicationID,
        appointments,
        appointmentsByCategory,
      }),
    },
  ],
};

const appointmentsReducer = createReducer(initialState.appointmentsReducer, (on) => {
  on.addCase(appt, ({ data }, { payload: { item } }) => {
    data[item.id] = item;
  });
  // The response for a list of appointments doesn't tell whether the business has enough credit for each video call, so keep
  // the stored value.
  on.addCase(appointmentsData, (state, { payload }) => {
    const data = { ...state.data };
    for (const item of Object.values(payload.data)) {
      data[item.id] = data[item.id]?.notEnoughCredit ? { ...item, notEnoughCredit: true } : item;
    }
    return { ...state, data };
  });
  on.addCase(removeAppt, ({ data }, { payload }) => {
    for (const id of payload.ids) delete data[id];
  });
  on.addCase(toggleIndicatorAction, (state, { payload }) => {
    state.isLoading = { ...state.isLoading, [payload.id]: payload.isLoading };
  });
  on.addCase(setAppointmentScreenEditMode, (state, { payload }) => {
    state.editMode = { ...state.editMode, [payload.id]: payload.editMode };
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
  // Another club has other trainers and may have other types, so clear the old list.
  on.addCase(fetchAssociatedAppointments, (state, { payload: { externalApplicationID } }) => {
    if (state.externalApplicationID === externalApplicationID) return state;
    const { appointments, appointmentsByCategory } = initialState.associatedAppointmentReducer;
    return { ...state, externalApplicationID, appointments, appointmentsByCategory };
  });
  on.addCase(associatedAppointments, (state, { payload }) => {
    state.appointments = payload.appointments;
  });
  on.addCase(associatedAppointmentsByCategories, (state, { payload }) => {
    state.appointmentsByCategory = payload.appointmentsByCategory;
  });
  on.addCase(bookedAppointmentData, (state, { payload }) => {
    state.bookedAppointmentData = payload.data;
  });
  on.addCase(toggleLoadingAssociatedAppointments, (state, { payload }) => {
    state.isLoadingAssociatedAppointments = payload.isLoading;
    state.errorCode = payload.errorCode;
  });
  on.addCase(setTrainerForAppointmentType, (state, { payload }) => {
    state.selectedTrainerForAppointment[payload.externalAppointmentTypeID] = payload.trainer;
  });
  on.addCase(saveSessionUser, () => initialState.associatedAppointmentReducer);
});

const unsyncedAttendantsReducer = createReducer(initialState.unsyncedAttendantsReducer, (on) => {
  on.addCase(unsyncedAttendants, (state, { payload }) => {
    state.unsyncedAttendees = payload.data;
  });
  on.addCase(toggleLoadingUnsyncedAttendants, (state, { payload }) => {
    state.isLoadingUnsyncedAttendees = payload.isLoading;
  });
});

const personalCalendarReducer = createReducer(initialState.personalCalendarReducer, (on) => {
  on.addCase(setCalendarConnection, (state, { payload }) => {
    state.hasCalendarConnection = Boolean(payload);
  });
  on.addCase(setCalendarConnectionStatus, (state, { payload }) => {
    state.fetchStatus = payload;
  });
});

export const appointmentsRootReducer = combineReducers({
  appointmentsReducer,
  appointmentTypeReducer,
  qmAvailabilityReducer,
  appointmentAvailabilityReducer,
  associatedAppointmentReducer,
  unsyncedAttendantsReducer,
  personalCalendarReducer,
});

/** The selected day isn't stored, because after a restart it may be in the past. */
export const persistSelfBook: SlicePersistence<AppointmentSelfBookState> = { notPersisted: true };

export const appointmentSelfBookReducer = createReducer<AppointmentSelfBookState>(
  () => ({ date: getCurrentDate() }),
  (on) => {
    on.addCase(setAppointmentSelfBookDate, (_state, { payload }) => payload);
    on.addCase(dayChanged, (state, { payload: { today } }) => (state.date < today ? { date: today } : state));
  },
);
