import { concatMap, filter, find, mergeMap } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import type { Services } from '@/core/store/state';
import type { Appointment, XolSelfBookRequest } from '@/feature/schedule/appointments/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

/**
 * Looks in the client's calendar for a booking whose request got no response. `isMeant` tells whether an appointment that
 * starts at the same time is this booking.
 */
export const lookForBooking = (
  { clientID, appointmentTime }: { clientID: number; appointmentTime: string },
  isMeant: (appointment: Appointment) => boolean,
  { appointmentsService, calendarService }: Pick<Services, 'appointmentsService' | 'calendarService'>,
) => {
  const start = dayjs.utc(appointmentTime);
  return {
    find$: () =>
      // The server groups appointments by their day in UTC, so ask for the day in UTC.
      calendarService.getDay$(clientID, start.format('YYYY-MM-DD')).pipe(
        mergeMap((day) => day?.items ?? []),
        filter(
          (item) => item.type === CalendarItemType.AppointmentV2 && start.isSame(dayjs.utc(item.detail.startDate)),
        ),
        concatMap(({ id }) => appointmentsService.getAppointment$(Number(id))),
        find(isMeant),
      ),
  };
};

/** Like `lookForBooking`, for a club's appointments, which are identified by type and level. */
export const lookForClubBooking = (
  booking: XolSelfBookRequest,
  services: Pick<Services, 'appointmentsService' | 'calendarService'>,
) =>
  lookForBooking(
    booking,
    ({ appointmentType, levelID = '' }) =>
      appointmentType?.externalID === booking.externalAppointmentTypeID && levelID === booking.levelID,
    services,
  );
