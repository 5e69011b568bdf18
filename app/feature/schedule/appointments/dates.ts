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
 * Recalculates an appointment's local times from its start in UTC. The stored local times are wrong if the phone's time zone or
 * the start in UTC has changed. Returns the same object if they are correct.
 */
export const withLocalTimes = <Times extends StoredTimes>(times: Times): Times => {
  const startDate = formatDateToLocal(times.startDateUtc) ?? times.startDate;
  if (startDate === times.startDate) return times;
  const length = dayjs(times.endDate).diff(times.startDate, 'minute');
  return { ...times, startDate, endDate: getAPIFormattedDateTime(dayjs(startDate).add(length, 'minute')) };
};

/**
 * Returns the start of a new appointment. If only a date is given, as after a press on a day of the calendar, uses the next
 * full hour.
 */
export const getStartTime = (date = getAPIFormattedDate()) =>
  date.includes(' ') ? date : formatDefaultDateForAppointment(`${date} ${dayjs().format('HH:mm')}`);

/** Returns a text such as "9:00 AM – 10:00 AM". A row of the calendar shows only the start. */
export const getAppointmentTypeText = ({ startDate, endDate }: AppointmentTimes, isOnRow = false) =>
  isOnRow ? getFormatTimeOnly(startDate) : `${getFormatTimeOnly(startDate)} – ${getFormatTimeOnly(endDate)}`;

/** Returns the start of the local day, in UTC. Free times are requested and stored for such days. */
export const getStartOfDayUTC = (date: DateValue) => convertToUtc(dayjs(date).startOf('day'));
export const getStartOfNextDayUTC = (date: DateValue) =>
  convertToUtc(dayjs(date).startOf('day').add(1, 'day').startOf('day'));

type Range = { startTime: string; endTime: string };

/**
 * Splits a date range after each day on which the clocks change. The server counts days of 24 hours from the start of a range,
 * so without the split all later days would begin an hour too early or too late. The times are in UTC.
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

/** Returns the time range in which clients may book, from the start of today. The times are in UTC. */
export const getBookingWindow = (maxDays: number): Range => {
  const today = dayjs().startOf('day');
  return { startTime: convertToUtc(today), endTime: convertToUtc(today.add(maxDays + 1, 'day').startOf('day')) };
};
