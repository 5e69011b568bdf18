import type { AppointmentSource } from '@/common/group/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/** The kinds of bookings. */
export const EVENT_CATEGORY = {
  APPOINTMENT: 'appointment',
  CLASS: 'class',
  EXTERNAL_BOOKING: 'externalBooking',
} as const;
export type EventCategory = (typeof EVENT_CATEGORY)[keyof typeof EVENT_CATEGORY];

/** Filters the list of appointment types. */
export type TypeFilter = { ignoreDeleted?: boolean; eventCategory?: EventCategory };

/** Without an id, the form for a new appointment opens. */
export type AppointmentToOpen = { id?: number; date?: string; eventCategory?: EventCategory; senderID?: number };

/** `threadID` is the id of the conversation. `mentionsAvailable` is true if the message can mention users. */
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
/** Identifies an attendee by one of the two ids. */
export type AttendeeID = Pick<AppointmentAttendee, 'userID' | 'externalID'>;
/** The trainer of an appointment. A club's trainer may exist only in the club's system. */
export type AppointmentTrainer = Omit<AppointmentAttendee, 'checkedIn'>;

export type AppointmentType = {
  appointmentTypeID: number | string;
  name: string;
  /** In minutes. */
  duration: number;
  isActive?: boolean;
  /** True if clients can't book the type themselves. */
  isPrivate?: boolean;
  isGroupAppointment: boolean;
  numberOfAttendees?: number;
  eventCategory: EventCategory;
  appointmentSource?: AppointmentSource;
  actionInfo?: { isVideoCall?: boolean; isPhoneCall?: boolean };
  /** True if a booking takes one of the client's session credits. */
  isPaidSession?: boolean;
  /**
   * The deadline for clients to cancel or move an appointment, in hours before the start. Without it, clients can't do either.
   */
  selfCancelHours?: number;
  /** True if events in the trainer's personal calendar reduce the free times. */
  isCalendarApplied?: boolean;
  /** The id of the type in the club's system. */
  externalID?: string;
  /** The id of the type's club in the club's system. */
  externalApplicationID?: string;
};

export type Appointment = {
  id: number;
  /** The id of the trainer. */
  userID: number;
  /** In local time. The service converts it from the server's UTC. */
  startDate: string;
  /** The same start in UTC. It stays correct if the phone's time zone changes. */
  startDateUtc?: string;
  endDate: string;
  appointmentType?: AppointmentType;
  appointmentSource: AppointmentSource;
  eventCategory?: EventCategory;
  attendents?: AppointmentAttendee[];
  /** The number of attendees. In the club's system it can be greater than the length of `attendents`. */
  attendentsCount?: number;
  /** The trainer, for display to clients. */
  organizer?: AppointmentTrainer;
  /** `null` for a virtual appointment. */
  locationID?: number | null;
  locationName?: string;
  notes?: string;
  actionInfo?: { isVideoCall?: boolean; isPhoneCall?: boolean };
  /** True if the appointment belongs to a series. */
  isRecurring?: boolean;
  /** The id of the level in the club's system. */
  levelID?: string;
  /** The number of places in a club's class, if it differs from that of the type. */
  numberOfAttendeesOverride?: number;
  /** True if the business has too little video credit for a call of this length. */
  notEnoughCredit?: boolean;
  type?: 'appointment';
};

// Saving

/** Which appointments of a series to cancel. */
export const DELETE_ACTION = { single: 'single', future: 'future', all: 'all' } as const;
export type DeleteAction = (typeof DELETE_ACTION)[keyof typeof DELETE_ACTION];

export const RepeatFrequencyType = { weekly: 'weekly', monthly: 'monthly' } as const;
export const RepeatMonthlyMode = { onDay: 'onDay', onWeekDay: 'onWeekDay' } as const;
export const RepeatMonthlyEveryType = { first: 'first', last: 'last' } as const;
export type Weekday = 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday';

type RepeatMonthly =
  | { mode: typeof RepeatMonthlyMode.onDay; onDay: number }
  | { mode: typeof RepeatMonthlyMode.onWeekDay; every: keyof typeof RepeatMonthlyEveryType; weekDay: Weekday };
/** How a series repeats after its first day. */
export type RecurrencePattern =
  /** `duration` is in weeks. The series repeats on `weekDays` of every n-th week, where n is `every`. */
  | {
      frequency: typeof RepeatFrequencyType.weekly;
      duration: number;
      repeatWeekly: { every: number; weekDays: Weekday[] };
    }
  /** `duration` is in months. */
  | { frequency: typeof RepeatFrequencyType.monthly; duration: number; repeatMonthly: RepeatMonthly };

/** The values of the trainer's form. */
export type AppointmentFormOptions = {
  appointmentTypeID?: AppointmentType['appointmentTypeID'];
  locationID: number | null;
  /** In local time. */
  startTime: string;
  /** In minutes. */
  duration: number;
  repeat: RepeatOptionsRecord;
};

