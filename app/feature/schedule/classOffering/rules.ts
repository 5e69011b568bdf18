import { dayjs } from '@/common/dates/dayjs';
import { NOT_FOUND_CODE } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { getServerTime } from '@/core/server/serverClock';
import { strings } from '@/core/strings/strings';
import {
  type ClassOffering,
  type ClassOfferingStatus,
  ClassOfferingStatuses,
} from '@/feature/schedule/classOffering/types';

const texts = strings.classOfferingTexts;

/** When a class can be booked: at most `maxDays` days and at least `minHours` hours before its start. 0 means no limit. */
export type BookingWindow = { maxDays: number; minHours: number };

const noWindow: BookingWindow = { maxDays: 0, minHours: 0 };

const isFull = ({ attendentsCount, appointmentType }: ClassOffering) =>
  Boolean(appointmentType.numberOfAttendees) && attendentsCount >= (appointmentType.numberOfAttendees ?? 0);

/** Returns the reason why the class can't be booked now, or `null`. The server checks this again. */
export const getObstacle = (
  offering: ClassOffering,
  { maxDays, minHours }: BookingWindow = noWindow,
  now = new Date(getServerTime()),
): string | null => {
  const start = dayjs.utc(offering.startDate);
  // A class that has started can't be booked, even without a limit.
  if (!start.subtract(minHours, 'hour').isAfter(now)) return texts.bookingTimePassed;
  if (isFull(offering)) return texts.noMoreFreeSlots;
  if (maxDays && start.subtract(maxDays, 'day').isAfter(now)) {
    return texts.windowBookingAdvancedWeeks(Math.max(Math.floor(maxDays / 7), 1));
  }
  return null;
};

export const getClassStatus = (offering: ClassOffering, window?: BookingWindow, now?: Date): ClassOfferingStatus => {
  if (offering.isClientAlreadyBooked) return ClassOfferingStatuses.IS_BOOKED;
  const obstacle = getObstacle(offering, window, now);
  if (!obstacle) return ClassOfferingStatuses.BOOK_AVAILABLE;
  return obstacle === texts.noMoreFreeSlots ? ClassOfferingStatuses.CLASS_FULL : ClassOfferingStatuses.BOOK_UNAVAILABLE;
};

export const getClassOfferingThumbnail = ({ appointmentType }: ClassOffering) => appointmentType.imageUrl;

export const classDetailsById = (offerings: ClassOffering[]): Record<number, ClassOffering> =>
  Object.fromEntries(offerings.map((offering) => [offering.appointmentID, offering]));

/** Returns the classes with these ids, in the order of the ids. */
export const formatClassDetailsByIDs = (ids: number[], details: Record<number, ClassOffering | undefined>) =>
  ids.flatMap((id) => details[id] ?? []);

const refusals: Partial<Record<number, string>> = {
  [RefusalCode.clientOverlap]: texts.selfBookError.overlap,
  [RefusalCode.noSessionCredit]: texts.selfBookError.noSessionCredit,
  [RefusalCode.classFull]: texts.selfBookError.full,
  [RefusalCode.outsideBookingWindow]: texts.selfBookError.outsideBookingWindow,
  [RefusalCode.alreadyBooked]: texts.selfBookError.booked,
  [NOT_FOUND_CODE]: texts.selfBookError.canceled,
};

export const getSelfBookErrorMessage = (code = 0) => refusals[code] ?? texts.selfBookError.default;
