import { catchError, map, mergeMap, type Observable, of, throwError } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { popToTop } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { getErrorResponseData, traceFailure } from '@/core/requests/helpers';
import { isRefusal, Superseded } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { isStillThere, type LeavePaid } from '@/feature/purchases/payments/leavePaid';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';
import { menuClose } from '@/feature/schedule/addMenu/actions';
import { lookForClubBooking } from '@/feature/schedule/appointments/lookForBooking';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { classBookingChanged } from '@/feature/schedule/classes/actions';
import { getBookingStep, isBooked } from '@/feature/schedule/classes/rules';

const texts = strings.xolShopStrings;

/** Turns a failure into a success if the booking exists, because another browser tab may have made it. */
const unlessBooked = (isBooked$: () => Observable<boolean>) =>
  catchError((failure) =>
    isBooked$().pipe(
      catchError(() => of(false)),
      mergeMap((isThere) => (isThere ? of(undefined) : throwError(() => failure))),
    ),
  );

/** Books the class or appointment. The member must already have a session for it. */
const book$ = (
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
  return appointmentsService.xolSelfBook$(booking, look).pipe(unlessBooked(() => look.find$().pipe(map(Boolean))));
};

/** Checks before the payment whether the class or appointment can still be booked. Returns the messages to show if it can't. */
export const checkBooking$ = (
  { filterTitle, eventID, clientID: userID, externalApplicationID, ...wanted }: ShopServicesFilter,
  { AvailabilityService, findAClassService }: Pick<Services, 'AvailabilityService' | 'findAClassService'>,
): Observable<Action[]> => {
  if (filterTitle === 'Class' && eventID) {
    return findAClassService.getClassByID({ externalApplicationID, userID, externalID: eventID }).pipe(
      map((item) => {
        const { step, message } = getBookingStep(item);
        return step === 'book' ? [] : [showInfo(texts.unableToPay, message ?? undefined)];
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
      startTimes.some((free) => dayjs.utc(free).isSame(time)) ? [] : [showInfo(texts.timeTaken, texts.timeTakenText)],
    ),
  );
};

/** Closes the checkout after the booking, even if the booking is unconfirmed. */
const leave = (
  wanted: ShopServicesFilter | undefined,
  leavePaid: LeavePaid,
  messages?: Action[],
  isConfirmed = false,
): Action[] => [
  wanted?.filterTitle === 'Class'
    ? classBookingChanged(wanted.eventID, isConfirmed ? { isBooked: true } : {})
    : refreshCalendar(),
  ...leavePaid([popToTop(), menuClose()], messages),
];

/** Shows why the club has refused the booking, or that the booking is unconfirmed. */
const showBookingError = (
  wanted: ShopServicesFilter,
  refused: (why?: string) => Action[],
  unconfirmed: string,
  leavePaid: LeavePaid,
) =>
  catchError<Action, Action[]>((failure) => {
    if (failure instanceof Superseded) return leave(wanted, leavePaid);
    traceFailure(failure);
    return isRefusal(failure)
      ? refused(getErrorResponseData(failure)?.message)
      : [showInfo(texts.notConfirmed, unconfirmed), ...leave(wanted, leavePaid)];
  });

/** Books after the payment. Always closes the checkout, even if the booking fails, because the sessions are already paid. */
export const bookNow$ = (
  wanted: ShopServicesFilter | undefined,
  leavePaid: LeavePaid,
  services: Services,
): Observable<Action> => {
  const { booked, paymentSuccessful } = strings.infoBlock;
  if (isStillThere(leavePaid)) services.InfoBlock.showPaymentSuccessfulBlock();
  if (!wanted) return of(...leave(undefined, leavePaid, [showInfo(paymentSuccessful)]));
  return book$(wanted, services).pipe(
    mergeMap(() => {
      if (isStillThere(leavePaid)) services.InfoBlock.showBookedBlock();
      return leave(wanted, leavePaid, [showInfo(paymentSuccessful, booked)], true);
    }),
    showBookingError(
      wanted,
      (why) => [
        showInfo(texts.paidNotBooked, [texts.paidNotBookedText, why].filter(Boolean).join('\n\n')),
        ...leave(wanted, leavePaid),
      ],
      texts.paidPerhapsBookedText,
      leavePaid,
    ),
  );
};

/** Books with a session that the member already has. If the club refuses that, dispatches the action that `refused` returns. */
export const bookWithOwn$ = (
  wanted: ShopServicesFilter,
  refused: (why?: string) => Action,
  leavePaid: LeavePaid,
  services: Services,
): Observable<Action> =>
  book$(wanted, services).pipe(
    mergeMap(() => {
      if (isStillThere(leavePaid)) services.InfoBlock.showBookedBlock();
      return [...leave(wanted, leavePaid, undefined, true), showInfo(texts.bookedWithOwn, texts.bookedWithOwnText)];
    }),
    showBookingError(wanted, (why) => [refused(why)], texts.perhapsBookedText, leavePaid),
  );
