import type { AppointmentSource } from '@/common/group/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/** What can be booked. */
export const EVENT_CATEGORY = {
  APPOINTMENT: 'appointment',
  CLASS: 'class',
  EXTERNAL_BOOKING: 'externalBooking',
} as const;
export type EventCategory = (typeof EVENT_CATEGORY)[keyof typeof EVENT_CATEGORY];

/** Which types a list is to have. */
export type TypeFilter = { ignoreDeleted?: boolean; eventCategory?: EventCategory };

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
/** One of the two says who it is. */
export type AttendeeID = Pick<AppointmentAttendee, 'userID' | 'externalID'>;
/** Who holds it. Trainers of a club may be known to the club's system only. */
export type AppointmentTrainer = Omit<AppointmentAttendee, 'checkedIn'>;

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
  /** What the club's system calls the type and its club. */
  externalID?: string;
  externalApplicationID?: string;
};

export type Appointment = {
  id: number;
  /** The trainer whose appointment it is. */
  userID: number;
  /** In local time. The server's are in UTC, and are turned where an answer comes in. */
  startDate: string;
  /** The same start in UTC, which stays right when the phone comes into another time zone. */
  startDateUtc?: string;
  endDate: string;
  appointmentType?: AppointmentType;
  appointmentSource: AppointmentSource;
  eventCategory?: EventCategory;
  attendents?: AppointmentAttendee[];
  /** How many take part. The club's system can know of more than `attendents` names. */
  attendentsCount?: number;
  /** The trainer, as clients see them. */
  organizer?: AppointmentTrainer;
  /** None for a virtual appointment. */
  locationID?: number | null;
  locationName?: string;
  notes?: string;
  actionInfo?: { isVideoCall?: boolean; isPhoneCall?: boolean };
  /** It belongs to a series. */
  isRecurring?: boolean;
  /** The club's level of it. */
  levelID?: string;
  /** How many a class of the club has room for, where that isn't what its type says. */
  numberOfAttendeesOverride?: number;
  /** The business has no video credit left for a call of this length. */
  notEnoughCredit?: boolean;
  type?: 'appointment';
};

// Saving

/** Which ones of a series go. */
export const DELETE_ACTION = { single: 'single', future: 'future', all: 'all' } as const;
export type DeleteAction = (typeof DELETE_ACTION)[keyof typeof DELETE_ACTION];

export const RepeatFrequencyType = { weekly: 'weekly', monthly: 'monthly' } as const;
export const RepeatMonthlyMode = { onDay: 'onDay', onWeekDay: 'onWeekDay' } as const;
export const RepeatMonthlyEveryType = { first: 'first', last: 'last' } as const;
export type Weekday = 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday';

type RepeatMonthly =
  | { mode: typeof RepeatMonthlyMode.onDay; onDay: number }
  | { mode: typeof RepeatMonthlyMode.onWeekDay; every: keyof typeof RepeatMonthlyEveryType; weekDay: Weekday };
/** How a series goes on from its first day. */
export type RecurrencePattern =
  /** `duration` counts weeks. Every so many weeks it takes place on the weekdays named. */
  | {
      frequency: typeof RepeatFrequencyType.weekly;
      duration: number;
      repeatWeekly: { every: number; weekDays: Weekday[] };
    }
  /** `duration` counts months. */
  | { frequency: typeof RepeatFrequencyType.monthly; duration: number; repeatMonthly: RepeatMonthly };

/** What the trainer's form holds. */
export type AppointmentFormOptions = {
  appointmentTypeID?: AppointmentType['appointmentTypeID'];
  locationID: number | null;
  /** In local time. */
  startTime: string;
  /** Minutes. */
  duration: number;
  repeat: RepeatOptionsRecord;
};

/** In local time. */
export type AppointmentTimes = { startDate: string; endDate: string };
/** What is saved of an appointment, whenever it takes place. */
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
  /** Those of a series; none when it takes place once. */
  dates: AppointmentTimes[];
  recurrencePattern?: RecurrencePattern & { totalCount: number };
};
/** What a trainer has decided about what else a change does. They are asked about what is left out. */
export type Decisions = {
  /** Clients who no longer take part get back what they have paid with. */
  restoreSessionCredits?: boolean;
  /** Clients of a class who go, since something else keeps them from its time. */
  keptOut?: number[];
  /** The trainer's own calendar may have something else then. */
  isOverbooked?: boolean;
  /** Who loses their place with a removal. Nothing where the trainer has seen one client's calendar only. */
  known?: AppointmentAttendee[];
  /** When what is to be removed takes place, as far as the trainer knows. */
  startDateUtc?: string;
};
/** What a change would do that its trainer hasn't decided about, or doesn't know. */
export type Question =
  /** Others hold the places that were to be given away. */
  | { isTaken: true }
  /** Their own calendar has something else at the new time. */
  | { isOverbooked: true }
  /** Something else keeps these clients of a class from its time. */
  | { keptOut: number[] }
  /** A removal would put out all who are known by now. Newcomers are those whom the trainer hasn't seen there. */
  | { known: AppointmentAttendee[]; newcomers: AppointmentAttendee[]; category: EventCategory }
  /** What would be removed takes place at another time by now. */
  | { movedTo: Pick<Appointment, 'startDate' | 'startDateUtc'>; category: EventCategory }
  /** Somebody who has paid would lose their place. */
  | { refundOf: EventCategory };

