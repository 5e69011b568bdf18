import {
  distinctUntilChanged,
  EMPTY,
  filter,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
  take,
} from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { RouteNames } from '@/common/navigation/routeNames';
import { whileInView } from '@/common/user/whileInView';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { loadAnew } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  appt,
  fetchAppointment,
  refreshOpenAppointments,
  removeAppt,
  setAppointmentScreenEditMode,
} from '@/feature/schedule/appointments/actions';
import { buildRespErrorMessage, showProgress } from '@/feature/schedule/appointments/epics/answers';
import { isVideoCall } from '@/feature/schedule/appointments/rules';
import { getAppointmentEditMode, getApptById } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { calendarItemRead, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { CreditType } from '@/feature/training/workoutVideo/types';

/** The appointment as the server has it. Of a video call it also says whether the business can pay for one of its length. */
export const loadAppointment$ = (
  id: number,
  { appointmentsService, billingService }: Pick<Services, 'appointmentsService' | 'billingService'>,
): Observable<Appointment> =>
  appointmentsService.getAppointment$(id).pipe(
    mergeMap((appointment) => {
      if (!isVideoCall(appointment)) return of(appointment);
      const length = dayjs(appointment.endDate).diff(appointment.startDate, 'minute');
      return billingService
        .checkCredit$(CreditType.VideoCall, length)
        .pipe(map(({ data }) => ({ ...appointment, notEnoughCredit: data.avaliable === false })));
    }),
  );

const keyOf = (id: number) => ({ id, type: CalendarItemType.Appointment });
const learn = (appointment: Appointment): Action[] => {
  const { id, startDate, endDate } = appointment;
  return [appt(appointment), calendarItemRead(keyOf(id), { startDate, endDate })];
};
const forget = (id: number): Action[] => [removeAppt([id]), calendarItemRead(keyOf(id), null)];

/** Of two answers for the same appointment the newer one counts. */
const fetchAppointmentEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchAppointment),
    groupBy(({ payload }) => payload.id),
    mergeMap((ofOne) =>
      ofOne.pipe(
        switchMap(({ payload: { id } }) => {
          if (!id) return [];
          return loadAppointment$(id, services).pipe(
            mergeMap((appointment): Action[] => {
              const { DIALOG_APPT_OPEN, APPT_VIEW } = services.QlUsage.EVENT_ACTION;
              const about = {
                ext: appointment.appointmentType?.name ?? '',
                maxClient: appointment.appointmentType?.numberOfAttendees ?? 0,
                videoCall: isVideoCall(appointment),
              };
              return [
                qlUsageThrowEvent(DIALOG_APPT_OPEN, about),
                qlUsageThrowEvent(APPT_VIEW, about),
                ...learn(appointment),
              ];
            }),
            answerFailure((failure): Action[] => {
              const code = getErrorResponseData(failure)?.code;
              // There is nothing to show, and nothing that could be said of it.
              if (code === RefusalCode.noAppointment) return forget(id);
              // Without reception it can still be read as the phone has it.
              if (!isRefusal(failure) && getApptById(getState(), id)) return [];
              return [
                buildRespErrorMessage(failure, strings.appt.errorUnableToOpen),
                ...closeScreenOf(id, [RouteNames.Appointment, RouteNames.AppointmentScreenClient], services),
                // Who was taken out of a class may not see it any more.
                ...(code === RefusalCode.noPrivilege ? [removeAppt([id])] : []),
                refreshCalendar(),
              ];
            }),
            showProgress(id),
          );
        }),
      ),
    ),
  );

const screens: string[] = [RouteNames.Appointment, RouteNames.AppointmentScreenClient];

/**
 * Nothing tells a sleeping phone of changes, so the return to the app asks for them, too. Who is editing isn't disturbed, and
 * sees them afterwards. Of two answers the newer one counts.
 */
const refreshOpenEpic: Epic = (actions, { getState }, services) => {
  const watchEditing = (id: number) =>
    actions.pipe(
      ofType(setAppointmentScreenEditMode),
      filter(({ payload }) => payload.id === id),
      map(({ payload }) => payload.editMode),
      startWith(getAppointmentEditMode(id)(getState())),
      distinctUntilChanged(),
    );
  return actions.pipe(
    ofType(refreshOpenAppointments, loadAnew, resumeApp, fullRefreshApp),
    mergeMap(() => services.NavigationService.selectors.getSnapshot()?.routes ?? []),
    map(({ name, params }) => (screens.includes(name) ? Number((params as { id?: number })?.id) : 0)),
    filter((id) => Boolean(getApptById(getState(), id))),
    groupBy((id) => id),
    mergeMap((ofOne) =>
      ofOne.pipe(
        switchMap((id) =>
          watchEditing(id).pipe(
            switchMap((isEditing) => (isEditing ? EMPTY : loadAppointment$(id, services))),
            take(1),
            mergeMap(learn),
            answerFailure((failure) => {
              const code = getErrorResponseData(failure)?.code;
              return code === RefusalCode.noAppointment || code === RefusalCode.noPrivilege ? forget(id) : [];
            }),
            whileInView(actions),
          ),
        ),
      ),
    ),
  );
};

export const loadEpics = combineEpics(fetchAppointmentEpic, refreshOpenEpic);
