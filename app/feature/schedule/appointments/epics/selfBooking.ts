import { concat, forkJoin, from, map, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { menuClose, submenuClose, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { menuClose as menuClosed } from '@/feature/schedule/addMenu/sliceActions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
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
} from '@/feature/schedule/appointments/actions';
import { handlesDST } from '@/feature/schedule/appointments/dates';
import { book, explainRefusal } from '@/feature/schedule/appointments/epics/book';
import type { DailyTimeslots } from '@/feature/schedule/appointments/types';

const texts = strings.appointmentSelfBooking;

const loading = setLoadingQMAvailability(configFetchStatus(Status.Loading));
const failed = (failure: unknown) =>
  setLoadingQMAvailability(configFetchStatus(Status.Error, getErrorResponseData(failure)?.code));

export const getAvailabilityAppointmentTypeListEpic: Epic = (actions, _store, { AvailabilityService }) =>
  actions.pipe(
    ofType(getAvailabilityAppointmentTypeList),
    switchMap(({ payload }) =>
      AvailabilityService.getAppointmentTypes$(payload.trainerID).pipe(
        mergeMap((types): Action[] => [appointmentType(types), setAppointmentTypeError()]),
        answerFailure((failure) => [
          setAppointmentTypeError(getErrorResponseData(failure)?.message || strings.dialogs.errorNoConnection),
        ]),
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
          mergeMap(([first = { [data.startTime]: { availableCount: 0, timeslots: [] } }, ...others]): Action[] => [
            keep(Object.assign({}, first, ...others)),
            setLoadingQMAvailability(configFetchStatus(Status.Success)),
          ]),
          answerFailure((failure) => [explainRefusal(failure), failed(failure)]),
        ),
      ).pipe(takeUntil(actions.pipe(ofType(menuClosed))));
    }),
  );

export const selfBookAppointmentEpic: Epic = (actions, store, { appointmentsService, InfoBlock }) =>
  actions.pipe(
    ofType(selfBookAppointment),
    exhaustRepeats(({ payload }) => {
      const request = appointmentsService.selfBook$(payload.data).pipe(tap(() => InfoBlock.showAddedBlock()));
      return book(request, store, { loading, failed, close: [submenuClose(), menuClose()] });
    }),
  );

export const selfRescheduleAppointmentEpic: Epic = (actions, store, { appointmentsService, InfoBlock }) =>
  actions.pipe(
    ofType(selfRescheduleAppointment),
    exhaustRepeats(({ payload: { appointmentID, startTime } }) => {
      const request = appointmentsService
        .selfReschedule$(appointmentID, startTime)
        .pipe(tap(() => InfoBlock.showAddedBlock()));
      return book(request, store, {
        loading,
        failed,
        close: [menuClose()],
        reload: [fetchAppointment(appointmentID)],
        explain: () => showInfo(texts.bookingErrTitle('reschedule'), texts.rescheduleFailed),
      });
    }),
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
