/*
 * Serves club classes: search and filter choices, booking, cancelling and the waitlist. Classes
 * are found by club and external ID, but a booking is known by the ID of the appointment linked to
 * the class, which `toClass` hands out as `bookedClassID` and `cancel` takes back as `classID`.
 * Some classes cost a session, which `book` takes and `cancel` returns. The waitlist doesn't
 * assign places: when a full class loses a member, those waiting are notified and have to book
 * like anybody else.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { RefusalCode } from '@/core/server/refusalCodes';
import { findAClassPaths as paths } from '@/feature/schedule/classes/paths';
import {
  type AvailableClassesAnswer,
  type AvailableClassesRequest,
  type ClassBookingRequest,
  type ClassFilterRequest,
  type ClassFilterValues,
  type ClassImageRequest,
  type ClassRequest,
  type ClubClass,
  TimeOfDay,
} from '@/feature/schedule/classes/types';
import { type Api, type Call, Refusal } from '../api';
import { countOf, isBookedBy, isFull, isWaitlistFull, takePlace, wait } from '../classBooking';
import { findBookable, giveSessionBack, hasSession, takeSession } from '../clubSessions';
import type { StoredClass } from '../seed/classes';
import { isFavorite } from './clubs';
import { leave } from './selfBooking';
import { findManaged } from './user';

const trainerNameOf = ({ business }: Call, id?: number) =>
  business.clubTrainers.find(({ trainerID }) => trainerID === id)?.name;
/**
 * Classes store the internal trainer ID, while search requests and answers use this external one.
 */
const trainerCodeOf = ({ business }: Call, id?: number) =>
  business.clubTrainers.find(({ trainerID }) => trainerID === id)?.externalTrainerID;
const clubOf = ({ business }: Call, id: string) =>
  business.connectedLocations.find(({ externalApplicationID }) => externalApplicationID === id);

/**
 * The same class looks different for each member: `isBooked`, `bookedClassID` and `waitlistID`
 * depend on `userID`. The app needs the last two to cancel or to leave the waitlist, so they are
 * undefined when there is nothing to cancel or leave.
 */
const toClass = (call: Call, one: StoredClass, userID: number): ClubClass => {
  const { business } = call;
  const { type, level, waitlist } = one;
  const isBooked = isBookedBy(business, one, userID);
  return {
    externalID: one.externalID,
    externalApplicationID: one.externalApplicationID,
    className: one.name,
    classTypeName: type.name,
    externalClassTypeID: type.id,
    levelID: level?.id,
    levelName: level?.name,
    instructorName: trainerNameOf(call, one.trainerID),
    externalTrainerID: trainerCodeOf(call, one.trainerID),
    startDate: one.startDate,
    endDate: one.endDate,
    startBookingTimeDate: one.startBookingTimeDate,
    stopBookingTimeDate: one.stopBookingTimeDate,
    clientCount: countOf(business, one),
    maxClients: one.places,
    isBooked,
    bookedClassID: isBooked ? one.appointmentID : undefined,
    waitlistSupported: Boolean(waitlist),
    waitlistFull: isWaitlistFull(one),
    waitlistID: waitlist?.entries.find((entry) => entry.userID === userID)?.id,
    ClassTypeImage: type.imageUrl,
    locationName: one.room,
    clubShortName: clubOf(call, one.externalApplicationID)?.locationName.replace('Harbour Club ', ''),
    termsAndConditions: type.terms,
  };
};

// Searching

const timeOfDayOf = ({ startDate }: StoredClass) => {
  // The start is stored in UTC, so it is converted before the hour is read. A class at 10:59 local
  // time is in the morning, 11:00 to 14:59 is midday, and 15:00 or later is evening.
  const hour = dayjs.utc(startDate).local().hour();
  if (hour < 11) return TimeOfDay.morning;
  return hour < 15 ? TimeOfDay.midDay : TimeOfDay.evening;
};

