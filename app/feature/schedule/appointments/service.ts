import { map } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import {
  availabilityPaths,
  clubAppointmentPaths,
  appointmentPaths as paths,
} from '@/feature/schedule/appointments/paths';
import type {
  Appointment,
  AppointmentType,
  AssociatedAppointment,
  AvailabilityRequest,
  DailyTimeslots,
  EventCategory,
  SelfBookRequest,
  XolAvailabilityRequest,
  XolSelfBookRequest,
} from '@/feature/schedule/appointments/types';

type AppointmentChange = Pick<Appointment, 'id' | 'startDate' | 'endDate'>;

/** Takes and gives local times. The server's are in UTC. */
export class AppointmentsService {
  constructor(readonly service: RequestService) {}

  /** Those from the first day's start to the last day's end, whatever the time of day that the range names. */
  getCalendarData$(userID: number, start: string, end: string, eventCategories: readonly EventCategory[]) {
    const body = {
      userID,
      startDate: convertToUtc(dayjs(start).startOf('day')),
      endDate: convertToUtc(dayjs(end).endOf('day')),
      eventCategories,
    };
    return this.service.fetch$<{ appointments: Appointment[] }>({ url: paths.getCalendar, body }).pipe(
      map(({ data }) => ({
        appointments: readList(data.appointments, 'startDate', 'endDate').map(
          (appointment): Appointment => ({
            ...appointment,
            type: 'appointment',
            startDate: formatDateToLocal(appointment.startDate),
            endDate: formatDateToLocal(appointment.endDate),
          }),
        ),
      })),
    );
  }

  updateAppointment$({ startDate, endDate, ...appointment }: AppointmentChange) {
    const body = { ...appointment, startDate: convertToUtc(startDate), endDate: convertToUtc(endDate) };
    return this.service.fetch$({ url: paths.update, body });
  }

  removeAppointment$(id: number, restoreSessionCredits?: boolean) {
    const body = { id, restoreSessionCredits };
    return this.service
      .fetch$<{ deletedIDs?: number[] }>({ url: paths.remove, body })
      .pipe(map(({ data: { deletedIDs = [id] } }) => ({ deletedIDs })));
  }

  // Free times stay in UTC: what was offered is what is booked.

  selfBook$(body: SelfBookRequest) {
    return this.service.fetch$({ url: paths.selfBook, body });
  }

  selfReschedule$(id: number, startTime: string) {
    return this.service.fetch$({ url: paths.selfReschedule, body: { id, startTime } });
  }

  getAssociatedAppointments$(externalApplicationID: string, userID: number) {
    return this.service
      .fetch$<{ appointments: AssociatedAppointment[] }>({
        url: clubAppointmentPaths.getAssociatedAppointments,
        body: { externalApplicationID, userID },
      })
      .pipe(
        map(({ data }) => readList(data.appointments, 'externalAppointmentTypeID', 'eventLevelID')),
        map((types) => types.map(({ trainers = [], ...type }) => ({ ...type, trainers }))),
      );
  }

  xolSelfBook$(body: XolSelfBookRequest) {
    return this.service.fetch$({ url: clubAppointmentPaths.selfBook, body });
  }

  xolSelfReschedule$(externalApplicationID: string, appointmentID: number, appointmentTime: string, clientID: number) {
    const body = { externalApplicationID, appointmentID, appointmentTime, clientID };
    return this.service.fetch$({ url: clubAppointmentPaths.selfReschedule, body });
  }
}

type TypesAnswer = { appointmentTypes: { appointmentType: AppointmentType; isCalendarApplied: boolean }[] };

/** What can be booked, and when. Its times are in UTC. */
export class AvailabilityService {
  constructor(readonly service: RequestService) {}

  getAppointmentTypes$(trainerID: number) {
    return this.service.fetch$<TypesAnswer>({ url: availabilityPaths.getAppointmentTypes, body: { trainerID } }).pipe(
      map(({ data }) =>
        readList(data.appointmentTypes, 'appointmentType').map(({ appointmentType, isCalendarApplied }) => ({
          ...appointmentType,
          isCalendarApplied,
        })),
      ),
    );
  }

  getAvailableTimes$(body: AvailabilityRequest) {
    return this.service
      .fetch$<{ dailyTimeslots?: DailyTimeslots }>({ url: availabilityPaths.getAvailableTimeslots, body })
      .pipe(map(({ data }) => data.dailyTimeslots));
  }

  xolGetAvailableTimes$(body: XolAvailabilityRequest & { startTimeUtc: string; endTimeUtc: string }) {
    return this.service
      .fetch$<{ duration: number; startTimes: string[] }>({ url: clubAppointmentPaths.getAvailableTimes, body })
      .pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    appointmentsService: AppointmentsService;
    AvailabilityService: AvailabilityService;
  }
}
