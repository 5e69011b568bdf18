import { createSelector } from '@reduxjs/toolkit';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import type { RootState } from '@/core/store/state';
import {
  type AppointmentType,
  type AvailabilityKey,
  AvailabilityStatus,
  type DailyTimeslots,
  type DayTimeslots,
  EVENT_CATEGORY,
} from '@/feature/schedule/appointments/types';

type Place = AvailabilityKey['locationID'];

const VIRTUAL = 'virtual';
/** Under what free times at a place are kept. */
export const getLocationKey = (locationID?: Place) => locationID ?? VIRTUAL;

// Appointment types

export const isVirtualAppointment = ({ actionInfo }: AppointmentType) => actionInfo?.isVideoCall === true;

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

export const findAppointmentType = (appointmentTypeID: number | string) => (state: RootState) =>
  state.appointments.appointmentTypeReducer.appointmentType.find(
    (type) => type.appointmentTypeID === appointmentTypeID,
  );

// A trainer's free times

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
    (date && getQmAvailableTimes(trainerID, locationID, appointmentTypeID)(state)?.[convertToUtc(date)]) || NO_TIMES;

const getDates = createSelector([(days?: DailyTimeslots) => days], (days) =>
  days
    ? Object.keys(days)
        .filter((day) => days[day].availableCount > 0)
        .map((day) => getAPIFormattedDate(day, true))
    : NO_DATES,
);
/** The days with a free time. */
export const getQmAvailableDates =
  (trainerID?: number, locationID?: Place, appointmentTypeID?: number) => (state: RootState) =>
    getDates(getQmAvailableTimes(trainerID, locationID, appointmentTypeID)(state));

export const getQMAvailabilityStatus = ({ appointments }: RootState) => appointments.qmAvailabilityReducer.fetchStatus;

export const isAvailable = ({ availabilityStatus }: { availabilityStatus: AvailabilityStatus }) =>
  availabilityStatus === AvailabilityStatus.available;

// Appointments of the club system

export const getAssociatedAppointment = (appointmentTypeID: string, levelID: string) => (state: RootState) =>
  state.appointments.associatedAppointmentReducer.appointments.find(
    (one) => one.externalAppointmentTypeID === appointmentTypeID && one.eventLevelID === levelID,
  );
