/*
 * Serves classes that are stored as ordinary appointments: a searchable list, a single class, and
 * self-booking. The handlers share the call's `business`, and `book` replaces the attendees on the
 * stored appointment, so later answers show the new count. The list and the single view answer for
 * a client ID that first goes through `findManaged`, while booking is for the call's own account.
 * `isOffered` decides for all three which appointments count as classes here.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { classOfferingPaths as paths } from '@/feature/schedule/classOffering/paths';
import type { ClassOffering, ClassOfferingQuery } from '@/feature/schedule/classOffering/types';
import { type Api, type Call, Refusal } from '../api';
import { hasCredit, takeCredit } from '../credits';
import { attendeeOf, type StoredAppointment } from '../seed/appointments';
import { findManaged } from './user';

/**
 * An appointment without a type counts as not private and passes. That is why `toOffering` has
 * fallbacks for the type's fields and `book` tests the type again.
 */
const isOffered = ({ appointmentSource, eventCategory, appointmentType }: StoredAppointment) =>
  appointmentSource === AppointmentSource.quillmoor &&
  eventCategory === EVENT_CATEGORY.CLASS &&
  !appointmentType?.isPrivate;

const isIn = ({ attendents = [] }: StoredAppointment, clientID: number) =>
  attendents.some(({ userID }) => userID === clientID);

/**
 * `clientID` affects `isClientAlreadyBooked` alone. `canEdit` compares the organizer with the
 * account that makes the call, which may be someone else.
 */
const toOffering = ({ business, account }: Call, one: StoredAppointment, clientID: number): ClassOffering => {
  const { id, startDate, endDate, appointmentType: type, attendents = [], locationID, notes } = one;
  const { firstName = '', lastName = '', profileIconUrl } = attendeeOf(business, one.userID);
  const place = business.locations.find((location) => location.id === locationID);
  return {
    appointmentID: id,
    startDate,
    endDate,
    appointmentType: {
      appointmentTypeID: Number(type?.appointmentTypeID),
      name: type?.name ?? '',
      duration: type?.duration ?? 0,
      numberOfAttendees: type?.numberOfAttendees,
      isVirtual: one.actionInfo?.isVideoCall ?? false,
      isPaidSession: type?.isPaidSession ?? false,
      selfCancelHours: type?.selfCancelHours,
      eventCategory: EVENT_CATEGORY.CLASS,
      imageUrl: business.classPictures[String(type?.appointmentTypeID)],
    },
    organizer: { firstName, lastName, profileIconUrl },
    attendentsCount: attendents.length,
    attendents: attendents.flatMap(({ userID, profileIconUrl: picture }) =>
      userID === undefined ? [] : { id: userID, profileIconUrl: picture },
    ),
    location: place && { name: place.name },
    notes,
    isClientAlreadyBooked: isIn(one, clientID),
    canView: true,
    canEdit: one.userID === account.id,
  };
};

/** Returns the earliest and the latest start that can be booked now. A setting of 0 means no limit. */
const windowOf = ({ business, account }: Call) => {
  // With a minimum of 2 hours and a maximum of 7 days, a call at 10:00 gives 12:00 today to 10:00
  // a week from now. Without a maximum, the text '9999' sorts after every date with a four-digit
  // year.
  const { selfBookingWindowMinHours = 0, selfBookingWindowMaxDays } = business.groups[account.groupID].settings ?? {};
  return {
    from: convertToUtc(dayjs().add(selfBookingWindowMinHours, 'hour')),
    to: selfBookingWindowMaxDays ? convertToUtc(dayjs().add(selfBookingWindowMaxDays, 'day')) : '9999',
  };
};
/**
 * Dates are compared as text, so stored start dates must have the format that `convertToUtc`
 * returns. Both ends belong to the window.
 */
const isInWindow = (call: Call, { startDate }: StoredAppointment) => {
  const { from, to } = windowOf(call);
  return startDate >= from && startDate <= to;
};

const getList = (call: Call<ClassOfferingQuery>) => {
  const { clientID, isVirtual, onlyWithinBookingWindow, startDate, endDate = '9999', start, count } = call.body;
  findManaged(call, clientID);
  // Sorts by start and then by ID, so that classes with the same start keep their order from page
  // to page.
  const found = call.business.appointments
    .filter(
      (one) =>
        isOffered(one) &&
        one.startDate >= startDate &&
        one.startDate <= endDate &&
        (isVirtual === undefined || isVirtual === Boolean(one.actionInfo?.isVideoCall)) &&
        (!onlyWithinBookingWindow || isInWindow(call, one)),
    )
    .toSorted((one, other) => one.startDate.localeCompare(other.startDate) || one.id - other.id);
  // `total` counts the matches before the page is cut: with 25 matches, a start of 20 and a count
  // of 10, the answer has 5 classes and a total of 25.
  return {
    classes: found.slice(start, start + count).map((one) => toOffering(call, one, clientID)),
    total: found.length,
  };
};

const find = ({ business }: Call, appointmentID: number) => {
  const found = business.appointments.find((one) => one.id === appointmentID && isOffered(one));
  // An appointment that exists but isn't offered gets the same answer as an unknown ID.
  if (!found) throw new Refusal(404, 'This class has been cancelled', 404);
  return found;
};

/**
 * All checks come before the first change, so a refused booking leaves the credits and the
 * attendees as they were.
 */
const book = (call: Call<{ appointmentID: number }>) => {
  const { business, account, body } = call;
  const one = find(call, body.appointmentID);
  const { appointmentType: type, attendents = [], startDate, endDate } = one;
  const refuse = (code: number, message: string): never => {
    throw new Refusal(406, message, code);
  };
  if (!type) throw new Refusal(404, 'This class has been cancelled', 404);
  if (!business.groups[account.groupID].permission?.allowClientClassSelfBooking) {
    throw new Refusal(403, 'Please ask your trainer to book this class', 403);
  }
  if (isIn(one, account.id)) refuse(RefusalCode.alreadyBooked, 'You already booked this class');
  if (!isInWindow(call, one)) refuse(RefusalCode.outsideBookingWindow, 'This class cannot be booked now');
  // A limit of 0 or none means unlimited places. With a limit of 10, the tenth attendee still gets
  // in and the eleventh is refused.
  if (type.numberOfAttendees && attendents.length >= type.numberOfAttendees) {
    refuse(RefusalCode.classFull, 'This class is full');
  }
  // Looks at appointments of every kind, not just classes. The comparisons are strict, so a class
  // from 10:00 to 11:00 doesn't clash with an appointment that starts at 11:00.
  const isBusy = business.appointments.some(
    (other) => isIn(other, account.id) && other.startDate < endDate && startDate < other.endDate,
  );
  if (isBusy) refuse(RefusalCode.clientOverlap, 'You have another appointment at this time');
  if (!hasCredit(business, account.id, type)) refuse(RefusalCode.noSessionCredit, 'You have no session credits left');
  takeCredit(business, account.id, type);
  // Builds a new list instead of pushing, because the stored appointment may have no list yet and
  // `attendents` is then just the local default.
  one.attendents = [...attendents, attendeeOf(business, account.id)];
  return { code: 0 };
};

export const classOfferingsApi: Api = {
  [paths.getList]: getList,
  [paths.get]: (call: Call<{ clientID: number; appointmentID: number }>) => {
    const { clientID, appointmentID } = call.body;
    findManaged(call, clientID);
    return toOffering(call, find(call, appointmentID), clientID);
  },
  [paths.selfBook]: book,
};
