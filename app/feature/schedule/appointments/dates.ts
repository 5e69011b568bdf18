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

/** A date-time of the server as local time, in the same form. */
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

/** Where a calendar was pressed the day alone is known. A new appointment begins at the next full hour then. */
export const getStartTime = (date = getAPIFormattedDate()) =>
  date.includes(' ') ? date : formatDefaultDateForAppointment(`${date} ${dayjs().format('HH:mm')}`);

/** "9:00 AM – 10:00 AM", or its start alone on a row of the calendar. */
export const getAppointmentTypeText = ({ startDate, endDate }: AppointmentTimes, isOnRow = false) =>
  isOnRow ? getFormatTimeOnly(startDate) : `${getFormatTimeOnly(startDate)} – ${getFormatTimeOnly(endDate)}`;

/** The day from its first moment here, as free times are asked for and kept. */
export const getStartOfDayUTC = (date: DateValue) => convertToUtc(dayjs(date).startOf('day'));
export const getStartOfNextDayUTC = (date: DateValue) =>
  convertToUtc(dayjs(date).startOf('day').add(1, 'day').startOf('day'));

type Range = { startTime: string; endTime: string };

/**
 * The server counts days of 24 hours from a range's start. After each day that is longer or shorter, where the clocks change,
 * the range is cut, so that all days of every part begin when they do here. The times are in UTC.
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

/** From this morning to the end of the last day on which clients may book. */
export const getBookingWindow = (maxDays: number): Range => {
  const today = dayjs().startOf('day');
  return { startTime: convertToUtc(today), endTime: convertToUtc(today.add(maxDays + 1, 'day').startOf('day')) };
};
