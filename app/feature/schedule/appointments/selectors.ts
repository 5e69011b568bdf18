import { createSelector } from '@reduxjs/toolkit';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { isMarkAttendanceEnabled } from '@/common/group/featureFlagSelectors';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { getServerTime } from '@/core/server/serverClock';
import type { RootState } from '@/core/store/state';
import { getLocationKey } from '@/feature/schedule/appointments/availability';
import { getStartOfDayUTC } from '@/feature/schedule/appointments/dates';
import { isClassEventCategory, isQMAppointment, isXolClassAppointment } from '@/feature/schedule/appointments/rules';
import type { Appointment, AvailabilityKey, DailyTimeslots, DayTimeslots } from '@/feature/schedule/appointments/types';
import { calendarItem } from '@/feature/schedule/calendar/days';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { getClassDetailByID } from '@/feature/schedule/classOffering/selectors';

type Place = AvailabilityKey['locationID'];

// Appointments

export const getApptById = ({ appointments }: RootState, id?: number): Appointment | undefined =>
  id === undefined ? undefined : appointments.appointmentsReducer.data[id];
export const getAppointment = (id?: number) => (state: RootState) => getApptById(state, id);
/** Tells whether the appointment is being loaded or saved. */
export const isAppointmentLoading =
  (id = 0) =>
  ({ appointments }: RootState) =>
    appointments.appointmentsReducer.isLoading[id] ?? false;
export const getAppointmentEditMode =
  (id: number) =>
  ({ appointments }: RootState) =>
    appointments.appointmentsReducer.editMode[id] ?? false;

export const isUserCheckedIn = (state: RootState, id: number) => {
  const userID = User.id(state);
  return getApptById(state, id)?.attendents?.some((one) => one.userID === userID && one.checkedIn) ?? false;
};
/** Tells whether the selected user can check in: attendees can until the end of the appointment. */
export const isAllowToCheckIn = (state: RootState, id: number) => {
  const userID = User.id(state);
  const { attendents = [], endDate } = getApptById(state, id) ?? {};
  return attendents.some((one) => one.userID === userID) && dayjs(getServerTime()).isBefore(endDate);
};

export const getUnsyncedAttendants = ({ appointments }: RootState) =>
  appointments.unsyncedAttendantsReducer.unsyncedAttendees;
export const getIsLoadingUnsyncedAttendants = ({ appointments }: RootState) =>
  appointments.unsyncedAttendantsReducer.isLoadingUnsyncedAttendees;

/**
 * Tells whether to ask the server for permission before an attendee's profile opens. This is necessary for classes, because
 * their attendees may be other trainers' clients.
 */
export const isOpenProfilePermissionRequired = (id: number) => (state: RootState) => {
  const appointment = getApptById(state, id);
  return (
    appointment !== undefined &&
    !User.hasPrivilegeAdmin(state) &&
    isQMAppointment(appointment) &&
    isClassEventCategory(appointment)
  );
};

/**
 * Tells whether the trainer can edit the appointment. While the trainer works in a client's account, this is known
 * only for appointments in the list of classes or in the client's calendar. Returns false for all others.
 */
export const showQMTrainerEditHeader =
  (appointment: Appointment) =>
  (state: RootState): boolean => {
    if (!Group.allowAppointmentAction(state) || !isQMAppointment(appointment)) return false;
    if (!User.isSwitchIntoSession(state)) return true;
    const { id, startDate } = appointment;
    const offering = getClassDetailByID(id)(state);
    if (offering) return offering.canEdit === true;
    const row = calendarItem(state.calendar, getAPIFormattedDate(startDate), id, CalendarItemType.Appointment);
    return row?.type === CalendarItemType.Appointment && row.detail.canEdit;
  };

/** Tells whether the trainer can mark the attendance. For a club's class, only the trainer who holds it can. */
export const canTakeAttendance =
  (appointment: Appointment) =>
  (state: RootState): boolean => {
    if (!isMarkAttendanceEnabled(state) || !User.isTrainer(state)) return false;
    return isXolClassAppointment(appointment)
      ? !User.isClientSession(state) && appointment.userID === User.id(state, true)
      : showQMTrainerEditHeader(appointment)(state);
  };

// Appointment types

export const getAppointmentType = ({ appointments }: RootState) => appointments.appointmentTypeReducer.appointmentType;
export const getAppointmentTypeLoading = ({ appointments }: RootState) =>
  appointments.appointmentTypeReducer.isLoadingAppointmentType;
export const findAppointmentType = (appointmentTypeID: number | string) => (state: RootState) =>
  state.appointments.appointmentTypeReducer.appointmentType.find(
    (type) => type.appointmentTypeID === appointmentTypeID,
  );

/** Tells whether several clients can take part in appointments of this type. False if the type isn't loaded. */
export const isGroupAppt = (state: RootState, appointmentTypeID?: number | string) =>
  getAppointmentType(state).find((type) => type.appointmentTypeID === appointmentTypeID)?.isGroupAppointment ?? false;

/** Tells whether the trainer has connected a personal calendar. */
export const getCalendarSyncConnection = ({ appointments }: RootState) =>
  appointments.personalCalendarReducer.hasCalendarConnection;
export const getCalendarSyncStatus = ({ appointments }: RootState) =>
  appointments.personalCalendarReducer.fetchStatus.status;

// A trainer's free times

export const getAppointmentSelfBookDate = ({ appointmentSelfBook }: RootState) => appointmentSelfBook.date;

const NO_TIMES: DayTimeslots = { timeslots: [], availableCount: 0 };
const NO_DATES: string[] = [];

export const getQmAvailableTimes =
  (trainerID?: number, locationID?: Place, appointmentTypeID?: number) =>
  ({ appointments }: RootState): DailyTimeslots | undefined => {
    if (!trainerID || !appointmentTypeID) return undefined;
    const { availableTimes } = appointments.qmAvailabilityReducer;
    return availableTimes[trainerID]?.[getLocationKey(locationID)]?.[appointmentTypeID];
  };

export const getQMAvailableTimesByLocalDate =
  (trainerID?: number, locationID?: Place, appointmentTypeID?: number, date?: string) =>
  (state: RootState): DayTimeslots =>
    (date && getQmAvailableTimes(trainerID, locationID, appointmentTypeID)(state)?.[getStartOfDayUTC(date)]) ||
    NO_TIMES;

const getDates = createSelector([(days?: DailyTimeslots) => days], (days) =>
  days
    ? Object.keys(days)
        .filter((day) => days[day].availableCount > 0)
        .map((day) => getAPIFormattedDate(day, true))
    : NO_DATES,
);
/** Returns the days with free times. */
export const getQmAvailableDates =
  (trainerID?: number, locationID?: Place, appointmentTypeID?: number) => (state: RootState) =>
    getDates(getQmAvailableTimes(trainerID, locationID, appointmentTypeID)(state));

export const getQMAvailabilityStatus = ({ appointments }: RootState) => appointments.qmAvailabilityReducer.fetchStatus;

/** Returns a club's appointment type at one level. */
export const getAssociatedAppointment = (appointmentTypeID: string, levelID: string) => (state: RootState) =>
  state.appointments.associatedAppointmentReducer.appointments.find(
    (one) => one.externalAppointmentTypeID === appointmentTypeID && one.eventLevelID === levelID,
  );
export const getAppointmentsByCategory = ({ appointments }: RootState) =>
  appointments.associatedAppointmentReducer.appointmentsByCategory;
export const getBookedAppointmentData = ({ appointments }: RootState) =>
  appointments.associatedAppointmentReducer.bookedAppointmentData;
