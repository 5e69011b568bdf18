import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { RefusalCode } from '@/core/server/refusalCodes';
import { AvailabilityStatus, type Timeslot } from '@/feature/schedule/appointments/types';
import { Refusal } from './api';
import type { Business } from './business';

type Hours = { from: number; to: number };
type Wanted = { trainerID: number; clientID?: number; duration: number; minHours?: number };

const STEP = 30;

/**
 * Returns which calendar has a conflict with this time, if any. `id` is the appointment that is being moved. It doesn't
 * conflict with itself.
 */
const findCollision = (
  { appointments, personalCalendars }: Business,
  { trainerID, clientID, duration }: Wanted,
  start: string,
  id = 0,
) => {
  const end = dayjs.utc(start).add(duration, 'minute').format('YYYY-MM-DD HH:mm:ss');
  const isInPersonalCalendar = personalCalendars[trainerID]?.events.some(({ day, from, to }) => {
    const begin = dayjs.utc(start).local();
    const minutes = begin.hour() * 60 + begin.minute();
    return day === begin.day() && minutes < to * 60 && from * 60 < minutes + duration;
  });
  const others = appointments.filter((one) => one.id !== id && one.startDate < end && start < one.endDate);
  if (others.some(({ userID }) => userID === trainerID)) return AvailabilityStatus.trainerEvent;
  const isTheirs = others.some(({ attendents = [] }) => attendents.some(({ userID }) => userID === clientID));
  if (isTheirs) return AvailabilityStatus.clientEvent;
  return isInPersonalCalendar ? AvailabilityStatus.personalEvent : undefined;
};

/** Returns the possible start times of a day, with their availability. `day` is the start of the day in UTC. */
export const timesOfDay = (business: Business, wanted: Wanted, day: string, hours: Hours[]): Timeslot[] => {
  const earliest = convertToUtc(dayjs().add(wanted.minHours ?? 1, 'hour'));
  const morning = dayjs.utc(day).local();
  return hours.flatMap(({ from, to }) => {
    const count = Math.max(0, Math.floor((to * 60 - from * 60 - wanted.duration) / STEP) + 1);
    return Array.from({ length: count }, (_, index) => {
      const minute = from * 60 + index * STEP;
      // Sets the local time directly. Adding hours to midnight would be wrong by one hour when the clocks change.
      const timeslot = convertToUtc(morning.hour(Math.floor(minute / 60)).minute(minute % 60));
      const availabilityStatus =
        timeslot < earliest
          ? AvailabilityStatus.bookingWindow
          : (findCollision(business, wanted, timeslot) ?? AvailabilityStatus.available);
      return { timeslot, availabilityStatus };
    });
  });
};

/** Rejects a time that has been booked in the meantime. */
export const refuseTaken = (business: Business, wanted: Wanted, start: string, id?: number) => {
  const collision = findCollision(business, wanted, start, id);
  if (collision === AvailabilityStatus.trainerEvent) {
    const message = 'This time has just been taken. Please choose another one.';
    throw new Refusal(406, message, RefusalCode.trainerOverlap);
  }
  if (collision === AvailabilityStatus.personalEvent) {
    const message = 'Your trainer is busy at this time. Please choose another one.';
    throw new Refusal(406, message, RefusalCode.personalEventOverlap);
  }
  if (collision) {
    throw new Refusal(406, 'You have another appointment at this time.', RefusalCode.clientOverlap);
  }
};
