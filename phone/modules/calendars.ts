import { standIns } from '@/platform/phoneCalendar/standIns';
import { isIOS } from '../engine/world';
import { isGiven } from './permissions';
import { readOwn, writeOwn } from './storage';

/* The phone's calendars. Events stay after the app has been closed. */

type Details = { title?: string; notes?: string; location?: string; startDate: string; endDate: string };
type Event = Details & { calendarID: string };
const events: Record<string, Event> = readOwn('Calendar', {});
const change = (edit: () => void) => {
  edit();
  writeOwn('Calendar', events);
};

const refuse = (reason: string) => {
  throw Object.assign(new Error(reason), { code: `${isIOS ? 'ERR' : 'E'}_${reason}` });
};
const allowed =
  <Values extends unknown[], Result>(act: (...values: Values) => Result) =>
  async (...values: Values) => {
    if (!isGiven('ExpoCalendar.CalendarPermissions')) refuse('MISSING_PERMISSIONS');
    return act(...values);
  };

const read = (id: string) => {
  const { calendarID, ...details } = events[id] ?? refuse('EVENT_NOT_FOUND');
  return { id, calendarId: calendarID, alarms: [], availability: 'busy', ...details };
};
/** True if the event is in this time. An iPhone also finds events that are only partly in it. */
const isWithin = ({ startDate, endDate }: Event, start: string, end: string) =>
  isIOS ? endDate > start && startDate < end : startDate >= start && endDate <= end;

export const phoneCalendars = {
  getCalendarsAsync: allowed(() => standIns),
  getEventsAsync: allowed((start: string, end: string, calendarIDs: string[]) =>
    Object.keys(events)
      .filter((id) => calendarIDs.includes(events[id].calendarID) && isWithin(events[id], start, end))
      .map(read),
  ),
  getEventByIdAsync: allowed(read),
  saveEventAsync: allowed(({ id, calendarId, ...details }: Details & { id?: string; calendarId?: string }) => {
    const key = id ?? String(1 + Math.max(0, ...Object.keys(events).map(Number)));
    const calendarID = calendarId ?? read(key).calendarId;
    if (!standIns.find((one) => one.id === calendarID)?.allowsModifications) refuse('EVENT_NOT_SAVED');
    change(() => {
      // On an iPhone, an update removes all fields that aren't given.
      events[key] = { ...(!isIOS && events[key]), ...details, calendarID };
    });
    return key;
  }),
  deleteEventAsync: allowed(({ id }: { id: string }) => {
    if (!events[id] && !isIOS) refuse('EVENT_NOT_DELETED');
    change(() => delete events[id]);
  }),
};