/** Returns the classes between two dates. The dates are in the member's time zone. */
const inRange = ({ business }: Call, { startDate, endDate }: ClassFilterRequest) => {
  // Stored dates are UTC texts, so the limits are converted to the same form and compared as text.
  // A class that starts exactly at either limit is included.
  const [from, to] = [convertToUtc(startDate), convertToUtc(endDate)];
  return business.classes.filter((one) => one.startDate >= from && one.startDate <= to);
};

/**
 * Selected locations take precedence over `fallback`, which counts only when the selection is
 * empty. With neither, the classes of all clubs are returned.
 */
const inClubs = (call: Call, classes: StoredClass[], locationIDs: number[], fallback?: string) => {
  if (!locationIDs.length) {
    return classes.filter(({ externalApplicationID }) => !fallback || externalApplicationID === fallback);
  }
  // Requests name clubs by numeric location ID, but classes carry the external application ID, so
  // the selection is translated first. If no selected ID belongs to a connected club, the result
  // is empty rather than unfiltered.
  const clubs = call.business.connectedLocations
    .filter(({ locationID }) => locationID && locationIDs.includes(locationID))
    .map(({ externalApplicationID }) => externalApplicationID);
  return classes.filter(({ externalApplicationID }) => clubs.includes(externalApplicationID));
};

const getClasses = (call: Call<AvailableClassesRequest>): AvailableClassesAnswer => {
  const { body } = call;
  const { userID, externalApplicationID, locationIDs, externalTrainerID, classTypesIDs, timeOfDay, start, count } =
    body;
  findManaged(call, userID);
  // An empty trainer, type list or time of day switches that condition off. The others must all
  // hold.
  const found = inClubs(call, inRange(call, body), locationIDs, externalApplicationID).filter(
    (one) =>
      (!externalTrainerID || trainerCodeOf(call, one.trainerID) === externalTrainerID) &&
      (!classTypesIDs.length || classTypesIDs.includes(one.type.id)) &&
      (!timeOfDay || timeOfDayOf(one) === timeOfDay),
  );
  // `start` and `count` cut the page after filtering. With 45 matches and a count of 20, a start
  // of 20 has more to come, and a start of 40 returns the last 5 and has not.
  return {
    classes: found.slice(start, start + count).map((one) => toClass(call, one, userID)),
    total: found.length,
    hasMore: start + count < found.length,
  };
};

/**
 * Returns the choices for the filter: all instructors, types and times on the selected days in the selected clubs. They don't
 * depend on each other, so that the user can change each selection.
 */
const getFilterValues = (call: Call<ClassFilterRequest>): ClassFilterValues => {
  const { business, account, body } = call;
  // No fallback club is passed, so an empty selection offers the choices of every club.
  const classes = inClubs(call, inRange(call, body), body.locationIDs);
  const has = (isMeant: (one: StoredClass) => boolean) => classes.some(isMeant);
  // The locations are listed in full, whether or not they have classes on these days. Types go
  // through a map keyed by ID, so a type with ten classes appears once, and are then sorted by
  // name.
  return {
    locations: business.connectedLocations.map(({ locationID, locationName }) => ({
      locationID,
      locationName,
      isFavorite: isFavorite(business, account.id, locationID),
    })),
    externalTrainers: business.clubTrainers
      .filter(({ trainerID }) => has((one) => one.trainerID === trainerID))
      .map(({ externalTrainerID, name }) => ({ externalTrainerID, instructorName: name })),
    classTypes: [...new Map(classes.map(({ type }) => [type.id, type.name]))]
      .map(([eventTypeId, name]) => ({ eventTypeId, name }))
      .toSorted((one, other) => one.name.localeCompare(other.name)),
    timeOfDays: Object.values(TimeOfDay).filter((time) => has((one) => timeOfDayOf(one) === time)),
  };
};

const find = ({ business }: Call, isMeant: (one: StoredClass) => boolean) => {
  const found = business.classes.find(isMeant);
  if (!found) throw new Refusal(404, 'This class has been cancelled', 404);
  return found;
};
/**
 * The IDs are converted to text because the stored ones are strings and a request may hold
 * numbers. Both must match, so the same external ID in another club is not mistaken for this
 * class.
 */
