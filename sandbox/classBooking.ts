/*
 * Counts and assigns the places of a class. A class stores some participants only as the number
 * `others`, and the rest are attendees of the appointment that `appointmentID` points to, so a
 * count needs both. `takePlace` and `wait` don't check anything themselves: a caller must first
 * ask `isBookedBy`, `isFull` or `isWaitlistFull`.
 */
import { AppointmentSource } from '@/common/group/types';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import type { Business } from './business';
import { attendeeOf } from './seed/appointments';
import type { StoredClass } from './seed/classes';

/* The members who have booked a class, and those on its waiting list. */

export const appointmentOf = ({ appointments }: Business, { appointmentID }: StoredClass) =>
  appointments.find(({ id }) => id === appointmentID);

/**
 * A class without an appointment has no known attendees, so the result is false.
 */
export const isBookedBy = (business: Business, one: StoredClass, userID: number) =>
  Boolean(appointmentOf(business, one)?.attendents?.some((attendee) => attendee.userID === userID));

/**
 * With 15 `others` and one attendee, the count is 16.
 */
export const countOf = (business: Business, one: StoredClass) =>
  one.others + (appointmentOf(business, one)?.attendents?.length ?? 0);

export const isFull = (business: Business, one: StoredClass) => countOf(business, one) >= one.places;

/**
 * Also false for a class without a waiting list, so false alone doesn't mean that someone can
 * wait.
 */
export const isWaitlistFull = ({ waitlist }: StoredClass) =>
  Boolean(waitlist && waitlist.others + waitlist.entries.length >= waitlist.places);

/** Returns the appointment of a class. All its members share one appointment, which is created for the first booking. */
const findOrMakeAppointment = (business: Business, one: StoredClass) => {
  const known = appointmentOf(business, one);
  if (known) return known;
  const { type, level, startDate, endDate, externalApplicationID } = one;
  const source = { appointmentSource: AppointmentSource.xol, eventCategory: EVENT_CATEGORY.CLASS };
  // The id is one above the highest, which requires that the business has at least one
  // appointment. The list of attendees starts empty, and `takePlace` fills it.
  const made: Business['appointments'][number] = {
    ...source,
    id: 1 + Math.max(...business.appointments.map(({ id }) => id)),
    userID: one.trainerID ?? 0,
    startDate,
    endDate,
    appointmentType: {
      ...source,
      appointmentTypeID: type.id,
      name: one.name,
      duration: type.minutes,
      isGroupAppointment: true,
      numberOfAttendees: one.places,
      externalID: type.id,
      externalApplicationID,
    },
    levelID: level?.id,
    locationID: business.connectedLocations.find((club) => club.externalApplicationID === externalApplicationID)
      ?.locationID,
    attendents: [],
  };
  business.appointments.push(made);
  // Links the class to its appointment. Without this, the next booking would create a second
  // appointment and the counts would miss the first.
  one.appointmentID = made.id;
  return made;
};

/** Books a place for a member, and removes them from the waiting list. */
export const takePlace = (business: Business, one: StoredClass, userID: number) => {
  const appointment = findOrMakeAppointment(business, one);
  appointment.attendents = [...(appointment.attendents ?? []), attendeeOf(business, userID)];
  if (one.waitlist) one.waitlist.entries = one.waitlist.entries.filter((entry) => entry.userID !== userID);
  return appointment.id;
};

/**
 * Does nothing if the class has no waiting list. The id combines class and user, for example
 * `W55-21`.
 */
export const wait = ({ externalID, waitlist }: StoredClass, userID: number) =>
  waitlist?.entries.push({ id: `W${externalID}-${userID}`, userID });
