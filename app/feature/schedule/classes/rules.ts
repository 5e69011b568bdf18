import type { DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import { type ClassStatus, ClassStatuses, type ClubClass } from '@/feature/schedule/classes/types';

/**
 * The club may let in more than fit. Such a class isn't full: the club decides about the next one as well, and where it
 * hasn't said how many fit.
 */
export const isFull = ({ clientCount, maxClients }: Pick<ClubClass, 'clientCount' | 'maxClients'>) =>
  maxClients > 0 && clientCount === maxClients;

/** Nobody can book any longer, at the latest when the class has begun. */
export const isClosed = ({ startDate, stopBookingTimeDate }: ClubClass, now: Date = new Date()) =>
  dayjs.utc(stopBookingTimeDate ?? startDate).isBefore(now);

/** Can the member wait for a place? */
export const takesWaiting = (item: ClubClass, now?: Date) =>
  Boolean(item.waitlistSupported && !item.waitlistFull && !isClosed(item, now));

export const isBooked = ({ isBooked: booked, bookedClassID }: ClubClass) => Boolean(booked || bookedClassID);

/** What the member has to do with the class; nothing when it has places. */
export const getClassStatus = (item: ClubClass, now?: Date): ClassStatus | undefined => {
  if (isBooked(item)) return ClassStatuses.IS_BOOKED;
  if (item.waitlistID) return ClassStatuses.ON_WAITLIST;
  if (!isFull(item)) return undefined;
  return takesWaiting(item, now) ? ClassStatuses.WAITLIST_AVAILABLE : ClassStatuses.CLASS_FULL;
};

const units = [
  { name: 'year', seconds: 365 * 86_400 },
  { name: 'month', seconds: 30 * 86_400 },
  { name: 'day', seconds: 86_400 },
  { name: 'hour', seconds: 3600 },
  { name: 'minute', seconds: 60 },
];

/** "2 days", "1 month": whole ones, rounded down. */
export const describeDistance = (from: DateValue, to: DateValue) => {
  const distance = Math.abs(dayjs.utc(to).diff(dayjs.utc(from), 'second'));
  const { name, seconds } = units.find((unit) => distance >= unit.seconds) ?? { name: 'second', seconds: 1 };
  const count = Math.floor(distance / seconds);
  return `${count} ${name}${count === 1 ? '' : 's'}`;
};

const messages = strings.findAClassTexts.booking;

/** Why the class can't be booked at this time, or nothing when it can. The club has the last word. */
const isBookingAvailable = (item: ClubClass, now: Date = new Date()): string | null => {
  const { startBookingTimeDate } = item;
  if (startBookingTimeDate && dayjs.utc(startBookingTimeDate).isAfter(now)) {
    return messages.tooEarly(describeDistance(startBookingTimeDate, item.startDate));
  }
  if (isClosed(item, now)) return messages.tooLate;
  if (isBooked(item)) return messages.alreadyBooked;
  if (!item.instructorName) return messages.noTrainer;
  if (isFull(item) && !item.waitlistSupported && !item.waitlistID) return messages.full;
  // Whoever is on the waitlist may take a place that has become free, however many others wait.
  if (item.waitlistFull && !item.waitlistID) return messages.waitlistFull;
  return isFull(item) ? messages.joinToWaitlist : null;
};

type BookingStep = 'book' | 'cancel' | 'joinWaitlist' | 'leaveWaitlist';

/** What the class's button does now, and what stands beside it. Without a step there is nothing that the member can do. */
export const getBookingStep = (
  item: ClubClass,
  now: Date = new Date(),
): { step: BookingStep | null; message: string | null } => {
  const message = isBookingAvailable(item, now);
  if (isBooked(item)) {
    // Without reception one can still look at yesterday's.
    const canCancel = item.bookedClassID && dayjs.utc(item.startDate).isAfter(now);
    return { step: canCancel ? 'cancel' : null, message: messages.alreadyBooked };
  }
  if (!message) return { step: 'book', message };
  // That they are told of a free place stands with the waitlist. A place that is free and can't be booked has to be explained.
  if (item.waitlistID) return { step: 'leaveWaitlist', message: message === messages.joinToWaitlist ? null : message };
  return { step: message === messages.joinToWaitlist ? 'joinWaitlist' : null, message };
};

export const getInstructorName = (name?: string) => name || strings.findAClassTexts.noTrainer;

/** "East Pier, Studio 2", or what is known of it. */
export const getLocationAndRoomName = ({ clubShortName, locationName }: ClubClass) =>
  [clubShortName, locationName].filter(Boolean).join(', ');
