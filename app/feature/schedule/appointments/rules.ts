import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { getServerTime } from '@/core/server/serverClock';
import { strings } from '@/core/strings/strings';
import {
  type AddUserError,
  type Appointment,
  type AppointmentAttendee,
  AppointmentCancelReasonType,
  type AppointmentType,
  type AttendeeID,
  EVENT_CATEGORY,
  type EventCategory,
} from '@/feature/schedule/appointments/types';

// Kinds of appointments

export const isXolAppointment = ({ appointmentSource }: Pick<Appointment, 'appointmentSource'>) =>
  appointmentSource === AppointmentSource.xol;
export const isQMAppointment = ({ appointmentSource }: Pick<Appointment, 'appointmentSource'>) =>
  appointmentSource === AppointmentSource.quillmoor;

/**
 * Returns the category. Some appointments have it in their own field, others only in their type. A category that this version
 * doesn't know counts as an appointment.
 */
export const getEventCategory = ({ eventCategory, appointmentType }: Appointment): EventCategory => {
  const category = eventCategory ?? appointmentType?.eventCategory;
  return Object.values(EVENT_CATEGORY).find((known) => known === category) ?? EVENT_CATEGORY.APPOINTMENT;
};
export const isClassEventCategory = (appointment: Appointment) =>
  getEventCategory(appointment) === EVENT_CATEGORY.CLASS;
export const isXolClassAppointment = (appointment: Appointment) =>
  isXolAppointment(appointment) && isClassEventCategory(appointment);
/**
 * Returns the category with which to look up a text. Such texts have one version for classes and one for all other
 * appointments.
 */
export const getInternalEventCategory = (category?: EventCategory) =>
  category === EVENT_CATEGORY.CLASS ? EVENT_CATEGORY.CLASS : EVENT_CATEGORY.APPOINTMENT;

export const isVideoCall = ({ actionInfo }: Pick<Appointment, 'actionInfo'>) => actionInfo?.isVideoCall === true;
export const isVirtualAppointment = ({ actionInfo }: AppointmentType) => actionInfo?.isVideoCall === true;
export const isPaidSession = (type?: AppointmentType) => type?.isPaidSession === true;

// Appointment types

/** Returns the types that clients can book. Group types and private types can be booked only by trainers. */
export const getSelfBookableAppointmentTypes = (types: AppointmentType[], isVideoCoachingEnabled: boolean) =>
  types.filter(
    (type) =>
      type.isActive &&
      !type.isGroupAppointment &&
      !type.isPrivate &&
      type.eventCategory !== EVENT_CATEGORY.EXTERNAL_BOOKING &&
      (isVideoCoachingEnabled || !isVirtualAppointment(type)),
  );

/**
 * Returns the types that the trainer's form offers. An existing appointment keeps its type, even if the type is no longer
 * offered.
 */
export const filterAppointmentType = (
  types: AppointmentType[],
  isVideoCallEnabled: boolean,
  category: EventCategory = EVENT_CATEGORY.APPOINTMENT,
  edited?: Appointment,
) =>
  edited?.appointmentType
    ? [edited.appointmentType]
    : types.filter(
        (type) =>
          type.isActive &&
          type.appointmentSource === AppointmentSource.quillmoor &&
          type.eventCategory === category &&
          (isVideoCallEnabled || !isVirtualAppointment(type)),
      );

/** Returns how many clients can take part. 1 if the type isn't for groups, or if the business hasn't set a number. */
export const getPlaces = (type?: AppointmentType) => (type?.isGroupAppointment && type.numberOfAttendees) || 1;

// Attendees

/** Tells whether an attendee has an account in the app. The others exist only in the club's system. */
export const isAppointmentUser = ({ userID }: AppointmentAttendee) => userID !== undefined;
export const getAttendeeKey = ({ userID, externalID = '' }: AppointmentAttendee) =>
  userID === undefined ? externalID : String(userID);

/** Clients see only the first name and an initial of other clients. */
export const shouldShortenLastName = (isTrainer: boolean, ownID: number, attendeeID?: number) =>
  !isTrainer && ownID !== attendeeID;
export const getUserFullName = (
  { firstName = '', lastName = '' }: Pick<AppointmentAttendee, 'firstName' | 'lastName'>,
  shortenLastName = false,
) => `${firstName} ${shortenLastName && lastName ? `${lastName[0]}.` : lastName}`.trim();

export const filterAppointmentCurrentUser = (ownID: number, attendees: AppointmentAttendee[] = []) =>
  attendees.filter(({ userID }) => userID === ownID);
/** Puts the current user first. */
export const sortAppointmentUsers = (ownID: number, attendees: AppointmentAttendee[] = []) => [
  ...filterAppointmentCurrentUser(ownID, attendees),
  ...attendees.filter(({ userID }) => userID !== ownID),
];

export const isIn = (attendees: AppointmentAttendee[]) => {
  const keys = new Set(attendees.map(getAttendeeKey));
  return (attendee: AppointmentAttendee) => keys.has(getAttendeeKey(attendee));
};

type Person = { firstName?: string; lastName?: string; profileIconUrl?: string | null };
/** Adds names and pictures to these clients. Takes them from the `known` attendees, or from `findPerson`. */
export const addNames = (
  clients: AttendeeID[],
  known: AppointmentAttendee[],
  findPerson: (userID: number) => Person | undefined,
): AppointmentAttendee[] =>
  clients.map((client) => {
    const attendee = known.find((one) => getAttendeeKey(one) === getAttendeeKey(client));
    const { userID } = client;
    if (attendee || userID === undefined) return { ...client, ...attendee };
    const { firstName, lastName, profileIconUrl } = findPerson(userID) ?? {};
    return { userID, firstName, lastName, profileIconUrl: profileIconUrl ?? undefined };
  });

export const areThereChangesInClients = (before: AppointmentAttendee[] = [], now: AppointmentAttendee[] = []) =>
  before.length !== now.length || !before.every(isIn(now));

// Cancellation

/** Tells whether it is too late for the client to cancel or move the appointment. Always true if the type has no deadline. */
export const isPastSelfCancelCutOff = ({ startDate, appointmentType }: Appointment) =>
  appointmentType?.selfCancelHours === undefined ||
  !dayjs(getServerTime()).isBefore(dayjs(startDate).subtract(appointmentType.selfCancelHours * 60, 'minute'));

export const getCancelationReason = (reason?: string) => {
  const { unknown, ...texts } = strings.appointmentStrings.appointmentCancelReason.reason;
  return reason !== undefined && reason in AppointmentCancelReasonType
    ? texts[reason as AppointmentCancelReasonType]
    : unknown;
};

// Errors

export const hasTimeConflict = ({ errorCode }: AddUserError) => errorCode === RefusalCode.clientOverlap;

/** Returns the message for a check-in that can't be cancelled, or `undefined` if the error code doesn't give the reason. */
export const buildErrorResponseMessage = (code?: number) =>
  code === RefusalCode.clubCheckInFinal ? strings.appointmentStrings.checkInFinal : undefined;

/** Returns one error for each attendee, all with the same error code. */
export const generateError = (attendees: AppointmentAttendee[] = [], errorCode: number): AddUserError[] =>
  attendees.flatMap(({ userID }) => (userID === undefined ? [] : { userID, errorCode }));
