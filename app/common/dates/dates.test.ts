import * as dateHelpers from '@/common/dates/dateHelpers';
import {
  formatDate,
  formatDateTitle,
  formatDefaultDateForAppointment,
  formatMenuAddTitle,
} from '@/common/dates/dayTitles';
import { isFutureDate } from '@/common/dates/isFutureDate';
import * as timeHelpers from '@/common/dates/timeHelpers';

const now = new Date(2025, 2, 10, 15, 30);
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

/** The given local time in UTC, as the server writes it. */
const inUtc = (date: Date) => date.toISOString().slice(0, 19).replace('T', ' ');

test('date-times are sent and read in UTC, and shown in local time', () => {
  const written = inUtc(now);
  expect(dateHelpers.convertToUtc(now)).toBe(written);
  expect(dateHelpers.getAPIFormattedDateTime(written, true)).toBe('2025-03-10 15:30:00');
  expect(dateHelpers.getFormatDateTime(written, true)).toBe('10 Mar 2025, 3:30 PM');
  expect(dateHelpers.getAPIFormattedDate('2025-03-10 23:59:00')).toBe('2025-03-10');
  expect(dateHelpers.getAPIFormattedDate()).toBe('2025-03-10');
  expect(timeHelpers.diffUtcToNow(inUtc(new Date(2025, 2, 10, 15, 29)), timeHelpers.DIFF_UNITS.SECONDS)).toBe(60);
});

test('a day of another year is shown with its year', () => {
  expect(dateHelpers.getFormattedDayMonth('2025-03-08')).toBe('8 Mar');
  expect(dateHelpers.getFormattedDayMonth('2024-03-08')).toBe('8 Mar 2024');
});

test.each([
  [undefined, 'Not yet'],
  [new Date(2025, 2, 10, 15, 29, 30), 'Just now'],
  [new Date(2025, 2, 10, 18, 0), 'Just now'],
  [new Date(2025, 2, 10, 15, 10), '20 min ago'],
  [new Date(2025, 2, 10, 14, 0), '1 hour ago'],
  [new Date(2025, 2, 9, 23, 0), 'Yesterday'],
  [new Date(2025, 2, 7, 23, 0), '3 days ago'],
  [new Date(2025, 2, 14), '14 Mar 2025'],
])('%s is shown as "%s"', (date, text) => {
  expect(timeHelpers.formatDateTime(date && inUtc(date), true, true)).toBe(text);
});

test('a time of the day before is "Yesterday", even if that day had only 23 hours', () => {
  jest.setSystemTime(new Date(2025, 8, 8, 12));
  expect(timeHelpers.formatDateTime(new Date(2025, 8, 7, 1))).toBe('Yesterday');
});

test('without `daysAgo` an older UTC time is shown as its local date', () => {
  const lateInTheEvening = inUtc(new Date(2025, 2, 7, 23, 30));
  expect(timeHelpers.formatDateTime(lateInTheEvening, true, false, 'D MMM YYYY')).toBe('7 Mar 2025');
});

test.each([
  [0, '0:00', '0 sec', '0s', '0 sec'],
  [30, '0:30', '30 sec', '30s', '30 sec'],
  [300, '5:00', '5 min', '5m', '5 min'],
  [3930.7, '1:05:30', '1 hr 5 min 30 sec', '1h 5m 30s', '1h 5m 30s'],
])('formats a duration of %d seconds', (seconds, clock, long, short, medium) => {
  expect(timeHelpers.formatTime(seconds)).toBe(clock);
  expect(timeHelpers.formatTime(seconds, true)).toBe(long);
  expect(timeHelpers.formatShortTime(seconds)).toBe(short);
  expect(timeHelpers.formatMediumOrShortTime(seconds)).toBe(medium);
});

test('the parts of a missing duration are empty for a picker', () => {
  const { getHours, getMinutesRemain, getSeconds } = timeHelpers;
  expect([getHours, getMinutesRemain, getSeconds].map((read) => read(3930, ''))).toEqual([1, 5, 30]);
  expect([getHours, getMinutesRemain, getSeconds].map((read) => read(undefined, ''))).toEqual(['', '', '']);
});

test('enumerating days includes the first and the last one', () => {
  expect(timeHelpers.enumerateDaysBetweenDates('2025-03-08', '20250310')).toEqual([
    '2025-03-08',
    '2025-03-09',
    '2025-03-10',
  ]);
  expect(timeHelpers.enumerateDaysBetweenDates('2025-01-01', '2025-12-31')).toHaveLength(365);
  expect(timeHelpers.enumerateDaysBetweenDates('2025-03-11', '2025-03-10')).toEqual([]);
});

test('every day of the year counts as one, also where the clocks change', () => {
  const days = timeHelpers.enumerateDaysBetweenDates('2025-01-01', '2025-12-31');
  expect(new Set(days).size).toBe(365);
  const steps = days.map((day, i) => timeHelpers.daysBetween(days[Math.max(i - 2, 0)], day));
  expect(steps).toEqual([0, 1, ...Array(363).fill(2)]);
});

test("a time later today isn't a future date", () => {
  const days = ['2025-03-09', '2025-03-10', '2025-03-10 23:59:59', '2025-03-11'];
  expect(days.map((day) => isFutureDate(day))).toEqual([false, false, false, true]);
});

test('formats days for titles', () => {
  expect([formatDate('2025-03-10'), formatDate('2025-03-10', 'D/M'), formatDate('2025-03-08')]).toEqual([
    'Today',
    '10/3',
    '8 Mar 2025',
  ]);
  expect([[], ['2025-03-09'], ['2025-03-09', '2025-03-10']].map((days) => formatMenuAddTitle(days, 'Add'))).toEqual([
    'Add',
    'Yesterday',
    '2 days',
  ]);
  expect(
    [[], ['2025-03-09'], ['2025-03-09', '2025-03-10', '2025-03-12']].map((days) =>
      formatDateTitle(days, 'DD MMM YYYY'),
    ),
  ).toEqual(['', '09 Mar 2025', '09 Mar 2025 – 12 Mar 2025']);
});

test('a new appointment begins at the next full hour of the same day', () => {
  expect(['2025-03-10 15:30', '2025-03-10 23:30'].map(formatDefaultDateForAppointment)).toEqual([
    '2025-03-10 16:00:00',
    '2025-03-10 23:00:00',
  ]);
});
