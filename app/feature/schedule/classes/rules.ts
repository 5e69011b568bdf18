import type { DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getServerTime } from '@/core/server/serverClock';
import { strings } from '@/core/strings/strings';
import { type ClassStatus, ClassStatuses, type ClubClass } from '@/feature/schedule/classes/types';

/**
 * Tells whether the class is full. A class with more clients than places doesn't count as full: the club accepts more clients
 * than fit, so it decides about the next one too. The same applies if the number of places is unknown.
 */
export const isFull = ({ clientCount, maxClients }: Pick<ClubClass, 'clientCount' | 'maxClients'>) =>
  maxClients > 0 && clientCount === maxClients;

/** Tells whether the booking is closed. It closes at the latest when the class starts. */
export const isClosed = ({ startDate, stopBookingTimeDate }: ClubClass, now = new Date(getServerTime())) =>
  dayjs.utc(stopBookingTimeDate ?? startDate).isBefore(now);

/** Tells whether the member can join the waitlist. */
export const takesWaiting = (item: ClubClass, now?: Date) =>
  Boolean(item.waitlistSupported && !item.waitlistFull && !isClosed(item, now));

export const isBooked = ({ isBooked: booked, bookedClassID }: ClubClass) => Boolean(booked || bookedClassID);

/** Returns the status of a class for the member. `undefined` if it has free places. */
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

/** Returns the time between two dates, rounded down: "2 days", "1 month". */
export const describeDistance = (from: DateValue, to: DateValue) => {
  const distance = Math.abs(dayjs.utc(to).diff(dayjs.utc(from), 'second'));
  const { name, seconds } = units.find((unit) => distance >= unit.seconds) ?? { name: 'second', seconds: 1 };
  const count = Math.floor(distance / seconds);
  return `${count} ${name}${count === 1 ? '' : 's'}`;
};

const messages = strings.findAClassTexts.booking;

/** Returns the reason why the class can't be booked now, or `null`. The club's system checks this again. */
const isBookingAvailable = (item: ClubClass, now = new Date(getServerTime())): string | null => {
  const { startBookingTimeDate } = item;
  if (startBookingTimeDate && dayjs.utc(startBookingTimeDate).isAfter(now)) {
    return messages.tooEarly(describeDistance(startBookingTimeDate, item.startDate));
  }
  if (isClosed(item, now)) return messages.tooLate;
  if (isBooked(item)) return messages.alreadyBooked;
  if (!item.instructorName) return messages.noTrainer;
  if (isFull(item) && !item.waitlistSupported && !item.waitlistID) return messages.full;
  // A member on the waitlist may take a free place, even if the waitlist is full.
  if (item.waitlistFull && !item.waitlistID) return messages.waitlistFull;
  return isFull(item) ? messages.joinToWaitlist : null;
};

type BookingStep = 'book' | 'cancel' | 'joinWaitlist' | 'leaveWaitlist';

/**
 * Returns the next action that the member can take, and the message next to the button. `step` is `null` if there is no action.
 */
export const getBookingStep = (
  item: ClubClass,
  now = new Date(getServerTime()),
): { step: BookingStep | null; message: string | null } => {
  const message = isBookingAvailable(item, now);
  if (isBooked(item)) {
    // Without a connection, the user may see a class that has already started.
    const canCancel = item.bookedClassID && dayjs.utc(item.startDate).isAfter(now);
    return { step: canCancel ? 'cancel' : null, message: messages.alreadyBooked };
  }
  if (!message) return { step: 'book', message };
  // The waitlist section already says that the member will be notified of a free place. But if a place is free and can't be
  // booked, show the reason.
  if (item.waitlistID) return { step: 'leaveWaitlist', message: message === messages.joinToWaitlist ? null : message };
  return { step: message === messages.joinToWaitlist ? 'joinWaitlist' : null, message };
};

export const getInstructorName = (name?: string) => name || strings.findAClassTexts.noTrainer;

/** Returns a text such as "East Pier, Studio 2", or the known part of it. */
export const getLocationAndRoomName = ({ clubShortName, locationName }: ClubClass) =>
  [clubShortName, locationName].filter(Boolean).join(', ');
