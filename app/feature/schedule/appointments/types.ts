import type { AppointmentSource } from '@/common/group/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';

/** What can be booked. */
export const EVENT_CATEGORY = {
  APPOINTMENT: 'appointment',
  CLASS: 'class',
  EXTERNAL_BOOKING: 'externalBooking',
} as const;
export type EventCategory = (typeof EVENT_CATEGORY)[keyof typeof EVENT_CATEGORY];

/** Without an id a new appointment is begun. */
export type AppointmentToOpen = { id?: number; date?: string; eventCategory?: EventCategory; senderID?: number };

/** `mentionsAvailable` says whether the text that goes with it can mention somebody. */
export type AppointmentShareParams = { threadID?: number; mentionsAvailable: boolean };

export type AppointmentAttendee = {
  /** Missing for attendees whom only the club's system knows; those have an `externalID`. */
  userID?: number;
  externalID?: string;
  firstName?: string;
  lastName?: string;
  profileIconUrl?: string;
  checkedIn?: boolean;
};

export type AppointmentType = {
  appointmentTypeID: number | string;
  name: string;
  /** Minutes. */
  duration: number;
  isActive?: boolean;
  /** Clients can't book it themselves. */
  isPrivate?: boolean;
  isGroupAppointment: boolean;
  numberOfAttendees?: number;
  eventCategory: EventCategory;
  appointmentSource?: AppointmentSource;
  actionInfo?: { isVideoCall?: boolean; isPhoneCall?: boolean };
  /** Booking it takes one of the client's session credits. */
  isPaidSession?: boolean;
  /** How many hours before the start clients may still cancel or move it. Without them they can't. */
  selfCancelHours?: number;
  /** The trainer's personal calendar takes away from its free times. */
  isCalendarApplied?: boolean;
};

export type Appointment = {
  id: number;
  /** The trainer whose appointment it is. */
  userID: number;
  /** In local time. The server's are in UTC, and are turned where an answer comes in. */
  startDate: string;
  endDate: string;
  appointmentType?: AppointmentType;
  appointmentSource: AppointmentSource;
  eventCategory?: EventCategory;
  attendents?: AppointmentAttendee[];
  /** None for a virtual appointment. */
  locationID?: number | null;
  notes?: string;
  actionInfo?: { isVideoCall?: boolean; isPhoneCall?: boolean };
  isRecurring?: boolean;
  type?: 'appointment';
};

/** An appointment as a day of the calendar holds it. */
export type AppointmentCalendarDetail = {
  /** In local time. */
  startDate: string;
  endDate: string;
  trainerID?: number;
  trainerName?: string;
  attendents: AppointmentAttendee[];
  isGroupAppointment: boolean;
  /** The user may drag it to another day. */
  allowMove?: boolean;
  canEdit: boolean;
  canView: boolean;
  isVideoCall: boolean;
  appointmentSource: AppointmentSource;
  eventCategory?: EventCategory;
};

/** Which kinds of booking a request for appointments asks for. */
export const EVENT_CATEGORY_FILTER: readonly EventCategory[] = [EVENT_CATEGORY.APPOINTMENT, EVENT_CATEGORY.CLASS];
export const ALL_EVENT_CATEGORY_FILTER: readonly EventCategory[] = [
  ...EVENT_CATEGORY_FILTER,
  EVENT_CATEGORY.EXTERNAL_BOOKING,
];

// A trainer's free times

export const AvailabilityStatus = {
  available: 'available',
  personalEvent: 'unavailable_TrainerPersonalEvent',
  trainerEvent: 'unavailable_TrainerEvent',
  clientEvent: 'unavailable_ClientEvent',
  bookingWindow: 'unavailable_BookingWindow',
} as const;
export type AvailabilityStatus = (typeof AvailabilityStatus)[keyof typeof AvailabilityStatus];

/** A time at which an appointment could start, in UTC. */
export type Timeslot = { timeslot: string; availabilityStatus: AvailabilityStatus };
export type DayTimeslots = { availableCount: number; timeslots: Timeslot[] };
/** By the local day's start in UTC. */
export type DailyTimeslots = Record<string, DayTimeslots>;

/** With whom, where and for what free times are looked for. There is no location for a virtual appointment. */
export type AvailabilityKey = { trainerID: number; locationID: number | null; appointmentTypeID: number };
/** The times are in UTC. */
export type AvailabilityRequest = AvailabilityKey & { clientID?: number; startTime: string; endTime: string };
export type SelfBookRequest = AvailabilityKey & { clientID: number; appointmentTime: string };

// Appointments of the club system

export const AssociatedAppointmentCancelUnits = { minutes: 'minutes', hours: 'hours', days: 'days' } as const;
export type AssociatedAppointmentCancelUnits =
  (typeof AssociatedAppointmentCancelUnits)[keyof typeof AssociatedAppointmentCancelUnits];

export type ClubTrainer = { trainerID: number; externalTrainerID: string; name: string; profileIconUrl?: string };

/** What a club lets its members book. The same type is offered at several levels, each with its own trainers. */
export type AssociatedAppointment = {
  externalAppointmentTypeID: string;
  eventLevelID: string;
  eventLevelName?: string;
  name: string;
  /** Minutes. */
  duration: number;
  isVideoCall?: boolean;
  /** The membership covers it. */
  isFree?: boolean;
  /** How many of them the member has paid for. */
  sessionCount?: number;
  termsAndConditions?: string;
  timeBeforeEventToAllowCancelationValue?: number;
  timeBeforeEventToAllowCancelationUnit?: AssociatedAppointmentCancelUnits;
  trainers: ClubTrainer[];
};

export type XolAvailabilityRequest = {
  appointmentTypeExternalID: string;
  levelID: string;
  externalApplicationID: string;
  userID: number;
  trainerExternalID: string;
};
export type XolSelfBookRequest = {
  externalApplicationID: string;
  externalTrainerID: string;
  clientID: number;
  externalAppointmentTypeID: string;
  appointmentTime: string;
  levelID: string;
};

/** What the app knows of appointments. Filled by the calendar's load and by the appointment epics. */
export type AppointmentsState = {
  /** Every appointment that was loaded, by id: those of a trainer's own calendar, and each that was opened or saved. */
  appointmentsReducer: { data: Record<number, Appointment> };
  /** What can be booked with the trainer who was last asked about. */
  appointmentTypeReducer: { appointmentType: AppointmentType[]; isLoadingAppointmentType: boolean; error?: string };
  /** Free times by trainer, place ("virtual" for none) and appointment type. They go when the add menu closes. */
  qmAvailabilityReducer: {
    fetchStatus: FetchStatus;
    availableTimes: Record<number, Record<string, Record<number, DailyTimeslots>>>;
  };
  /** The free times of the club's trainer on the day that was last asked about, in UTC. */
  appointmentAvailabilityReducer: {
    isLoading: boolean;
    duration: number;
    startTimes: string[];
    /** Only after a failure; 0 when no answer came. */
    errorCode?: number;
  };
  associatedAppointmentReducer: {
    appointments: AssociatedAppointment[];
    isLoadingAssociatedAppointments: boolean;
    errorCode?: number;
    /** The trainer that the member has chosen, by club, type and level. */
    selectedTrainerForAppointment: Record<string, ClubTrainer>;
  };
};

declare module '@/core/store/state' {
  interface RootState {
    appointments: AppointmentsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    Appointment: AppointmentToOpen;
    AppointmentsSelfBook: { date?: string };
    AppointmentShare: AppointmentShareParams;
    XolAppointmentShare: AppointmentShareParams;
  }
}
