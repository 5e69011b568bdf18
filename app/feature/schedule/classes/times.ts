import {
  type DateValue,
  DisplayDateDateFormat,
  DisplayTimeFormat,
  getAPIFormattedDate,
  getAPIFormattedDateTime,
  getDateMoment,
  getFormattedDate,
} from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { compareTimes } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import type { ClubClass, DateRange, LocalClass } from '@/feature/schedule/classes/types';

export const mapClassTimeToLocal = (item: ClubClass): LocalClass => ({
  ...item,
  localStartDate: getAPIFormattedDateTime(item.startDate, true),
  localEndDate: getAPIFormattedDateTime(item.endDate, true),
});

/** Returns the classes that aren't over yet, with local times. */
export const getCurrentClasses = (classes: ClubClass[], now: DateValue = new Date()) =>
  classes.map(mapClassTimeToLocal).filter(({ localEndDate }) => !dayjs(localEndDate).isBefore(now));

/**
 * Returns the classes within a range of local times. The server's list can contain others if the club is in another
 * time zone.
 */
export const getClassesWithin = ({ startDate, endDate }: DateRange, classes: LocalClass[]) =>
  classes.filter(({ localStartDate }) => startDate <= localStartDate && localStartDate <= endDate);

type Time = { date: DateValue; showDay?: boolean; isUTC?: boolean };

/** Returns a text such as "6:30 PM" or "Monday, 3 Jun, 6:30 PM". */
export const formatClassTime = ({ date, showDay = false, isUTC = false }: Time) =>
  getDateMoment(date, isUTC).format(showDay ? `${DisplayDateDateFormat}, ${DisplayTimeFormat}` : DisplayTimeFormat);
export const formatBookedDate = (localDate: DateValue) => getFormattedDate(localDate, DisplayDateDateFormat);

export const getMinutes = (start: DateValue, end: DateValue) => dayjs(end).diff(start, 'minute');

export const getClassStartTime = (localDate: DateValue) => formatClassTime({ date: localDate });
export const getClassDuration = (start: DateValue, end: DateValue) =>
  strings.classListReimagine.duration(getMinutes(start, end));
export const getClassVacancy = (clientCount: number, maxClients: number) =>
  strings.classListReimagine.enrolled(clientCount, maxClients);

type ClassDay = { title: string; data: LocalClass[]; date: string };

/**
 * Returns a section for each day of the range, including days without classes. Returns an empty list if there are no classes at
 * all.
 */
export const buildListData = (classes: LocalClass[], startDate: DateValue, endDate: DateValue): ClassDay[] => {
  if (!classes.length) return [];
  const first = dayjs(startDate).startOf('day');
  const count = dayjs(endDate).startOf('day').diff(first, 'day', true);
  const inOrder = [...classes].sort((one, other) => compareTimes(one.localStartDate, other.localStartDate));
  // Round the number of days, because a day on which the clocks change isn't 24 hours long.
  return Array.from({ length: Math.max(Math.round(count) + 1, 0) }, (_, index) => {
    const day = first.add(index, 'day');
    const date = getAPIFormattedDate(day);
    return {
      title: getFormattedDate(day, DisplayDateDateFormat),
      data: inOrder.filter(({ localStartDate }) => getAPIFormattedDate(localStartDate) === date),
      date,
    };
  });
};
