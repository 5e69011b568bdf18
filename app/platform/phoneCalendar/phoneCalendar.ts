import {
  createEventAsync,
  deleteEventAsync,
  EntityTypes,
  getCalendarsAsync,
  getEventAsync,
  getEventsAsync,
  updateEventAsync,
} from 'expo-calendar/legacy';
import { MEETING_ID, type PhoneCalendars } from './types';

/**
 * Finds an event that the app has created. `undefined` if the user has deleted it in the calendar app, or if the id now belongs
 * to another event, which happens after the calendar was set up again. Other errors are thrown.
 */
const find = async (id: string) => {
  try {
    const event = await getEventAsync(id);
    return event.notes?.includes(MEETING_ID) ? event : undefined;
  } catch (failure) {
    if (String((failure as { code?: string }).code).endsWith('EVENT_NOT_FOUND')) return;
    throw failure;
  }
};

export const phoneCalendar: PhoneCalendars = {
  isSupported: true,
  async getCalendars() {
    const calendars = await getCalendarsAsync(EntityTypes.EVENT);
    return calendars.map(({ id, title, allowsModifications }) => ({ id, title, allowsModifications }));
  },
  async getEvents(calendarIDs, start, end) {
    const events = await getEventsAsync(calendarIDs, new Date(start), new Date(end));
    return events.map(({ id, notes }) => ({ id, notes }));
  },
  async saveEvent({ calendarID, title, startDate, endDate, notes }, id) {
    const event = { title, startDate, endDate, notes };
    const found = id ? await find(id) : undefined;
    if (!found) return createEventAsync(calendarID, event);
    // An update removes all fields that aren't given, so pass on those that the user has set.
    const { alarms, availability, location } = found;
    return updateEventAsync(found.id, { ...event, alarms, availability, location });
  },
  async removeEvent(id) {
    if (await find(id)) await deleteEventAsync(id);
  },
};
