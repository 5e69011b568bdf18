import {
  createEventAsync,
  deleteEventAsync,
  EntityTypes,
  getCalendarsAsync,
  getEventAsync,
  getEventsAsync,
  updateEventAsync,
} from 'expo-calendar/legacy';
import type { PhoneCalendars } from './types';

/** Users delete events in the phone's own calendar app. Any other failure must not pass for that. */
const exists = async (id: string) => {
  try {
    await getEventAsync(id);
    return true;
  } catch (failure) {
    if (String((failure as { code?: string }).code).endsWith('EVENT_NOT_FOUND')) return false;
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
    return id && (await exists(id)) ? updateEventAsync(id, event) : createEventAsync(calendarID, event);
  },
  async removeEvent(id) {
    if (await exists(id)) await deleteEventAsync(id);
  },
};
