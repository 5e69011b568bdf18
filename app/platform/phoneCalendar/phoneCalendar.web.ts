import { sandbox } from '@/platform/sandbox/sandbox';
import { storage } from '@/platform/storage/storage';
import { standIns } from './standIns';
import { MEETING_ID, type PhoneCalendars, type PhoneEvent } from './types';

/** The storage key. The events stay when the app's own data is deleted, as in a phone's calendar. */
const KEY = '@phoneCalendar';
type Events = Record<string, PhoneEvent>;

const isOwn = (event?: PhoneEvent) => event?.notes.includes(MEETING_ID) === true;

const read = async (): Promise<Events> => JSON.parse((await storage.get(KEY)) ?? '{}');

/** The latest change. Changes run one after the other, or the later one would overwrite the earlier one. */
let lastChange: Promise<unknown> = Promise.resolve();
const change = (edit: (events: Events) => void) => {
  const done = lastChange.then(async () => {
    const events = await read();
    edit(events);
    await storage.set(KEY, JSON.stringify(events));
  });
  lastChange = done.catch(() => undefined);
  return done;
};

/** Replaces a phone's calendar in the sandbox, since browsers have none. */
export const phoneCalendar: PhoneCalendars = {
  isSupported: Boolean(sandbox),
  getCalendars: async () => standIns,
  async getEvents(calendarIDs, start, end) {
    return Object.entries(await read())
      .filter(([, event]) => calendarIDs.includes(event.calendarID) && event.endDate >= start && event.startDate <= end)
      .map(([id, { notes, description }]) => ({ id, notes, description }));
  },
  async saveEvent(event, known) {
    let id = known ?? '';
    await change((events) => {
      if (!isOwn(events[id])) id = String(1 + Math.max(0, ...Object.keys(events).map(Number)));
      events[id] = event;
    });
    return id;
  },
  removeEvent: (id) =>
    change((events) => {
      if (isOwn(events[id])) delete events[id];
    }),
};
