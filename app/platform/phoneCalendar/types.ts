/** The app recognizes its own events by this text in their notes. */
export const MEETING_ID = 'meetingid: ';

/** One of the phone's calendars. */
export type PhoneCalendar = {
  id: string;
  title: string;
  /** False for calendars to which an app can't add events, such as public holidays. */
  allowsModifications: boolean;
};

export type PhoneEvent = {
  calendarID: string;
  title: string;
  /** ISO 8601. */
  startDate: string;
  endDate: string;
  notes: string;
  description: string;
};

/** An event in the calendar. The event's text is in `description` on Android and in `notes` on an iPhone. */
type FoundEvent = { id: string; notes?: string; description?: string };

/** Reads and changes the phone's calendars. All calls fail without the permission for them. */
export type PhoneCalendars = {
  /** True if the device has calendars. */
  isSupported: boolean;
  getCalendars: () => Promise<PhoneCalendar[]>;
  /** The events in these calendars between two date-times in ISO 8601. */
  getEvents: (calendarIDs: string[], start: string, end: string) => Promise<FoundEvent[]>;
  /** Updates the app's event with this id. Creates a new one if there is no such event. Resolves with the event's id. */
  saveEvent: (event: PhoneEvent, id?: string) => Promise<string>;
  /** Deletes an event of the app. Also resolves if the user has already deleted it. Never deletes other events. */
  removeEvent: (id: string) => Promise<void>;
};
