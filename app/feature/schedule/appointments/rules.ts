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
  EVENT_CATEGORY,
  type EventCategory,
} from '@/feature/schedule/appointments/types';

// What it is

export const isXolAppointment = ({ appointmentSource }: Pick<Appointment, 'appointmentSource'>) =>
  appointmentSource === AppointmentSource.xol;
export const isQMAppointment = ({ appointmentSource }: Pick<Appointment, 'appointmentSource'>) =>
  appointmentSource === AppointmentSource.quillmoor;

/** Some records say it of themselves, others through their type. */
export const getEventCategory = ({ eventCategory, appointmentType }: Appointment): EventCategory =>
  eventCategory ?? appointmentType?.eventCategory ?? EVENT_CATEGORY.APPOINTMENT;
export const isClassEventCategory = (appointment: Appointment) =>
  getEventCategory(appointment) === EVENT_CATEGORY.CLASS;
export const isXolClassAppointment = (appointment: Appointment) =>
  isXolAppointment(appointment) && isClassEventCategory(appointment);
/** Under which texts are found that are worded for appointments and for classes. */
export const getInternalEventCategory = (category?: EventCategory) =>
  category === EVENT_CATEGORY.CLASS ? EVENT_CATEGORY.CLASS : EVENT_CATEGORY.APPOINTMENT;

export const isVideoCall = ({ actionInfo }: Pick<Appointment, 'actionInfo'>) => actionInfo?.isVideoCall === true;
export const isVirtualAppointment = ({ actionInfo }: AppointmentType) => actionInfo?.isVideoCall === true;
export const isPaidSession = (type?: AppointmentType) => type?.isPaidSession === true;

// Types

/** Clients book with one trainer at a time, and don't see what the trainer books for them. */
export const getSelfBookableAppointmentTypes = (types: AppointmentType[], isVideoCoachingEnabled: boolean) =>
  types.filter(
    (type) =>
      type.isActive &&
      !type.isGroupAppointment &&
      !type.isPrivate &&
      type.eventCategory !== EVENT_CATEGORY.EXTERNAL_BOOKING &&
      (isVideoCoachingEnabled || !isVirtualAppointment(type)),
  );

/** What the trainer's form offers. An appointment keeps the type that it has, also one that isn't offered any more. */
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

/** Some businesses leave the number of a class's places out. */
export const getPlaces = (type?: AppointmentType) => (type?.isGroupAppointment && type.numberOfAttendees) || 1;

// Attendees

/** The others are known to the club's system only. */
export const isAppointmentUser = ({ userID }: AppointmentAttendee) => userID !== undefined;
export const getAttendeeKey = ({ userID, externalID = '' }: AppointmentAttendee) =>
  userID === undefined ? externalID : String(userID);

/** Clients read of each other the first name and an initial. */
export const shouldShortenLastName = (isTrainer: boolean, ownID: number, attendeeID?: number) =>
  !isTrainer && ownID !== attendeeID;
export const getUserFullName = (
  { firstName = '', lastName = '' }: Pick<AppointmentAttendee, 'firstName' | 'lastName'>,
  shortenLastName = false,
) => `${firstName} ${shortenLastName && lastName ? `${lastName[0]}.` : lastName}`.trim();

export const filterAppointmentCurrentUser = (ownID: number, attendees: AppointmentAttendee[] = []) =>
  attendees.filter(({ userID }) => userID === ownID);
/** Whoever looks finds themselves first. */
export const sortAppointmentUsers = (ownID: number, attendees: AppointmentAttendee[] = []) => [
  ...filterAppointmentCurrentUser(ownID, attendees),
  ...attendees.filter(({ userID }) => userID !== ownID),
];

export const isIn = (attendees: AppointmentAttendee[]) => {
  const keys = new Set(attendees.map(getAttendeeKey));
  return (attendee: AppointmentAttendee) => keys.has(getAttendeeKey(attendee));
};
export const areThereChangesInClients = (before: AppointmentAttendee[] = [], now: AppointmentAttendee[] = []) =>
  before.length !== now.length || !before.every(isIn(now));

// Cancelling

/** May the client no longer cancel or move it? Where the type says no hours, they never may. */
export const isPastSelfCancelCutOff = ({ startDate, appointmentType }: Appointment) =>
  appointmentType?.selfCancelHours === undefined ||
  !dayjs(getServerTime()).isBefore(dayjs(startDate).subtract(appointmentType.selfCancelHours * 60, 'minute'));

export const getCancelationReason = (reason?: string) => {
  const { unknown, ...texts } = strings.appointmentStrings.appointmentCancelReason.reason;
  return reason !== undefined && reason in AppointmentCancelReasonType
    ? texts[reason as AppointmentCancelReasonType]
    : unknown;
};

// Refusals

export const hasTimeConflict = ({ errorCode }: AddUserError) => errorCode === RefusalCode.clientOverlap;

/** What the client reads who can't take back a check-in; nothing when the code doesn't say why. */
export const buildErrorResponseMessage = (code?: number) =>
  code === RefusalCode.clubCheckInFinal ? strings.appointmentStrings.checkInFinal : undefined;

/** The same refusal for everyone who was to take part. */
export const generateError = (attendees: AppointmentAttendee[] = [], errorCode: number): AddUserError[] =>
  attendees.flatMap(({ userID }) => (userID === undefined ? [] : { userID, errorCode }));
