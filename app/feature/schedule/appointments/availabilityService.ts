import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { getLocationKey, showOverBookingDialog } from '@/feature/schedule/appointments/availability';
import { getStartOfDayUTC, getStartOfNextDayUTC } from '@/feature/schedule/appointments/dates';
import { availabilityPaths, clubAppointmentPaths } from '@/feature/schedule/appointments/paths';
import type {
  Appointment,
  AppointmentType,
  AvailabilityRequest,
  DailyTimeslots,
  XolAvailabilityRequest,
} from '@/feature/schedule/appointments/types';

type TypesAnswer = { appointmentTypes: { appointmentType: AppointmentType; isCalendarApplied: boolean }[] };

/** The server may leave out the list of a day without free times. */
const readDays = (days: DailyTimeslots): DailyTimeslots =>
  Object.fromEntries(
    Object.entries(days).map(([day, { availableCount = 0, timeslots = [] }]) => [day, { availableCount, timeslots }]),
  );

/** Loads the appointment types that can be booked, and their free times. All times are in UTC. */
export class AvailabilityService {
  constructor(readonly service: RequestService) {}

  getAppointmentTypes$(trainerID: number) {
    return this.service.read$<TypesAnswer>({ url: availabilityPaths.getAppointmentTypes, body: { trainerID } }).pipe(
      map(({ data }) =>
        readList(listIn(data, 'appointmentTypes'), 'appointmentType').map(({ appointmentType, isCalendarApplied }) => ({
          ...appointmentType,
          isCalendarApplied,
        })),
      ),
    );
  }

  getAvailableTimes$(body: AvailabilityRequest) {
    return this.service
      .read$<{ dailyTimeslots?: DailyTimeslots }>({ url: availabilityPaths.getAvailableTimeslots, body })
      .pipe(map(({ data: { dailyTimeslots } }) => dailyTimeslots && readDays(dailyTimeslots)));
  }

  /** Tells whether the trainer's personal calendar has an event at that time. */
  isOverbooked$({ userID: trainerID, locationID = null, appointmentType }: Appointment, startDate: string) {
    const appointmentTypeID = Number(appointmentType?.appointmentTypeID);
    const [startTime, endTime] = [getStartOfDayUTC(startDate), getStartOfNextDayUTC(startDate)];
    const place = getLocationKey(locationID);
    return this.getAvailableTimes$({ trainerID, locationID, appointmentTypeID, startTime, endTime }).pipe(
      map((days = {}) =>
        showOverBookingDialog(
          { locationID: place, appointmentTypeID, startDate },
          { [place]: { [appointmentTypeID]: days } },
        ),
      ),
    );
  }

  xolGetAvailableTimes$(body: XolAvailabilityRequest & { startTimeUtc: string; endTimeUtc: string }) {
    return this.service
      .read$<{ duration: number; startTimes?: string[] }>({ url: clubAppointmentPaths.getAvailableTimes, body })
      .pipe(map(({ data: { duration, startTimes = [] } }) => ({ duration, startTimes })));
  }
}

declare module '@/core/store/state' {
  interface Services {
    AvailabilityService: AvailabilityService;
  }
}
