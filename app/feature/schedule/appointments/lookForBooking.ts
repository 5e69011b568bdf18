import { map } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import type { Services } from '@/core/store/state';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

/** What clients book without an answer stands in their calendar. They can be in one place at a time. */
export const lookForBooking = (
  { clientID, appointmentTime }: { clientID: number; appointmentTime: string },
  { calendarService }: Pick<Services, 'calendarService'>,
) => {
  const start = dayjs.utc(appointmentTime);
  return {
    find$: () =>
      // Appointments are filed under their day in UTC.
      calendarService
        .getDay$(clientID, start.format('YYYY-MM-DD'))
        .pipe(
          map((day) =>
            day?.items.find(
              (item) => item.type === CalendarItemType.AppointmentV2 && start.isSame(dayjs.utc(item.detail.startDate)),
            ),
          ),
        ),
  };
};