/** The start and end in local time. */
export type AppointmentTimes = { startDate: string; endDate: string };
/** The data that is saved for an appointment, without its times. */
export type AppointmentData = {
  appointmentTypeID?: AppointmentType['appointmentTypeID'];
  locationID?: number | null;
  notes?: string;
  attendents?: Pick<AppointmentAttendee, 'userID' | 'externalID'>[];
  actionInfo?: Appointment['actionInfo'];
  isRecurring?: boolean;
};
export type AppointmentSaveData = {
  data: AppointmentData;
  /** The dates of a series. Empty for a single appointment. */
  dates: AppointmentTimes[];
  recurrencePattern?: RecurrencePattern & { totalCount: number };
};
/** The trainer's decisions about the side effects of a change. If a necessary decision is missing, the trainer is asked. */
export type Decisions = {
  /** True to refund the credits of clients who lose their place. */
  restoreSessionCredits?: boolean;
  /** Clients of a class whom the trainer has agreed to exclude, because they have a conflict at the new time. */
  keptOut?: number[];
  /** True if the trainer accepts a conflict with their personal calendar. */
  isOverbooked?: boolean;
  /**
   * The attendees that the trainer saw before removing the appointment. Missing if the trainer has seen only one client's
   * calendar.
   */
  known?: AppointmentAttendee[];
  /** The start of the removed appointment that the trainer saw. */
  startDateUtc?: string;
};
/** A question that the trainer has to answer before a change is sent. */
export type Question =
  /** Other clients have taken the places in the meantime. */
  | { isTaken: true }
  /** The trainer's personal calendar has an event at the new time. */
  | { isOverbooked: true }
  /** These clients of a class have a conflict at the new time. */
  | { keptOut: number[] }
  /** The attendees who would lose their place. The trainer hasn't seen the `newcomers` yet. */
  | { known: AppointmentAttendee[]; newcomers: AppointmentAttendee[]; category: EventCategory }
  /** Another user has moved the appointment. */
  | { movedTo: Pick<Appointment, 'startDate' | 'startDateUtc'>; category: EventCategory }
  /** A client who has paid would lose their place. */
  | { refundOf: EventCategory };

/** A change of an appointment. Missing fields keep their value on the server. */
export type AppointmentUpdate = AppointmentData &
  AppointmentTimes &
  Decisions & {
    id: number;
    /** The fields that the trainer saw before the edit. Only fields that differ from them are changed on the server. */
    seen: AppointmentFields;
  };
export type AppointmentToRemove = Pick<Decisions, 'restoreSessionCredits' | 'known' | 'startDateUtc'> & {
  id: number;
  /** Which appointments of a series to delete. By default, only this one. */
  deleteAction?: DeleteAction;
};
/** The fields that the trainer's form can change. */
export type AppointmentFields = AppointmentTimes & Pick<AppointmentData, 'locationID' | 'notes' | 'attendents'>;
/** A client who couldn't be booked, with the reason. */
export type AddUserError = { userID: number; errorCode: number };

/** The possible reasons for a cancellation in another booking system. */
export const AppointmentCancelReasonType = {
  spam: 'spam',
  conflict: 'conflict',
  alreadyMet: 'alreadyMet',
  other: 'other',
} as const;
export type AppointmentCancelReasonType =
  (typeof AppointmentCancelReasonType)[keyof typeof AppointmentCancelReasonType];

/** The data of an appointment in a calendar day. */
export type AppointmentCalendarDetail = {
  /** In local time. */
  startDate: string;
  startDateUtc?: string;
  endDate: string;
  trainerID?: number;
  trainerName?: string;
  attendents: AppointmentAttendee[];
  isGroupAppointment: boolean;
  /** True if the user can drag the appointment to another day. */
  allowMove?: boolean;
  canEdit: boolean;
  canView: boolean;
  isVideoCall: boolean;
  appointmentSource: AppointmentSource;
  eventCategory?: EventCategory;
};

/** The categories that a request for appointments can ask for. */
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

/** A possible start time in UTC, with its status. */
export type Timeslot = { timeslot: string; availabilityStatus: AvailabilityStatus };
export type DayTimeslots = { availableCount: number; timeslots: Timeslot[] };
/** The key is the start of the local day, in UTC. */
export type DailyTimeslots = Record<string, DayTimeslots>;

/** Identifies a list of free times. `locationID` is `null` for a virtual appointment. */
export type AvailabilityKey = { trainerID: number; locationID: number | null; appointmentTypeID: number };
/** `startTime` and `endTime` are in UTC. */
export type AvailabilityRequest = AvailabilityKey & { clientID?: number; startTime: string; endTime: string };
export type SelfBookRequest = AvailabilityKey & { clientID: number; appointmentTime: string };

/** The units of the deadline until which members can cancel a club's appointment. */
export const AssociatedAppointmentCancelUnits = { minutes: 'minutes', hours: 'hours', days: 'days' } as const;
export type AssociatedAppointmentCancelUnits =
  (typeof AssociatedAppointmentCancelUnits)[keyof typeof AssociatedAppointmentCancelUnits];

export type ClubTrainer = { trainerID: number; externalTrainerID: string; name: string; profileIconUrl?: string };

/**
 * An appointment type that members can book at a club. The same type can exist at several levels, each with its own trainers.
 */
