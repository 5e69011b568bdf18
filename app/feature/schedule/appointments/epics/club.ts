import { concat, mergeMap, type Observable, of, switchMap, takeUntil, tap } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { menuClose, submenuClose } from '@/feature/schedule/addMenu/actions';
import { menuClose as menuClosed } from '@/feature/schedule/addMenu/sliceActions';
import {
  appointmentAvailability,
  associatedAppointments,
  associatedAppointmentsByCategories,
  fetchAssociatedAppointments,
  toggleLoadingAppointmentAvailability,
  toggleLoadingAssociatedAppointments,
  xolGetAppointmentAvailableTime,
  xolSelfBookAppointment,
  xolSelfRescheduleAppointment,
} from '@/feature/schedule/appointments/actions';
import { groupAppointmentsByCategory } from '@/feature/schedule/appointments/clubCategories';
import { book } from '@/feature/schedule/appointments/epics/book';
import { clubCancelEpics } from '@/feature/schedule/appointments/epics/clubCancel';

const codeOf = (failure: unknown) => getErrorResponseData(failure)?.code ?? 0;

export const fetchAssociatedAppointmentsEpic: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(fetchAssociatedAppointments),
    switchMap(({ payload: { externalApplicationID, userID } }) =>
      appointmentsService.getAssociatedAppointments$(externalApplicationID, userID).pipe(
        mergeMap((offer): Action[] => [
          associatedAppointments(offer.appointments),
          associatedAppointmentsByCategories(groupAppointmentsByCategory(offer)),
          toggleLoadingAssociatedAppointments(false),
        ]),
        answerFailure((failure) => [toggleLoadingAssociatedAppointments(false, codeOf(failure))]),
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
      const endTimeUtc = convertToUtc(day.add(1, 'day').startOf('day'));
      return concat(
        of(appointmentAvailability(0, []), toggleLoadingAppointmentAvailability(true)),
        AvailabilityService.xolGetAvailableTimes$({ ...data, startTimeUtc, endTimeUtc }).pipe(
          mergeMap(({ duration, startTimes }): Action[] => [
            appointmentAvailability(duration, startTimes),
            toggleLoadingAppointmentAvailability(false),
          ]),
          answerFailure((failure) => [toggleLoadingAppointmentAvailability(false, codeOf(failure))]),
        ),
      ).pipe(takeUntil(actions.pipe(ofType(menuClosed))));
    }),
  );

/** Books with the club, or moves a booking there. */
const bookInClub = (request: Observable<unknown>, store: StoreHandle, { InfoBlock }: Services) =>
  book(request.pipe(tap(() => InfoBlock.showBookedBlock())), store, {
    loading: toggleLoadingAppointmentAvailability(true),
    failed: (failure) => toggleLoadingAppointmentAvailability(false, codeOf(failure)),
    close: [toggleLoadingAppointmentAvailability(false), submenuClose(), menuClose()],
  });

export const xolSelfBookAppointmentEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(xolSelfBookAppointment),
    exhaustRepeats(({ payload }) =>
      bookInClub(services.appointmentsService.xolSelfBook$(payload.data), store, services),
    ),
  );

export const xolSelfRescheduleAppointmentEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(xolSelfRescheduleAppointment),
    exhaustRepeats(({ payload: { externalApplicationID, appointmentID, appointmentTime, clientID } }) =>
      bookInClub(
        services.appointmentsService.xolSelfReschedule$(
          externalApplicationID,
          appointmentID,
          appointmentTime,
          clientID,
        ),
        store,
        services,
      ),
    ),
  );

export const xolAppointmentEpics = combineEpics(
  fetchAssociatedAppointmentsEpic,
  xolGetAppointmentAvailableTimeEpic,
  xolSelfBookAppointmentEpic,
  xolSelfRescheduleAppointmentEpic,
  clubCancelEpics,
);
