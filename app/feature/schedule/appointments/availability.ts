import { convertToUtc } from '@/common/dates/dateHelpers';
import { getStartOfDayUTC } from '@/feature/schedule/appointments/dates';
import { type AppointmentsState, AvailabilityStatus, type Timeslot } from '@/feature/schedule/appointments/types';

/** The key for free times of appointments that need no place. */
const VIRTUAL = 'virtual' as const;
export const getLocationKey = (locationID?: number | null) => locationID ?? VIRTUAL;

/**
 * Used as the error code if a booking got no response. The server may have made the booking, so the loaded free times are no
 * longer reliable.
 */
export const NOT_CONFIRMED = -1;

export const isAvailable = ({ availabilityStatus }: Pick<Timeslot, 'availabilityStatus'>) =>
  availabilityStatus === AvailabilityStatus.available;

type Start = { locationID: number | typeof VIRTUAL; appointmentTypeID: number | string; startDate: string };
type TimesOfTrainer = AppointmentsState['qmAvailabilityReducer']['availableTimes'][number];

/** Tells whether the trainer's personal calendar has an event at this time, so that the booking needs a confirmation. */
export const showOverBookingDialog = (
  { locationID, appointmentTypeID, startDate }: Start,
  times: TimesOfTrainer | undefined,
) => {
  const day = times?.[locationID]?.[Number(appointmentTypeID)]?.[getStartOfDayUTC(startDate)];
  const start = convertToUtc(startDate);
  return (
    day?.timeslots.some(
      ({ timeslot, availabilityStatus }) =>
        timeslot === start && availabilityStatus === AvailabilityStatus.personalEvent,
    ) ?? false
  );
};