export type AssociatedAppointment = {
  externalAppointmentTypeID: string;
  eventLevelID: string;
  eventLevelName?: string;
  name: string;
  /** In minutes. */
  duration: number;
  isVideoCall?: boolean;
  /** True if the membership includes the type. */
  isFree?: boolean;
  /** How many sessions of the type the member has paid for. */
  sessionCount?: number;
  termsAndConditions?: string;
  timeBeforeEventToAllowCancelationValue?: number;
  timeBeforeEventToAllowCancelationUnit?: AssociatedAppointmentCancelUnits;
  trainers: ClubTrainer[];
  customCategories?: { categoryId: number }[];
  /** The club's own picture for the type. */
  imageUrl?: string;
};
/** A category into which a club sorts its appointment types. */
export type CustomCategory = { categoryId: number; categoryName: string };
export type AppointmentSection = { title: string; data: AssociatedAppointment[] };

/** The content of the pop-up after a booking. Unknown texts are empty. */
export type BookedAppointment = Record<
  'name' | 'startTime' | 'endTime' | 'bookedDate' | 'duration' | 'location',
  string
>;

export type XolAvailabilityRequest = {
  appointmentTypeExternalID: string;
  levelID: string;
  externalApplicationID: string;
  userID: number;
  /** Missing if the type needs no trainer. */
  trainerExternalID?: string;
};
export type XolSelfBookRequest = {
  externalApplicationID: string;
  externalTrainerID?: string;
  clientID: number;
  externalAppointmentTypeID: string;
  appointmentTime: string;
  levelID: string;
};
export type XolRescheduleRequest = {
  externalApplicationID: string;
  appointmentID: number;
  appointmentTime: string;
  clientID: number;
};

/** The appointments in the store. The calendar and the appointment epics load them. */
export type AppointmentsState = {
  /** All loaded appointments by id: the trainer's own calendar, and each appointment that was opened or saved. */
  appointmentsReducer: {
    data: Record<number, Appointment>;
    /**
     * True for each appointment that is being loaded or saved. Several can be true, because the user can open another
     * appointment during a save.
     */
    isLoading: Record<number, boolean>;
    /**
     * True for each appointment that the trainer is editing. Several can be open at the same time, one in front of the other.
     */
    editMode: Record<number, boolean>;
  };
  /** The types that clients can book with the trainer of the last request. */
  appointmentTypeReducer: { appointmentType: AppointmentType[]; isLoadingAppointmentType: boolean; error?: string };
  /** Free times by trainer, place ("virtual" for none) and appointment type. Cleared when the add menu closes. */
  qmAvailabilityReducer: {
    fetchStatus: FetchStatus;
    availableTimes: Record<number, Record<string, Record<number, DailyTimeslots>>>;
  };
  /** The free times of a club's trainer on the day of the last request, in UTC. */
  appointmentAvailabilityReducer: {
    isLoading: boolean;
    duration: number;
    startTimes: string[];
    /** Set only after an error. 0 if there was no response. */
    errorCode?: number;
  };
  associatedAppointmentReducer: {
    /** The id of the club whose appointment types are loaded. */
    externalApplicationID?: string;
    appointments: AssociatedAppointment[];
    /** The appointment types in `appointments`, grouped under the club's categories. */
    appointmentsByCategory: AppointmentSection[];
    isLoadingAssociatedAppointments: boolean;
    errorCode?: number;
    /** The trainers that the member has selected, by club, type and level. */
    selectedTrainerForAppointment: Record<string, ClubTrainer>;
    /** The booking in progress, for the pop-up that confirms it. */
    bookedAppointmentData: BookedAppointment;
  };
  /** The attendees without an account in the app, for the appointment of the last request. */
  unsyncedAttendantsReducer: { unsyncedAttendees: AppointmentAttendee[]; isLoadingUnsyncedAttendees: boolean };
  /** `hasCalendarConnection` is true if the signed-in trainer has connected a personal calendar. */
  personalCalendarReducer: { fetchStatus: FetchStatus; hasCalendarConnection: boolean };
};

/** The selected day of the redesigned booking screens, as a local date or a local date and time. */
export type AppointmentSelfBookState = { date: string };

declare module '@/core/store/state' {
  interface RootState {
    appointments: AppointmentsState;
    appointmentSelfBook: AppointmentSelfBookState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    Appointment: AppointmentToOpen;
    AppointmentsSelfBook: { date?: string };
    /** `appointmentId` is the id of the type. `editAppointmentId` is the id of an appointment to move. */
    AppointmentSelfBookSlots: { appointmentId: number; editAppointmentId?: number };
    AppointmentScreenClient: { id: number };
    AppointmentBookedPopup: BookedAppointment & { title: string };
    /** The club's appointment type to book. `editAppointmentID` is the id of an appointment to move. */
    SelectSlotScreen: {
      externalAppointmentTypeID: string;
      eventLevelID: string;
      editAppointmentID?: number;
    };
    AppointmentShare: AppointmentShareParams;
    XolAppointmentShare: AppointmentShareParams;
  }
}
