import { APIFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { type CalendarDay, CalendarItemType, type CalendarRange } from '@/feature/schedule/calendar/types';
import {
  SYNC_TYPES,
  type SyncedAppointment,
  type SyncedEvent,
  type SyncType,
} from '@/feature/schedule/calendarSync/types';
import { MEETING_ID } from '@/platform/phoneCalendar/types';

const texts = strings.calendarSync;

/**
 * This text marks an event as an appointment of this app, so that other services that read the phone's calendar recognize it.
 */
export const DEFAULT_SYNC_DESCRIPTION = "### Please don't modify this line of text QMAPPTBKSCHDHLDRID ###";
const meetingID = new RegExp(`${MEETING_ID}(\\d+)`);

/** Returns the text for an event. An iPhone shows the event's `notes`, Android its `description`, so both are set. */
export const getEventDescription = (id: number, isMarked: boolean) => {
  const text = `${MEETING_ID}${id}${isMarked ? `\n\n${DEFAULT_SYNC_DESCRIPTION}` : ''}`;
  return { notes: text, description: text };
};

/** Returns the id of the appointment for which the app wrote this event. `undefined` for other events. */
export const getMeetingID = ({ notes = '', description = '' }: { notes?: string; description?: string }) => {
  const [, id] = meetingID.exec(notes) ?? meetingID.exec(description) ?? [];
  return id && Number(id);
};

/** Returns the title of an event. Clients see the trainer's name, and trainers see the clients' names. */
export const generateTitle = (
  title = '',
  { trainerName = '', attendents }: Pick<SyncedAppointment['detail'], 'trainerName' | 'attendents'>,
  isClient: boolean,
) => {
  const [first = '', ...others] = attendents.map(({ firstName = '', lastName = '' }) =>
    `${firstName} ${lastName}`.trim(),
  );
  return texts.eventTitle(title, isClient ? trainerName : texts.clients(first, others.length));
};

export const convertToCalendarDateFormat = (date: string) => dayjs(date).toISOString();

const dayOf = ({ detail }: SyncedAppointment) => detail.startDate.slice(0, APIFormat.length);
const isWithin = (appointment: SyncedAppointment, startDate: string, endDate: string) =>
  dayOf(appointment) >= startDate && dayOf(appointment) <= endDate;

export const getSyncedEvents = ({ calendarSync }: RootState) => calendarSync.events.map(({ event }) => event);

export const extractIncomingEvents = (days: CalendarDay[]) =>
  days.flatMap(({ items }) => items.filter((item) => item.type === CalendarItemType.Appointment));

export const extractIncomingEventsWithinDateRange = (days: CalendarDay[], startDate: string, endDate: string) =>
  extractIncomingEvents(days).filter((appointment) => isWithin(appointment, startDate, endDate));

export const extractSyncedEventsWithinDateRange = (events: SyncedEvent[], startDate: string, endDate: string) =>
  events.filter(({ event }) => isWithin(event, startDate, endDate));

// Days that have been read

export const checkHasCalendarBeenRead = (start: string, end: string, readStart: string, readEnd: string) =>
  readStart <= start && end <= readEnd;

const shift = (date: string, days: number) => dayjs(date).add(days, 'day').format(APIFormat);

/**
 * Returns the days for which the phone's calendar hasn't been searched for old events yet. Both dates are empty if there are
 * none.
 */
export const getDateRangeToRead = (start: string, end: string, readStart = '', readEnd = ''): CalendarRange => {
  if (!readStart || !readEnd) return { startDate: start, endDate: end };
  if (checkHasCalendarBeenRead(start, end, readStart, readEnd)) return { startDate: '', endDate: '' };
  const [afterRead, beforeRead] = [shift(readEnd, 1), shift(readStart, -1)];
  return {
    startDate: start < readStart || start > afterRead ? start : afterRead,
    endDate: end > readEnd || end < beforeRead ? end : beforeRead,
  };
};

// Changes since the last sync

/** Everything that the phone's calendar shows of an appointment. */
const lookOf = ({ title, detail }: SyncedAppointment) =>
  [detail.startDate, detail.endDate, ...[true, false].map((isClient) => generateTitle(title, detail, isClient))].join();
export const isWrittenAs = (written: SyncedAppointment, appointment: SyncedAppointment) =>
  lookOf(written) === lookOf(appointment);

/** Compares the written appointments with the loaded ones. Events on days that aren't loaded stay unchanged. */
export const determineSyncTypes = (
  written: SyncedAppointment[],
  incoming: SyncedAppointment[],
  range: CalendarRange,
) => {
  const changes: { event: SyncedAppointment; type: SyncType }[] = [];
  const writtenByID = new Map(written.map((event) => [event.id, event]));
  for (const event of incoming) {
    const before = writtenByID.get(event.id);
    if (!before) changes.push({ event, type: SYNC_TYPES.added });
    else if (!isWrittenAs(before, event)) changes.push({ event, type: SYNC_TYPES.updated });
  }
  const incomingIDs = new Set(incoming.map(({ id }) => id));
  for (const event of written) {
    if (!incomingIDs.has(event.id) && isWithin(event, range.startDate, range.endDate)) {
      changes.push({ event, type: SYNC_TYPES.removed });
    }
  }
  return changes;
};
