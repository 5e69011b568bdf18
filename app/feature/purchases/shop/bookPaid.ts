import { map, type Observable, of } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';
import { lookForBooking } from '@/feature/schedule/appointments/lookForBooking';
import { getBookingStep } from '@/feature/schedule/classes/rules';

const { timeTaken, timeTakenText, unableToPay } = strings.xolShopStrings;

/** Books the class or the appointment that has just been paid for. */
export const bookPaid$ = (
  { filterTitle, eventID, ...wanted }: ShopServicesFilter,
  services: Pick<Services, 'appointmentsService' | 'calendarService' | 'findAClassService'>,
) => {
  const { appointmentTime = '', clientID, externalApplicationID } = wanted;
  if (filterTitle === 'Class' && eventID) {
    return services.findAClassService.bookClass({ externalApplicationID, userID: clientID, eventID });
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
  return services.appointmentsService.xolSelfBook$(booking, lookForBooking(booking, services));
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
