/** The screen that a press on the reminder opens. */
export const REMINDER_ACTION = { CALENDAR: 'calendar.open', APPOINTMENT: 'appointment.open' } as const;
type ReminderAction = (typeof REMINDER_ACTION)[keyof typeof REMINDER_ACTION];

/** A notification that the phone shows at a given time. It lists the day's items or announces an appointment. */
export type Reminder = {
  id: string;
  title?: string;
  body: string;
  /** In milliseconds since 1970. */
  date: number;
  /** How many characters of the reminder's text to show if there is little space. */
  limit: number;
  action: ReminderAction;
  /** The id of the appointment. */
  eventID?: number;
};

/**
 * The reminders that were last created from the calendar. They are created again each time the calendar is loaded. While a
 * client is selected, the list is empty, but the trainer's own reminders stay on the phone.
 */
export type ReminderState = { data: Reminder[] };

declare module '@/core/store/state' {
  interface RootState {
    reminder: ReminderState;
  }
}