/** An appointment as it is to be from now on. What is left out stays as it is. */
export type AppointmentUpdate = AppointmentData &
  AppointmentTimes &
  Decisions & {
    id: number;
    /** As the trainer saw it. Only what differs from this is changed on the server. */
    seen: AppointmentFields;
  };
export type AppointmentToRemove = Pick<Decisions, 'restoreSessionCredits' | 'known' | 'startDateUtc'> & {
  id: number;
  /** One alone, when left out. */
  deleteAction?: DeleteAction;
};
/** What the trainer's form can change of an appointment. */
export type AppointmentFields = AppointmentTimes & Pick<AppointmentData, 'locationID' | 'notes' | 'attendents'>;
/** A client who couldn't be booked, and why. */
export type AddUserError = { userID: number; errorCode: number };

/** Why an outside booking was cancelled. */
export const AppointmentCancelReasonType = {
  spam: 'spam',
  conflict: 'conflict',
  alreadyMet: 'alreadyMet',
  other: 'other',
} as const;
export type AppointmentCancelReasonType =
  (typeof AppointmentCancelReasonType)[keyof typeof AppointmentCancelReasonType];

/** An appointment as a day of the calendar holds it. */
export type AppointmentCalendarDetail = {
  /** In local time. */
  startDate: string;
  startDateUtc?: string;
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
  customCategories?: { categoryId: number }[];
  /** The club's own picture of it. */
  imageUrl?: string;
};
/** A heading under which a club offers some of its appointments. */
export type CustomCategory = { categoryId: number; categoryName: string };
export type AppointmentSection = { title: string; data: AssociatedAppointment[] };

/** What the pop-up after a booking tells; texts that aren't known may be empty. */
export type BookedAppointment = Record<
  'name' | 'startTime' | 'endTime' | 'bookedDate' | 'duration' | 'location',
  string
>;

export type XolAvailabilityRequest = {
  appointmentTypeExternalID: string;
  levelID: string;
  externalApplicationID: string;
  userID: number;
  /** Some of what a club offers needs no trainer. */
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

/** What the app knows of appointments. Filled by the calendar's load and by the appointment epics. */
export type AppointmentsState = {
  /** Every appointment that was loaded, by id: those of a trainer's own calendar, and each that was opened or saved. */
  appointmentsReducer: {
    data: Record<number, Appointment>;
    /** Which of them are being loaded or changed. One that its user has left may still be, while another one is open. */
    isLoading: Record<number, boolean>;
    /** The appointments that the trainer is editing. One can be opened over another. */
    editMode: Record<number, boolean>;
  };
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
    /** Whose offer it is. */
    externalApplicationID?: string;
    appointments: AssociatedAppointment[];
    /** The same under the club's headings, for the listing. */
    appointmentsByCategory: AppointmentSection[];
    isLoadingAssociatedAppointments: boolean;
    errorCode?: number;
    /** The trainer that the member has chosen, by club, type and level. */
    selectedTrainerForAppointment: Record<string, ClubTrainer>;
    /** What is being booked, for the pop-up that follows. */
    bookedAppointmentData: BookedAppointment;
  };
  /** Who takes part without being in the app, of the appointment that was last asked about. */
  unsyncedAttendantsReducer: { unsyncedAttendees: AppointmentAttendee[]; isLoadingUnsyncedAttendees: boolean };
  /** Has the signed-in trainer connected a personal calendar? */
  personalCalendarReducer: { fetchStatus: FetchStatus; hasCalendarConnection: boolean };
};

/** The day that the redesigned booking screens show; any text that reads as a local date or time. */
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
    /** `appointmentId` is the type's, `editAppointmentId` that of the appointment which gets another time. */
    AppointmentSelfBookSlots: { appointmentId: number; editAppointmentId?: number };
    AppointmentScreenClient: { id: number };
    AppointmentBookedPopup: BookedAppointment & { title: string };
    /** What is to be booked with the club, or given another time there. */
    SelectSlotScreen: {
      externalAppointmentTypeID: string;
      eventLevelID: string;
      editAppointmentID?: number;
    };
    AppointmentShare: AppointmentShareParams;
    XolAppointmentShare: AppointmentShareParams;
  }
}
