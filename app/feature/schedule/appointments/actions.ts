import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { CreditOffer } from '@/feature/purchases/sessionCredits/types';
import type { QMAvailabilityData } from '@/feature/schedule/addMenu/types';
import type {
  AddUserError,
  Appointment,
  AppointmentAttendee,
  AppointmentData,
  AppointmentSaveData,
  AppointmentSection,
  AppointmentShareParams,
  AppointmentTimes,
  AppointmentToOpen,
  AppointmentToRemove,
  AppointmentType,
  AppointmentUpdate,
  AssociatedAppointment,
  AttendeeID,
  AvailabilityKey,
  AvailabilityRequest,
  BookedAppointment,
  ClubTrainer,
  DailyTimeslots,
  Decisions,
  SelfBookRequest,
  TypeFilter,
  XolAvailabilityRequest,
  XolRescheduleRequest,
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
/** Loads those anew that are on screen: somebody else may have moved or cancelled them. */
export const refreshOpenAppointments = createAction('REFRESH_OPEN_APPOINTMENTS');
/** Lets a basic member book an appointment on that day. */
export const openBasicMemberAppointment = createAction<string>('OPEN_BASIC_MEMBER_APPOINTMENT');

/** Loads the types of a category, and then opens the form for a new appointment. */
export const refreshAppointmentType = createAction<AppointmentToOpen>('REFRESH_APPOINTMENT_TYPE');

/** Books one appointment: the first of the dates counts. */
export const addAppointments = createAction('ADD_APPOINTMENTS', (data: AppointmentData, dates: AppointmentTimes[]) => ({
  payload: { data, dates },
}));
/** Books a series. */
export const addRepeatAppointment = createAction<AppointmentSaveData>('ADD_REPEAT_APPOINTMENT');
export const updateAppointment = createAction('UPDATE_APPOINTMENT', (data: AppointmentUpdate) => ({
  payload: { data },
}));
/** The trainer is asked about what they haven't decided, or seen. */
export const removeAppointment = createAction<AppointmentToRemove>('REMOVE_APPOINTMENT');
/**
 * Tells which clients couldn't be booked, and offers credits to those who lack them. `cancelAction` is run when the trainer
 * doesn't want to; `isSwitchClient` says that one client was to take another's place.
 */
export const handleAppointmentErrorCase = createAction(
  'HANDLE_APPOINTMENT_ERROR_CASE',
  (
    addUserErrors: AddUserError[],
    successCount: number,
    cancelAction: (() => void) | null,
    initData: CreditOffer['initData'],
    isSwitchClient = false,
  ) => ({ payload: { addUserErrors, successCount, cancelAction, initData, isSwitchClient } }),
);

export const moveAppointment = createAction<MoveItem & { decisions?: Decisions }>('MOVE_APPOINTMENT');

// Who was there

/** One client, or all whom the trainer has ticked. */
export const markAppointmentAsAttended = createAction(
  'MARK_APPOINTMENT_AS_ATTENDED',
  (who: number | AttendeeID[], eventID: number) => ({
    payload: { attendees: typeof who === 'number' ? [{ userID: who }] : who, eventID },
  }),
);
/** Of the user in view. */
export const checkInIntoClass = createAction('CHECK_IN_INTO_CLASS', (appointmentID: number) => ({
  payload: { appointmentID },
}));
/** Of the user in view, or of those whom the trainer has ticked. */
export const cancelCheckInClass = createAction(
  'CANCEL_CHECK_IN_CLASS',
  (appointmentID: number, attendees?: AttendeeID[]) => ({ payload: { appointmentID, attendees } }),
);
/** Loads who takes part without being in the app. */
export const fetchUnsyncedAttendants = createAction('FETCH_UNSYNCED_ATTENDANTS', (id: number) => ({ payload: { id } }));
export const unsyncedAttendants = createAction('XOL_UNSYNCED_ATTENDANTS', (data: AppointmentAttendee[]) => ({
  payload: { data },
}));
export const toggleLoadingUnsyncedAttendants = createAction(
  'TOGGLE_LOADING_UNSYNCED_ATTENDANTS',
  (isLoading: boolean) => ({ payload: { isLoading } }),
);
/** Loads what a trainer wants to know of a client before the appointment: goals, notes and profile. */
export const getClientInfo = createAction('GET_CLIENT_INFO', (id: number) => ({ payload: { id } }));

// After an outside booking was cancelled

export const openAppointmentCancelReason = createAction('OPEN_APPOINTMENT_CANCEL_REASON');
/** The reason as the trainer has read it. */
export const submitCancelationReason = createAction(
  'SUBMIT_CANCELATION_REASON',
  (reason: string, reasonDetails: string) => ({ payload: { reason, reasonDetails } }),
);

// What is known

export const appt = createAction('APPOINTMENT', (item: Appointment) => ({ payload: { item } }));
/** Keeps these appointments, each in the place of the older record of the same id. */
export const appointmentsData = createAction('APPOINTMENTS_DATA', (data: Record<number, Appointment>) => ({
  payload: { data },
}));
export const removeAppt = createAction('APPOINTMENT_REMOVE_ITEM', (ids: number[]) => ({ payload: { ids } }));
/** An appointment is being loaded or changed. */
export const toggleIndicatorAction = createAction('TOGGLE_LOADING_APPOINTMENT', (isLoading: boolean, id: number) => ({
  payload: { isLoading, id },
}));
/** Finds out whether the trainer's personal calendar is connected. */
export const getGoogleCalendarConnection = createAction('GET_GOOGLE_CALENDAR_CONNECTION');
/** Under what id the personal calendars know the trainer; nothing when none is connected. */
export const setCalendarConnection = createAction<number | string | undefined>(
  'personalCalendarReducer/setCalendarConnection',
);
export const setCalendarConnectionStatus = createAction<FetchStatus>(
  'personalCalendarReducer/setCalendarConnectionStatus',
);

/** Loads the business's appointment types, all when no count is given. */
export const getAppointmentTypeList = createAction(
  'GET_APPOINTMENT_TYPE_LIST',
  (start: number, count?: number, filter?: TypeFilter) => ({
    payload: { start, count, filter },
  }),
);
export const setAppointmentScreenEditMode = createAction(
  'SET_APPOINTMENT_SCREEN_EDIT_MODE',
  (id: number, editMode: boolean) => ({ payload: { id, editMode } }),
);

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
/** The same from the redesigned screens, which stay until the answer has come. */
export const selfBookSchedule = createAction('SELF_BOOK_SCHEDULE', (data: SelfBookRequest) => ({ payload: { data } }));
export const selfBookReschedule = createAction<{ appointmentId: number; dateTime: string }>('SELF_BOOK_RESCHEDULE');
/** A client cancels. `seenUtc` is the time that they were asked about: while the question stands the trainer can move it. */
export const selfCancelAppointment = createAction(
  'SELF_CANCEL_APPOINTMENT',
  (id: number, cancelReason: string, seenUtc?: string) => ({ payload: { id, cancelReason, seenUtc } }),
);
/** The day that the redesigned booking screens begin with. */
export const setAppointmentSelfBookDate = createAction<{ date: string }>(
  'appointmentSelfBook/setAppointmentSelfBookDate',
);
/** Opens the trainer's free times in the add menu, for today if no day is named. */
export const openAvailabilityPicker = createAction(
  'OPEN_AVAILABILITY_PICKER',
  (data: QMAvailabilityData, date?: string) => ({ payload: { data, date } }),
);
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
export const associatedAppointmentsByCategories = createAction(
  'XOL_ASSOCIATED_APPOINTMENTS_BY_CATEGORIES',
  (appointmentsByCategory: AppointmentSection[]) => ({ payload: { appointmentsByCategory } }),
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
    payload: { externalApplicationID, appointmentID, appointmentTime, clientID } satisfies XolRescheduleRequest,
  }),
);
/** Keeps what is about to be booked, for the pop-up that tells of it. */
export const bookedAppointmentData = createAction('XOL_BOOKED_APPOINTMENT_DATA', (data: BookedAppointment) => ({
  payload: { data },
}));
/** A member cancels. */
export const xolSelfCancelAppointment = createAction(
  'XOL_XOL_SELF_CANCEL_APPOINTMENT',
  (externalApplicationID: string | number, appointmentID: number, seenUtc?: string) => ({
    payload: { externalApplicationID, appointmentID, seenUtc },
  }),
);
