import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { QMAvailabilityData } from '@/feature/schedule/addMenu/types';
import type {
  Appointment,
  AppointmentShareParams,
  AppointmentToOpen,
  AppointmentType,
  AssociatedAppointment,
  AvailabilityKey,
  AvailabilityRequest,
  ClubTrainer,
  DailyTimeslots,
  SelfBookRequest,
  XolAvailabilityRequest,
  XolSelfBookRequest,
} from '@/feature/schedule/appointments/types';
import type { MoveItem } from '@/feature/schedule/calendar/types';

export const openAppointment = createAction<AppointmentToOpen>('OPEN_APPOINTMENT');
/** Opens the appointment of a calendar row. */
export const openCalendarAppointment = createAction('OPEN_CALENDAR_APPOINTMENT', (id: string, date: string) => ({
  payload: { id, date },
}));
/** Opens the appointment that a notification tells of. */
export const openNotificationAppointment = createAction('OPEN_NOTIFICATION_APPOINTMENT', (id: number) => ({
  payload: { id },
}));
/** Loads an appointment again. */
export const fetchAppointment = createAction('FETECH_APPOINTMENT', (id: number) => ({ payload: { id } }));
/** Lets a basic member book an appointment on that day. */
export const openBasicMemberAppointment = createAction<string>('OPEN_BASIC_MEMBER_APPOINTMENT');

export const moveAppointment = createAction<MoveItem>('MOVE_APPOINTMENT');
type AppointmentToRemove = { id: number | string; restoreSessionCredits?: boolean };
export const removeAppointment = createAction<AppointmentToRemove>('REMOVE_APPOINTMENT');
/** Asks whether the clients get their session credits back, and then does what it was asked before. */
export const showRefundDialog = createAction<{ apptInfo: Appointment; actionType: 'remove' }>('SHOW_REFUND_DIALOG');

/** Keeps these appointments, each in the place of the older record of the same id. */
export const appointmentsData = createAction('APPOINTMENTS_DATA', (data: Record<number, Appointment>) => ({
  payload: { data },
}));
export const removeAppt = createAction('APPOINTMENT_REMOVE_ITEM', (ids: number[]) => ({ payload: { ids } }));
/** Finds out whether the trainer's personal calendar is connected. */
export const getGoogleCalendarConnection = createAction('GET_GOOGLE_CALENDAR_CONNECTION');

// Clients book with their trainer

/** Asks what can be booked with this trainer. */
export const getAvailabilityAppointmentTypeList = createAction(
  'GET_AVAILABILITY_APPOINTMENT_TYPE_LIST',
  (trainerID: number) => ({ payload: { trainerID } }),
);
export const appointmentType = createAction('APPOINTMENT_TYPE', (data: AppointmentType[]) => ({ payload: { data } }));
export const toggleLoadingAppointmentType = createAction('TOGGLE_LOADING_APPOINTMENT_TYPE', (isLoading: boolean) => ({
  payload: { isLoading },
}));
export const setAppointmentTypeError = createAction('SET_APPOINTMENT_TYPE_ERROR', (error?: string) => ({
  payload: { error },
}));

export const getAppointmentAvailableTime = createAction(
  'GET_APPOINTMENT_AVAILABLE_TIME',
  (data: AvailabilityRequest) => ({ payload: { data } }),
);
export const setQMAvailability = createAction<AvailabilityKey & { timeslots: DailyTimeslots }>(
  'qmAvailabilityReducer/setQMAvailability',
);
export const setLoadingQMAvailability = createAction(
  'qmAvailabilityReducer/setLoadingQMAvailability',
  (status: FetchStatus) => ({
    payload: { status },
  }),
);

export const selfBookAppointment = createAction('SELF_BOOK_APPOINTMENT', (data: SelfBookRequest) => ({
  payload: { data },
}));
export const selfRescheduleAppointment = createAction(
  'SELF_RESCHEDULE_APPOINTMENT',
  (appointmentID: number, startTime: string) => ({ payload: { appointmentID, startTime } }),
);
/** The day that the redesigned booking screens begin with. */
export const setAppointmentSelfBookDate = createAction<{ date: string }>(
  'appointmentSelfBook/setAppointmentSelfBookDate',
);
/** Opens the trainer's free times in the add menu. */
export const openAvailabilityPicker = createAction<QMAvailabilityData>('OPEN_AVAILABILITY_PICKER');
/** Lets a trainer choose what the members of a thread can book. Without a thread it is for a new message. */
export const openAppointmentShareScreen = createAction<AppointmentShareParams>('OPEN_APPOINTMENT_SHARE_SCREEN');

// Members book with their club

export const fetchAssociatedAppointments = createAction(
  'XOL_FETCH_ASSOCIATED_APPOINTMENTS',
  (externalApplicationID: string, userID: number) => ({ payload: { externalApplicationID, userID } }),
);
export const associatedAppointments = createAction(
  'XOL_ASSOCIATED_APPOINTMENTS',
  (appointments: AssociatedAppointment[]) => ({ payload: { appointments } }),
);
export const toggleLoadingAssociatedAppointments = createAction(
  'XOL_TOGGLE_LOADING_ASSOCIATED_APPOINTMENTS',
  (isLoading: boolean, errorCode?: number) => ({ payload: { isLoading, errorCode } }),
);
/** The key names the club, the type and the level. */
export const setTrainerForAppointmentType = createAction(
  'XOL_SET_TRAINER_FOR_APPOINTMENT_TYPE',
  (externalAppointmentTypeID: string, trainer: ClubTrainer) => ({ payload: { externalAppointmentTypeID, trainer } }),
);

export const xolGetAppointmentAvailableTime = createAction(
  'XOL_XOL_GET_APPOINTMENT_AVAILABLE_TIME',
  (data: XolAvailabilityRequest, selectedDate: string) => ({ payload: { data, selectedDate } }),
);
export const appointmentAvailability = createAction(
  'XOL_APPOINTMENT_AVAILABILITY',
  (duration: number, startTimes: string[]) => ({ payload: { duration, startTimes } }),
);
export const toggleLoadingAppointmentAvailability = createAction(
  'XOL_TOGGLE_LOADING_APPOINTMENT_AVAILABILITY',
  (isLoading: boolean, errorCode?: number) => ({ payload: { isLoading, errorCode } }),
);

export const xolSelfBookAppointment = createAction('XOL_XOL_SELF_BOOK_APPOINTMENT', (data: XolSelfBookRequest) => ({
  payload: { data },
}));
export const xolSelfRescheduleAppointment = createAction(
  'XOL_SELF_RESCHEDULE_APPOINTMENT',
  (externalApplicationID: string, appointmentID: number, appointmentTime: string, clientID: number) => ({
    payload: { externalApplicationID, appointmentID, appointmentTime, clientID },
  }),
);
