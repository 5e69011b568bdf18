import { catchError, map, mergeMap, type Observable, of, throwError } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';
import { lookForClubBooking } from '@/feature/schedule/appointments/lookForBooking';
import { getBookingStep, isBooked } from '@/feature/schedule/classes/rules';

const { timeTaken, timeTakenText, unableToPay } = strings.xolShopStrings;

/** Another tab may have booked it by now, so that this one was refused. */
const unlessBooked = (isBooked$: () => Observable<boolean>) =>
  catchError((failure) =>
    isBooked$().pipe(
      catchError(() => of(false)),
      mergeMap((isThere) => (isThere ? of(undefined) : throwError(() => failure))),
    ),
  );

/** Books the class or the appointment that has just been paid for. */
export const bookPaid$ = (
  { filterTitle, eventID, ...wanted }: ShopServicesFilter,
  services: Pick<Services, 'appointmentsService' | 'calendarService' | 'findAClassService'>,
): Observable<unknown> => {
  const { appointmentsService, findAClassService } = services;
  const { appointmentTime = '', clientID, externalApplicationID } = wanted;
  if (filterTitle === 'Class' && eventID) {
    const club = { externalApplicationID, userID: clientID };
    const isBooked$ = () => findAClassService.getClassByID({ ...club, externalID: eventID }).pipe(map(isBooked));
    return findAClassService.bookClass({ ...club, eventID }).pipe(unlessBooked(isBooked$));
  }
  const { externalAppointmentTypeID, externalTrainerID, levelID } = wanted;
  const booking = {
    externalApplicationID,
    externalTrainerID,
    clientID,
    externalAppointmentTypeID,
    appointmentTime,
    levelID,
  };
  const look = lookForClubBooking(booking, services);
  return appointmentsService
    .xolSelfBook$(booking, look)
    .pipe(unlessBooked(() => look.find$().pipe(map(Boolean))));
};

/** Tells the member what keeps the class or the appointment from being booked by now, before they pay for it. */
export const checkBooking$ = (
  { filterTitle, eventID, clientID: userID, externalApplicationID, ...wanted }: ShopServicesFilter,
  { AvailabilityService, findAClassService }: Pick<Services, 'AvailabilityService' | 'findAClassService'>,
): Observable<Action[]> => {
  if (filterTitle === 'Class' && eventID) {
    return findAClassService.getClassByID({ externalApplicationID, userID, externalID: eventID }).pipe(
      map((item) => {
        const { step, message } = getBookingStep(item);
        return step === 'book' ? [] : [showInfo(unableToPay, message ?? undefined)];
      }),
    );
  }
  const { appointmentTime, externalAppointmentTypeID, externalTrainerID, levelID } = wanted;
  if (!appointmentTime) return of([]);
  const time = dayjs.utc(appointmentTime);
  const day = time.local().startOf('day');
  return AvailabilityService.xolGetAvailableTimes$({
    appointmentTypeExternalID: externalAppointmentTypeID,
    levelID,
    externalApplicationID,
    userID,
    trainerExternalID: externalTrainerID,
    startTimeUtc: convertToUtc(day),
    endTimeUtc: convertToUtc(day.add(1, 'day').startOf('day')),
  }).pipe(
    map(({ startTimes }) =>
      startTimes.some((free) => dayjs.utc(free).isSame(time)) ? [] : [showInfo(timeTaken, timeTakenText)],
    ),
  );
};
