import { concat, forkJoin, from, map, mergeMap, type Observable, switchMap, takeUntil, tap } from 'rxjs';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import { backTo, navigateBack } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { addSubjectOnceLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenParams } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData, getReason, startWithEndWith } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { menuClose, submenuClose, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { menuClose as menuClosed } from '@/feature/schedule/addMenu/sliceActions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import {
  appointmentType,
  getAppointmentAvailableTime,
  getAvailabilityAppointmentTypeList,
  openAvailabilityPicker,
  refreshOpenAppointments,
  selfBookAppointment,
  selfBookReschedule,
  selfBookSchedule,
  selfRescheduleAppointment,
  setAppointmentTypeError,
  setLoadingQMAvailability,
  setQMAvailability,
  toggleLoadingAppointmentType,
} from '@/feature/schedule/appointments/actions';
import { handlesDST } from '@/feature/schedule/appointments/dates';
import { book, bookOnScreen, codeOf, explainRefusal } from '@/feature/schedule/appointments/epics/book';
import { showRescheduled } from '@/feature/schedule/appointments/epics/showChange';
import { lookForBooking } from '@/feature/schedule/appointments/lookForBooking';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import type { DailyTimeslots, SelfBookRequest } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const texts = strings.appointmentSelfBooking;
const { AppointmentSelfBookSlots } = RouteNames;

const loading = setLoadingQMAvailability(configFetchStatus(Status.Loading));
const failed = (failure: unknown) => setLoadingQMAvailability(configFetchStatus(Status.Error, codeOf(failure)));

const explainReschedule = (failure: unknown) =>
  showInfo(texts.bookingErrTitle('reschedule'), getErrorResponseData(failure)?.message || texts.rescheduleFailed);

export const getAvailabilityAppointmentTypeListEpic: Epic = (actions, _store, { AvailabilityService }) =>
  actions.pipe(
    ofType(getAvailabilityAppointmentTypeList),
    switchMap(({ payload }) =>
      AvailabilityService.getAppointmentTypes$(payload.trainerID).pipe(
        mergeMap((types): Action[] => [appointmentType(types), setAppointmentTypeError()]),
        answerFailure((failure) => [setAppointmentTypeError(getReason(failure, strings.dialogs.errorRetrieve))]),
        startWithEndWith<Action>(toggleLoadingAppointmentType(true), toggleLoadingAppointmentType(false)),
      ),
    ),
  );

/** Loads the free times of a trainer. A new request cancels a pending one, and so does closing the menu. */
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
          // Show a message only if the server refused the request. The times are also loaded at each return to the app, without
          // a press, and the page itself shows that there was no response.
          answerFailure((failure) => [...(isRefusal(failure) ? [explainRefusal(failure)] : []), failed(failure)]),
        ),
      ).pipe(takeUntil(actions.pipe(ofType(menuClosed))));
    }),
  );

const selfBook$ = (data: SelfBookRequest, services: Services) => {
  const look = lookForBooking(
    data,
    ({ userID, appointmentType: type }) =>
      userID === data.trainerID && Number(type?.appointmentTypeID) === data.appointmentTypeID,
    services,
  );
  return services.appointmentsService.selfBook$(data, look);
};

export const selfBookAppointmentEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(selfBookAppointment),
    mergeMap(({ payload: { data } }) => {
      const request = selfBook$(data, services).pipe(tap(() => services.InfoBlock.showAddedBlock()));
      const close = [submenuClose(), menuClose()];
      return book(request, store, {
        time: data.appointmentTime,
        loading,
        failed,
        close,
        reload: () => [fetchCreditList()],
      });
    }),
  );

export const selfRescheduleAppointmentEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(selfRescheduleAppointment),
    mergeMap(({ payload: { appointmentID, startTime } }) => {
      const request = services.appointmentsService
        .selfReschedule$(appointmentID, startTime, getApptById(store.getState(), appointmentID)?.startDateUtc)
        .pipe(tap(() => services.InfoBlock.showAddedBlock()));
      return book(request, store, {
        time: startTime,
        loading,
        failed,
        close: [menuClose()],
        reload: () => showRescheduled(appointmentID, startTime, store.getState()),
        explain: explainReschedule,
      });
    }),
  );

type Slots = ScreenParams['AppointmentSelfBookSlots'];

const bookSlot = (
  request: Observable<unknown>,
  time: string,
  close: () => Action[],
  services: Services,
  explain = explainRefusal,
) =>
  bookOnScreen(request.pipe(addSubjectOnceLeft(getFormatDateTime(time, true), services)), {
    loading,
    failed,
    explain,
    done: () => {
      services.InfoBlock.showAddedBlock();
      return [setLoadingQMAvailability(configFetchStatus(Status.Success)), ...close()];
    },
    // Also reload the open appointments, because the appointment that the client moves may have been cancelled meanwhile.
    reload: [fetchCreditList(), refreshCalendar(), refreshOpenAppointments()],
  });

const selfBookScheduleEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(selfBookSchedule),
    mergeMap(({ payload: { data } }) => {
      const isMeant = (slots: Slots) => !slots.editAppointmentId && slots.appointmentId === data.appointmentTypeID;
      // Also close the list of appointment types, which is open behind the screen with free times.
      const lead = [backTo(RouteNames.AppointmentsSelfBook), navigateBack()];
      const close = () => closeScreenWhere(isMeant, [AppointmentSelfBookSlots], services, lead);
      return bookSlot(selfBook$(data, services), data.appointmentTime, close, services);
    }),
  );

const selfBookRescheduleEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(selfBookReschedule),
    mergeMap(({ payload: { appointmentId, dateTime } }) => {
      const close = () => [
        ...closeScreenWhere(
          (slots: Slots) => slots.editAppointmentId === appointmentId,
          [AppointmentSelfBookSlots],
          services,
        ),
        ...showRescheduled(appointmentId, dateTime, getState()),
      ];
      const seen = getApptById(getState(), appointmentId)?.startDateUtc;
      const request = services.appointmentsService.selfReschedule$(appointmentId, dateTime, seen);
      return bookSlot(request, dateTime, close, services, explainReschedule);
    }),
  );

const openAvailabilityPickerEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAvailabilityPicker),
    map(({ payload: { data, date } }) =>
      submenuOpen(MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER, data, date === undefined ? undefined : [date]),
    ),
  );

export const selfBookingEpics = combineEpics(
  getAvailabilityAppointmentTypeListEpic,
  getAppointmentAvailableTimesEpic,
  selfBookAppointmentEpic,
  selfRescheduleAppointmentEpic,
  selfBookScheduleEpic,
  selfBookRescheduleEpic,
  openAvailabilityPickerEpic,
);