const findIn = (call: Call, externalApplicationID: unknown, externalID: unknown) =>
  find(
    call,
    (one) => one.externalID === String(externalID) && one.externalApplicationID === String(externalApplicationID),
  );

// Booking

/** Returns the appointment type that is paid per session for this class, or `undefined`. */
const paidTypeOf = ({ business }: Call, { type, level }: StoredClass) =>
  findBookable(business, { eventTypeID: type.id, levelID: level?.id });

/**
 * Always throws, so a check that calls it needs no `return`. The code tells the app the reason, as
 * the status is 406 each time.
 */
const refuse = (code: number, message: string): never => {
  throw new Refusal(406, message, code);
};

/**
 * Used for booking and for joining the waitlist. The exact opening and closing times are still
 * allowed. Both refusals have the same code, so just the message tells them apart.
 */
const refuseOutsideWindow = ({ startBookingTimeDate, stopBookingTimeDate }: StoredClass) => {
  const now = convertToUtc(new Date());
  if (now < startBookingTimeDate) refuse(RefusalCode.clubClassPrimaryOnly, 'This class cannot be booked yet.');
  if (now > stopBookingTimeDate) refuse(RefusalCode.clubClassPrimaryOnly, 'Booking has closed for this class.');
};

/**
 * Every check runs before the session is taken and the place assigned, so a refusal costs the
 * member nothing.
 */
const book = (call: Call<ClassBookingRequest>) => {
  const { business, body } = call;
  const { userID, externalApplicationID, eventID } = body;
  findManaged(call, userID);
  const one = findIn(call, externalApplicationID, eventID);
  // Tested before the window and the places, so that a member who is already in a full or closed
  // class learns that, and not that the class is full or closed.
  if (isBookedBy(business, one, userID)) refuse(RefusalCode.alreadyBooked, 'You already booked this class.');
  refuseOutsideWindow(one);
  // The code tells the app whether waiting is an option: a full class whose waitlist has room
  // gives `clubClassLastSpotTaken`, one without a waitlist or with a full one gives
  // `clubClassFull`. The message is the same.
  if (isFull(business, one)) {
    const canWait = one.waitlist && !isWaitlistFull(one);
    refuse(canWait ? RefusalCode.clubClassLastSpotTaken : RefusalCode.clubClassFull, 'The last place has been taken.');
  }
  const paid = paidTypeOf(call, one);
  // Without a paid type, the class needs no session and this check is skipped.
  if (paid && !hasSession(paid, userID)) {
    refuse(RefusalCode.clubClassNoFunding, 'Your membership does not include this class.');
  }
  if (paid) takeSession(paid, userID);
  return { code: 0, id: takePlace(business, one, userID) };
};

/** Notifies everyone on the waiting list of a free place. The first to book gets it. */
const notifyWaitingList = ({ push }: Call, { name, externalID, externalApplicationID, waitlist }: StoredClass) =>
  push(waitlist?.entries.map(({ userID }) => userID) ?? [], {
    title: 'A place is free',
    body: `There is a free place in “${name}”. Book it before somebody else does.`,
    action: { action: 'waitlistToFreeSpot.calendar', externalEventID: externalID, externalApplicationID },
  });

