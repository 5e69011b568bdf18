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
/** Opens the appointment that a notification is about. */
export const openNotificationAppointment = createAction('OPEN_NOTIFICATION_APPOINTMENT', (id: number) => ({
  payload: { id },
}));
/** Reloads an appointment. */
export const fetchAppointment = createAction('FETECH_APPOINTMENT', (id: number) => ({ payload: { id } }));
/** Reloads the appointments on screen, which another user may have moved or cancelled. */
export const refreshOpenAppointments = createAction('REFRESH_OPEN_APPOINTMENTS');
/** Opens the booking of an appointment for a basic member on the given day. */
export const openBasicMemberAppointment = createAction<string>('OPEN_BASIC_MEMBER_APPOINTMENT');

/** Loads the types of a category, and then opens the form for a new appointment. */
export const refreshAppointmentType = createAction<AppointmentToOpen>('REFRESH_APPOINTMENT_TYPE');

/** Books one appointment. Only the first of the dates is used. */
export const addAppointments = createAction('ADD_APPOINTMENTS', (data: AppointmentData, dates: AppointmentTimes[]) => ({
  payload: { data, dates },
}));
/** Books a series of repeated appointments. */
export const addRepeatAppointment = createAction<AppointmentSaveData>('ADD_REPEAT_APPOINTMENT');
export const updateAppointment = createAction('UPDATE_APPOINTMENT', (data: AppointmentUpdate) => ({
  payload: { data },
}));
/**
 * Removes an appointment. If the trainer still has to decide something, such as whether clients get their credits back, asks
 * first.
 */
export const removeAppointment = createAction<AppointmentToRemove>('REMOVE_APPOINTMENT');
/**
 * Shows which clients couldn't be booked. If some have no credits left, the trainer can send them an offer. `cancelAction` runs
 * if the trainer declines. `isSwitchClient` is true if the trainer tried to replace one client with another.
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

// Attendance

/** Marks one client, or all clients that the trainer has ticked, as attended. */
export const markAppointmentAsAttended = createAction(
  'MARK_APPOINTMENT_AS_ATTENDED',
  (who: number | AttendeeID[], eventID: number) => ({
    payload: { attendees: typeof who === 'number' ? [{ userID: who }] : who, eventID },
  }),
);
/** Checks the selected user in to the class. */
export const checkInIntoClass = createAction('CHECK_IN_INTO_CLASS', (appointmentID: number) => ({
  payload: { appointmentID },
}));
/** Cancels the check-in of the selected user, or of the attendees that the trainer has ticked. */
export const cancelCheckInClass = createAction(
  'CANCEL_CHECK_IN_CLASS',
  (appointmentID: number, attendees?: AttendeeID[]) => ({ payload: { appointmentID, attendees } }),
);
/** Loads the attendees who have no account in the app. */
export const fetchUnsyncedAttendants = createAction('FETCH_UNSYNCED_ATTENDANTS', (id: number) => ({ payload: { id } }));
export const unsyncedAttendants = createAction('XOL_UNSYNCED_ATTENDANTS', (data: AppointmentAttendee[]) => ({
  payload: { data },
}));
export const toggleLoadingUnsyncedAttendants = createAction(
  'TOGGLE_LOADING_UNSYNCED_ATTENDANTS',
  (isLoading: boolean) => ({ payload: { isLoading } }),
);
/** Loads what a trainer needs to know about a client before the appointment: goals, notes and profile. */
export const getClientInfo = createAction('GET_CLIENT_INFO', (id: number) => ({ payload: { id } }));

/** Opens the screen that asks the trainer why an appointment of another booking system was cancelled. */
export const openAppointmentCancelReason = createAction('OPEN_APPOINTMENT_CANCEL_REASON');
/** Sends the reason for the cancellation, as the text that the trainer selected. */
export const submitCancelationReason = createAction(
  'SUBMIT_CANCELATION_REASON',
  (reason: string, reasonDetails: string) => ({ payload: { reason, reasonDetails } }),
);

// Stored appointments

export const appt = createAction('APPOINTMENT', (item: Appointment) => ({ payload: { item } }));
/** Stores these appointments. Each replaces the stored appointment with the same id. */
export const appointmentsData = createAction('APPOINTMENTS_DATA', (data: Record<number, Appointment>) => ({
  payload: { data },
}));
export const removeAppt = createAction('APPOINTMENT_REMOVE_ITEM', (ids: number[]) => ({ payload: { ids } }));
/** Shows or hides the loading indicator of an appointment. */
export const toggleIndicatorAction = createAction('TOGGLE_LOADING_APPOINTMENT', (isLoading: boolean, id: number) => ({
  payload: { isLoading, id },
}));
/** Checks whether the trainer has connected a personal calendar. */
export const getGoogleCalendarConnection = createAction('GET_GOOGLE_CALENDAR_CONNECTION');
/** Stores the id that the trainer has in the connected calendar service. `undefined` if no calendar is connected. */
export const setCalendarConnection = createAction<number | string | undefined>(
  'personalCalendarReducer/setCalendarConnection',
);
export const setCalendarConnectionStatus = createAction<FetchStatus>(
  'personalCalendarReducer/setCalendarConnectionStatus',
);

/** Loads the business's appointment types. Without a `count`, loads all of them. */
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

/** Loads the appointment types that clients can book with this trainer. */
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
/** Books an appointment from a redesigned screen, which stays open until the response. */
export const selfBookSchedule = createAction('SELF_BOOK_SCHEDULE', (data: SelfBookRequest) => ({ payload: { data } }));
/** Moves an appointment from a redesigned screen, which stays open until the response. */
export const selfBookReschedule = createAction<{ appointmentId: number; dateTime: string }>('SELF_BOOK_RESCHEDULE');
/**
 * Cancels an appointment as its client. `seenUtc` is the start time that the confirmation dialog showed. If the trainer has
 * moved the appointment since, it isn't cancelled.
 */
export const selfCancelAppointment = createAction(
  'SELF_CANCEL_APPOINTMENT',
  (id: number, cancelReason: string, seenUtc?: string) => ({ payload: { id, cancelReason, seenUtc } }),
);
/** Sets the selected day of the redesigned booking screens. */
export const setAppointmentSelfBookDate = createAction<{ date: string }>(
  'appointmentSelfBook/setAppointmentSelfBookDate',
);
/** Opens the trainer's free times in the add menu, by default for today. */
export const openAvailabilityPicker = createAction(
  'OPEN_AVAILABILITY_PICKER',
  (data: QMAvailabilityData, date?: string) => ({ payload: { data, date } }),
);
/**
 * Opens the form with which a trainer offers an appointment type in a conversation, so that clients can book it. Without a
 * `threadID`, the appointment type is added to a new message.
 */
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
/**
 * Stores which trainer the member has selected for an appointment type. `externalAppointmentTypeID` combines the ids of the
 * club, the type and the level.
 */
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
/** Stores the appointment that is being booked. The success pop-up shows it. */
export const bookedAppointmentData = createAction('XOL_BOOKED_APPOINTMENT_DATA', (data: BookedAppointment) => ({
  payload: { data },
}));
/** Cancels an appointment as a club member. For `seenUtc`, see `selfCancelAppointment`. */
export const xolSelfCancelAppointment = createAction(
  'XOL_XOL_SELF_CANCEL_APPOINTMENT',
  (externalApplicationID: string | number, appointmentID: number, seenUtc?: string) => ({
    payload: { externalApplicationID, appointmentID, seenUtc },
  }),
);
