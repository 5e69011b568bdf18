import { convertToUtc } from '@/common/dates/dateHelpers';
import { getStartOfDayUTC } from '@/feature/schedule/appointments/dates';
import { type AppointmentsState, AvailabilityStatus, type Timeslot } from '@/feature/schedule/appointments/types';

/** Where no place is needed, free times are kept under this name. */
const VIRTUAL = 'virtual' as const;
export const getLocationKey = (locationID?: number | null) => locationID ?? VIRTUAL;

/** In place of a refusal's code: a booking may be done, so nobody knows any more which times are free. */
export const NOT_CONFIRMED = -1;

export const isAvailable = ({ availabilityStatus }: Pick<Timeslot, 'availabilityStatus'>) =>
  availabilityStatus === AvailabilityStatus.available;

type Start = { locationID: number | typeof VIRTUAL; appointmentTypeID: number | string; startDate: string };
type TimesOfTrainer = AppointmentsState['qmAvailabilityReducer']['availableTimes'][number];

/** Does the trainer's personal calendar have something at this time? */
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