const cancel = (call: Call<{ classID: number; userID: number }>) => {
  const { business, body } = call;
  const { classID, userID } = body;
  findManaged(call, userID);
  const appointment = business.appointments.find(({ id }) => id === classID);
  // An unknown appointment and one that the member doesn't attend get the same answer.
  if (!appointment?.attendents?.some((attendee) => attendee.userID === userID)) {
    throw new Refusal(404, 'This class has been cancelled', 404);
  }
  const one = business.classes.find(({ appointmentID }) => appointmentID === classID);
  // An appointment that belongs to no club class is handed to `leave` right away. The deadline,
  // the session and the notification below concern club classes.
  if (!one) return leave(call, appointment, userID);
  // For a class at 18:00 with `cancelHours` of 2, cancelling works until 16:00 inclusive. Without
  // a value, it works until the class starts.
  const lastMoment = convertToUtc(dayjs.utc(one.startDate).subtract(one.type.cancelHours ?? 0, 'hour'));
  if (convertToUtc(new Date()) > lastMoment) refuse(RefusalCode.clubClassPrimaryOnly, 'It is too late to cancel.');
  // Has to be read before `leave`, while the member still holds the place. Afterwards it would no
  // longer show whether this cancellation is what freed a place.
  const wasFull = isFull(business, one);
  leave(call, appointment, userID);
  const paid = paidTypeOf(call, one);
  // The counterpart of `takeSession` in `book`. It comes after `leave`, so that no session is
  // returned if leaving fails.
  if (paid) giveSessionBack(paid, userID);
  if (wasFull) notifyWaitingList(call, one);
  return { code: 0 };
};

/**
 * Waiting takes no session; that happens when the member books. The class must be open for booking
 * and full, since a member could otherwise book it directly.
 */
const joinWaitlist = (call: Call<ClassBookingRequest>) => {
  const { business, body } = call;
  const { userID, externalApplicationID, eventID } = body;
  findManaged(call, userID);
  const one = findIn(call, externalApplicationID, eventID);
  if (one.waitlist?.entries.some((entry) => entry.userID === userID)) {
    throw new Refusal(406, 'You are on the waitlist already.');
  }
  if (isBookedBy(business, one, userID)) refuse(RefusalCode.alreadyBooked, 'You already booked this class.');
  refuseOutsideWindow(one);
  // Comes before the waitlist checks, so a class with free places sends the member to booking even
  // if it has no waitlist.
  if (!isFull(business, one)) throw new Refusal(406, 'There are free places in this class.');
  if (!one.waitlist) throw new Refusal(406, 'This class has no waitlist.');
  if (isWaitlistFull(one)) throw new Refusal(406, 'The waitlist is full.');
  wait(one, userID);
  return { code: 0 };
};

/**
 * The entry must match both the waitlist ID and the member, so an ID that belongs to another
 * member's entry is treated as not found.
 */
const leaveWaitlist = (call: Call<{ waitlistID: string; userID: number }>) => {
  const { waitlistID, userID } = call.body;
  findManaged(call, userID);
  const isMeant = (entry: { id: string; userID: number }) => entry.id === waitlistID && entry.userID === userID;
  // The empty object makes `waitlist` undefined when no class has the entry, which leads to the
  // refusal below.
  const { waitlist } = call.business.classes.find((one) => one.waitlist?.entries.some(isMeant)) ?? {};
  if (!waitlist) throw new Refusal(404, 'You are not on the waitlist any more.', 404);
  waitlist.entries = waitlist.entries.filter((entry) => !isMeant(entry));
  return { code: 0 };
};

export const classesApi: Api = {
  [paths.getConnectedLocations]: ({ business, account }) => ({
    locations: business.connectedLocations.map((club) => ({
      ...club,
      isFavorite: isFavorite(business, account.id, club.locationID),
    })),
  }),
  [paths.getAvailableClasses]: getClasses,
  [paths.getFilterValues]: getFilterValues,
  [paths.getClassByID]: (call: Call<ClassRequest>) => {
    const { userID, externalApplicationID, externalID } = call.body;
    findManaged(call, userID);
    return toClass(call, findIn(call, externalApplicationID, externalID), userID);
  },
  // The image belongs to the type, so the first class of that type will do. A type without an
  // image gives null, but a type that no class has is refused with 404.
  [paths.getEventTypeImage]: (call: Call<ClassImageRequest>) => ({
    imageUrl: find(call, ({ type }) => type.id === String(call.body.eventTypeId)).type.imageUrl ?? null,
  }),
  [paths.bookClass]: book,
  [paths.cancelClass]: cancel,
  [paths.joinWaitlist]: joinWaitlist,
  [paths.leaveWaitlist]: leaveWaitlist,
};
