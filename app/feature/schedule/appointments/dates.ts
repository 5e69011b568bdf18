import {
  convertToUtc,
  type DateValue,
  getAPIFormattedDate,
  getAPIFormattedDateTime,
  getFormatTimeOnly,
} from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { formatDefaultDateForAppointment } from '@/common/dates/dayTitles';
import type { AppointmentTimes } from '@/feature/schedule/appointments/types';

/** Converts a date and time of the server to local time, in the same format. */
export const formatDateToLocal = <Value extends string | undefined>(date: Value) =>
  (date && getAPIFormattedDateTime(date, true)) as Value;

type StoredTimes = AppointmentTimes & { startDateUtc?: string };
/**
 * Recalculates an appointment's local times from its start in UTC. They differ after the phone has come into another time zone, or
 * if the appointment was given another start in UTC. Otherwise it returns the same object.
 */
export const withLocalTimes = <Times extends StoredTimes>(times: Times): Times => {
  const startDate = formatDateToLocal(times.startDateUtc) ?? times.startDate;
  if (startDate === times.startDate) return times;
  const length = dayjs(times.endDate).diff(times.startDate, 'minute');
  return { ...times, startDate, endDate: getAPIFormattedDateTime(dayjs(startDate).add(length, 'minute')) };
};

/** A press on the calendar only tells the day. Then a new appointment starts at the next full hour. */
export const getStartTime = (date = getAPIFormattedDate()) =>
  date.includes(' ') ? date : formatDefaultDateForAppointment(`${date} ${dayjs().format('HH:mm')}`);

/** "9:00 AM – 10:00 AM", or only the start for a row of the calendar. */
export const getAppointmentTypeText = ({ startDate, endDate }: AppointmentTimes, isOnRow = false) =>
  isOnRow ? getFormatTimeOnly(startDate) : `${getFormatTimeOnly(startDate)} – ${getFormatTimeOnly(endDate)}`;

/** The start of the local day in UTC. Free times are requested and stored for such days. */
export const getStartOfDayUTC = (date: DateValue) => convertToUtc(dayjs(date).startOf('day'));
export const getStartOfNextDayUTC = (date: DateValue) =>
  convertToUtc(dayjs(date).startOf('day').add(1, 'day').startOf('day'));

type Range = { startTime: string; endTime: string };

/**
 * Splits a date range after each day that isn't 24 hours long because the clocks change. The server counts days of 24 hours
 * from the start of a range, so only then do all its days begin at local midnight. The times are in UTC.
 */
export const handlesDST = ({ startTime, endTime }: Range): Range[] => {
  const end = dayjs.utc(endTime).local();
  const parts: Range[] = [];
  let start = startTime;
  let day = dayjs.utc(startTime).local().startOf('day');
  while (day.isBefore(end)) {
    const next = day.add(1, 'day').startOf('day');
    if (next.isBefore(end) && next.diff(day, 'hour') !== 24) {
      parts.push({ startTime: start, endTime: convertToUtc(next.subtract(1, 'second')) });
      start = convertToUtc(next);
    }
    day = next;
  }
  return [...parts, { startTime: start, endTime }];
};

/** The range from this morning to the end of the last day that clients may book. */
export const getBookingWindow = (maxDays: number): Range => {
  const today = dayjs().startOf('day');
  return { startTime: convertToUtc(today), endTime: convertToUtc(today.add(maxDays + 1, 'day').startOf('day')) };
};
