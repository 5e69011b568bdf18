/** What can be booked. */
export const EVENT_CATEGORY = {
  APPOINTMENT: 'appointment',
  CLASS: 'class',
  EXTERNAL_BOOKING: 'externalBooking',
} as const;
export type EventCategory = (typeof EVENT_CATEGORY)[keyof typeof EVENT_CATEGORY];

/** Without an id a new appointment is begun. */
export type AppointmentToOpen = { id?: number; date?: string; eventCategory?: EventCategory; senderID?: number };
