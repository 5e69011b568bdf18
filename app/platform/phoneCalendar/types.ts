/** By this in their text the app knows the events that it has written. */
export const MEETING_ID = 'meetingid: ';

/** One of the phone's calendars. */
export type PhoneCalendar = {
  id: string;
  title: string;
  /** Others, such as a country's holidays, take no events from an app. */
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

/** What is found: Android calls the text of an event its description, an iPhone its notes. */
type FoundEvent = { id: string; notes?: string; description?: string };

/** The phone's calendars. All of it needs the permission for them, and fails without. */
export type PhoneCalendars = {
  /** Does this device have calendars? */
  isSupported: boolean;
  getCalendars: () => Promise<PhoneCalendar[]>;
  /** The events of these calendars between two date-times in ISO 8601. */
  getEvents: (calendarIDs: string[], start: string, end: string) => Promise<FoundEvent[]>;
  /** Rewrites the app's event with this id, or writes a new one when there is none (any more). Resolves with its id. */
  saveEvent: (event: PhoneEvent, id?: string) => Promise<string>;
  /** Resolves also when the user has deleted the event, and leaves one alone that isn't the app's. */
  removeEvent: (id: string) => Promise<void>;
};
