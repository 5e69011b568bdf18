import { catchError, concat, exhaustMap, forkJoin, from, map, mergeMap, of, switchMap, takeUntil, tap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { menuClose, submenuClose, submenuOpen } from '@/feature/addMenu/actions';
import { menuClose as menuClosed } from '@/feature/addMenu/sliceActions';
import { MENU_TYPE } from '@/feature/addMenu/types';
import {
  appointmentType,
  fetchAppointment,
  getAppointmentAvailableTime,
  getAvailabilityAppointmentTypeList,
  openAvailabilityPicker,
  selfBookAppointment,
  selfRescheduleAppointment,
  setAppointmentTypeError,
  setLoadingQMAvailability,
  setQMAvailability,
  toggleLoadingAppointmentType,
} from '@/feature/appointments/actions';
import { handlesDST } from '@/feature/appointments/dates';
import type { DailyTimeslots } from '@/feature/appointments/types';
import { refreshCalendar } from '@/feature/calendar/actions';

const { errorUnableToBookAppointment, errorUnableToBookGeneralMessage } = strings.appt;
const texts = strings.appointmentSelfBooking;

export const explainRefusal = (failure: unknown) =>
  showInfo(errorUnableToBookAppointment, getErrorResponseData(failure)?.message || errorUnableToBookGeneralMessage);

const loading = setLoadingQMAvailability(configFetchStatus(Status.Loading));
const failed = (failure: unknown) =>
  setLoadingQMAvailability(configFetchStatus(Status.Error, getErrorResponseData(failure)?.code));

export const getAvailabilityAppointmentTypeListEpic: Epic = (actions, _store, { AvailabilityService }) =>
  actions.pipe(
    ofType(getAvailabilityAppointmentTypeList),
    switchMap(({ payload }) =>
      AvailabilityService.getAppointmentTypes$(payload.trainerID).pipe(
        mergeMap((types): Action[] => [appointmentType(types), setAppointmentTypeError()]),
        catchError((failure) =>
          of(setAppointmentTypeError(getErrorResponseData(failure)?.message || strings.dialogs.errorNoConnection)),
        ),
        startWithEndWith<Action>(toggleLoadingAppointmentType(true), toggleLoadingAppointmentType(false)),
      ),
    ),
  );

/** Only the last answer asked for counts, and none once the menu is closed. */
export const getAppointmentAvailableTimesEpic: Epic = (actions, _store, { AvailabilityService }) =>
  actions.pipe(
    ofType(getAppointmentAvailableTime),
    switchMap(({ payload: { data } }) => {
      const { trainerID, locationID, appointmentTypeID } = data;
      const keep = (timeslots: DailyTimeslots) =>
        setQMAvailability({ trainerID, locationID, appointmentTypeID, timeslots });
      const answers = handlesDST(data).map((range) => AvailabilityService.getAvailableTimes$({ ...data, ...range }));
      return concat(
        from([loading, keep({})]),
        forkJoin(answers).pipe(
          mergeMap(([first = { [data.startTime]: { availableCount: 0, timeslots: [] } }, second]): Action[] => [
            keep({ ...first, ...second }),
            setLoadingQMAvailability(configFetchStatus(Status.Success)),
          ]),
          catchError((failure) => of(explainRefusal(failure), failed(failure))),
        ),
      ).pipe(takeUntil(actions.pipe(ofType(menuClosed))));
    }),
  );

export const selfBookAppointmentEpic: Epic = (actions, _store, { appointmentsService, InfoBlock }) =>
  actions.pipe(
    ofType(selfBookAppointment),
    exhaustMap(({ payload }) =>
      appointmentsService.selfBook$(payload.data).pipe(
        tap(() => InfoBlock.showAddedBlock()),
        mergeMap((): Action[] => [submenuClose(), menuClose(), refreshCalendar()]),
        catchError((failure) => of(explainRefusal(failure), failed(failure))),
        startWithEndWith<Action>(loading),
      ),
    ),
  );

export const selfRescheduleAppointmentEpic: Epic = (actions, _store, { appointmentsService, InfoBlock }) =>
  actions.pipe(
    ofType(selfRescheduleAppointment),
    exhaustMap(({ payload: { appointmentID, startTime } }) =>
      appointmentsService.selfReschedule$(appointmentID, startTime).pipe(
        tap(() => InfoBlock.showAddedBlock()),
        mergeMap((): Action[] => [menuClose(), fetchAppointment(appointmentID), refreshCalendar()]),
        catchError((failure) =>
          of(showInfo(texts.bookingErrTitle('reschedule'), texts.rescheduleFailed), failed(failure)),
        ),
        startWithEndWith<Action>(loading),
      ),
    ),
  );

export const openAvailabilityPickerEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAvailabilityPicker),
    map(({ payload }) => submenuOpen(MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER, payload)),
  );

export const selfBookingEpics = combineEpics(
  getAvailabilityAppointmentTypeListEpic,
  getAppointmentAvailableTimesEpic,
  selfBookAppointmentEpic,
  selfRescheduleAppointmentEpic,
  openAvailabilityPickerEpic,
);
