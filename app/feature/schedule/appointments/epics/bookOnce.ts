import { map, type Observable } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { createAddOnce } from '@/core/requests/addOnce';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Services } from '@/core/store/state';
import {
  type AddUserError,
  type AppointmentData,
  type AppointmentTimes,
  EVENT_CATEGORY,
} from '@/feature/schedule/appointments/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

type Booked = { ids: number[]; addUserErrors: AddUserError[] };
type Wish = { userID: number; data: AppointmentData; dates: AppointmentTimes[] };

/**
 * Books for a trainer once, although the answer may get lost and the trainer save again: what was booked stands in the
 * calendar. Why somebody is missing there only the lost answer knew.
 */
export const createBookOnce = (services: Pick<Services, 'appointmentsService' | 'NavigationService'>) => {
  const { appointmentsService } = services;
  const addOnce = createAddOnce(services);
  return (wish: Wish, add$: () => Observable<Booked>) => {
    const { userID, data, dates } = wish;
    const clients = (data.attendents ?? []).flatMap((one) => one.userID ?? []);
    const find$ = () =>
      appointmentsService
        .getCalendarData$(userID, dates[0].startDate, dates[dates.length - 1].endDate, Object.values(EVENT_CATEGORY))
        .pipe(
          map(({ appointments }): Booked | undefined => {
            const ids: number[] = [];
            const addUserErrors = dates.flatMap(({ startDate }) => {
              const booked = appointments.find(
                ({ startDate: start, appointmentType, attendents = [] }) =>
                  start === startDate &&
                  String(appointmentType?.appointmentTypeID) === String(data.appointmentTypeID) &&
                  attendents.every((one) => one.userID === undefined || clients.includes(one.userID)),
              );
              if (!booked) return clients.map((client) => ({ userID: client, errorCode: RefusalCode.trainerOverlap }));
              ids.push(booked.id);
              const isThere = (client: number) => booked.attendents?.some((one) => one.userID === client);
              return clients.filter((client) => !isThere(client)).map((client) => ({ userID: client, errorCode: 0 }));
            });
            return ids.length ? { ids, addUserErrors } : undefined;
          }),
        );
    return addOnce({ wish, add$, find$ });
  };
};

/** The same for clients, who would otherwise read that it failed, and book another time as well. */
export const createSelfBookOnce = (services: Pick<Services, 'calendarService' | 'NavigationService'>) => {
  const { calendarService } = services;
  const addOnce = createAddOnce(services);
  return (wish: { clientID: number; appointmentTime: string }, add$: () => Observable<unknown>) => {
    const { clientID, appointmentTime } = wish;
    const start = dayjs.utc(appointmentTime);
    const find$ = () =>
      // Appointments are filed under their day in UTC.
      calendarService
        .getDay$(clientID, start.format('YYYY-MM-DD'))
        .pipe(
          map((day) =>
            day?.items.find(
              (item) => item.type === CalendarItemType.AppointmentV2 && start.isSame(dayjs.utc(item.detail.startDate)),
            ),
          ),
        );
    return addOnce<unknown>({ wish, add$, find$ });
  };
};
