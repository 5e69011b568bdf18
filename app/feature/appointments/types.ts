import type { AppointmentSource } from '@/common/group/types';

/** What can be booked. */
export const EVENT_CATEGORY = {
  APPOINTMENT: 'appointment',
  CLASS: 'class',
  EXTERNAL_BOOKING: 'externalBooking',
} as const;
export type EventCategory = (typeof EVENT_CATEGORY)[keyof typeof EVENT_CATEGORY];

/** Without an id a new appointment is begun. */
export type AppointmentToOpen = { id?: number; date?: string; eventCategory?: EventCategory; senderID?: number };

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

/**
 * Every appointment that was loaded, by id: those of a trainer's own calendar, and each one that was opened or saved.
 * The calendar's load and the appointment epics fill it.
 */
export type AppointmentsState = { appointmentsReducer: { data: Record<number, Appointment> } };

declare module '@/core/store/state' {
  interface RootState {
    appointments: AppointmentsState;
  }
}
