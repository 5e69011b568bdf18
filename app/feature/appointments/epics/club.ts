import { catchError, concat, exhaustMap, mergeMap, type Observable, of, switchMap, takeUntil, tap } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { menuClose, submenuClose } from '@/feature/addMenu/actions';
import { menuClose as menuClosed } from '@/feature/addMenu/sliceActions';
import {
  appointmentAvailability,
  associatedAppointments,
  fetchAssociatedAppointments,
  toggleLoadingAppointmentAvailability,
  toggleLoadingAssociatedAppointments,
  xolGetAppointmentAvailableTime,
  xolSelfBookAppointment,
  xolSelfRescheduleAppointment,
} from '@/feature/appointments/actions';
import { explainRefusal } from '@/feature/appointments/epics/selfBooking';
import { refreshCalendar } from '@/feature/calendar/actions';

const codeOf = (failure: unknown) => getErrorResponseData(failure)?.code ?? 0;

export const fetchAssociatedAppointmentsEpic: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(fetchAssociatedAppointments),
    switchMap(({ payload: { externalApplicationID, userID } }) =>
      appointmentsService.getAssociatedAppointments$(externalApplicationID, userID).pipe(
        mergeMap((types): Action[] => [associatedAppointments(types), toggleLoadingAssociatedAppointments(false)]),
        catchError((failure) => of(toggleLoadingAssociatedAppointments(false, codeOf(failure)))),
        startWithEndWith<Action>(toggleLoadingAssociatedAppointments(true)),
      ),
    ),
  );

/** Only the last answer asked for counts, and none once the menu is closed. */
export const xolGetAppointmentAvailableTimeEpic: Epic = (actions, _store, { AvailabilityService }) =>
  actions.pipe(
    ofType(xolGetAppointmentAvailableTime),
    switchMap(({ payload: { data, selectedDate } }) => {
      const day = dayjs(selectedDate).startOf('day');
      const startTimeUtc = convertToUtc(day);
      const endTimeUtc = convertToUtc(day.add(1, 'day'));
      return concat(
        of(appointmentAvailability(0, []), toggleLoadingAppointmentAvailability(true)),
        AvailabilityService.xolGetAvailableTimes$({ ...data, startTimeUtc, endTimeUtc }).pipe(
          mergeMap(({ duration, startTimes }): Action[] => [
            appointmentAvailability(duration, startTimes),
            toggleLoadingAppointmentAvailability(false),
          ]),
          catchError((failure) => of(toggleLoadingAppointmentAvailability(false, codeOf(failure)))),
        ),
      ).pipe(takeUntil(actions.pipe(ofType(menuClosed))));
    }),
  );

const book = (request: Observable<unknown>, { InfoBlock }: Pick<Services, 'InfoBlock'>) =>
  request.pipe(
    tap(() => InfoBlock.showBookedBlock()),
    mergeMap((): Action[] => [
      toggleLoadingAppointmentAvailability(false),
      submenuClose(),
      menuClose(),
      refreshCalendar(),
    ]),
    catchError((failure) => of(explainRefusal(failure), toggleLoadingAppointmentAvailability(false, codeOf(failure)))),
    startWithEndWith<Action>(toggleLoadingAppointmentAvailability(true)),
  );

export const xolSelfBookAppointmentEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(xolSelfBookAppointment),
    exhaustMap(({ payload }) => book(services.appointmentsService.xolSelfBook$(payload.data), services)),
  );

export const xolSelfRescheduleAppointmentEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(xolSelfRescheduleAppointment),
    exhaustMap(({ payload: { externalApplicationID, appointmentID, appointmentTime, clientID } }) =>
      book(
        services.appointmentsService.xolSelfReschedule$(
          externalApplicationID,
          appointmentID,
          appointmentTime,
          clientID,
        ),
        services,
      ),
    ),
  );

export const xolAppointmentEpics = combineEpics(
  fetchAssociatedAppointmentsEpic,
  xolGetAppointmentAvailableTimeEpic,
  xolSelfBookAppointmentEpic,
  xolSelfRescheduleAppointmentEpic,
);
