/** Where a press on the reminder leads. */
export const REMINDER_ACTION = { CALENDAR: 'calendar.open', APPOINTMENT: 'appointment.open' } as const;
type ReminderAction = (typeof REMINDER_ACTION)[keyof typeof REMINDER_ACTION];

/** A notification that the phone shows at its time: of what is planned for a day, or before an appointment. */
export type Reminder = {
  id: string;
  title?: string;
  body: string;
  /** Milliseconds since the epoch. */
  date: number;
  /** How much of the text is worth showing where there is little room. */
  limit: number;
  action: ReminderAction;
  /** The appointment that it is for. */
  eventID?: number;
};

/**
 * The reminders that were made from the calendar last. Written anew whenever the calendar has been loaded. It is empty
 * while a trainer works in a client's session, though the trainer's own stay set on the phone.
 */
export type ReminderState = { data: Reminder[] };

declare module '@/core/store/state' {
  interface RootState {
    reminder: ReminderState;
  }
}
