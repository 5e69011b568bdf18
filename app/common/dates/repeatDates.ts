import type { Dayjs } from 'dayjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { RepeatKind, type RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/** The first given weekday of the date's month or, if the date is after the 7th, of the next month. */
const getStandardDateForEveryFirstCase = (date: Dayjs, weekday: number) => {
  const first = date.startOf('month').add(date.date() <= 7 ? 0 : 1, 'month');
  return first.add((weekday - first.day() + 7) % 7, 'day');
};

const getStandardDateForEveryLastCase = (date: Dayjs, weekday: number) => {
  const last = date.endOf('month').startOf('day');
  return last.subtract((last.day() - weekday + 7) % 7, 'day');
};

/** Sets the day of the month. A month that is too short gets its last day. */
const setDay = (month: Dayjs, day: number) => month.date(Math.min(day, month.daysInMonth()));

const count = (length: number) => Array.from({ length }, (_, i) => i);

const expand = ({ repeat, every, forNext, repeatOn, repeatFor }: RepeatOptionsRecord, start: Dayjs) => {
  const months = count(forNext + 2);
  switch (repeat) {
    case RepeatKind.Weekly:
      return count(Math.floor(repeatFor / (every + 1)) + 1).flatMap((turn) =>
        repeatOn.map((weekday) => start.add(turn * (every + 1), 'week').add((weekday - start.day() + 7) % 7, 'day')),
      );
    case RepeatKind.MonthlyOnDay: {
      const day = every + 1;
      const first = start.startOf('month').add(day < start.date() ? 1 : 0, 'month');
      return months.map((month) => setDay(first.add(month, 'month'), day));
    }
    case RepeatKind.MonthlyOnWeekday: {
      if (every < 7) return months.map((month) => getStandardDateForEveryFirstCase(start.add(month, 'month'), every));
      const weekday = every - 7;
      const isOver = getStandardDateForEveryLastCase(start, weekday).date() < start.date();
      const first = start.startOf('month').add(isOver ? 1 : 0, 'month');
      return months.map((month) => getStandardDateForEveryLastCase(first.add(month, 'month'), weekday));
    }
    default:
      return [];
  }
};

/**
 * All days on which a repeated item takes place, beginning with `startDate`. Within a week they follow the order of `repeatOn`.
 */
export const PrepareDateWithRepeatOption = (options: RepeatOptionsRecord, startDate: string) =>
  expand(options, dayjs(startDate)).map((date) => getAPIFormattedDate(date));
