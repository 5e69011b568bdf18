import { map } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { RequestService } from '@/core/server/RequestService';
import { formatDateToLocal } from '@/feature/appointments/dates';
import { appointmentPaths as paths } from '@/feature/appointments/paths';
import type { Appointment, EventCategory } from '@/feature/appointments/types';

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
        appointments: data.appointments.map(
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
    return this.service.fetch$<{ deletedIDs: number[] }>({ url: paths.remove, body }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    appointmentsService: AppointmentsService;
  }
}
