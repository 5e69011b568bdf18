import {
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { fullRefreshApp } from '@/core/appState/actions';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import { isFinalRefusal } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  appointmentsData,
  appt,
  fetchAppointment,
  refreshOpenAppointments,
  removeAppt,
  setAppointmentScreenEditMode,
  toggleIndicatorAction,
} from '@/feature/schedule/appointments/actions';
import { withLocalTimes } from '@/feature/schedule/appointments/dates';
import { buildRespErrorMessage } from '@/feature/schedule/appointments/epics/answers';
import { keyOf } from '@/feature/schedule/appointments/epics/showChange';
import { isVideoCall } from '@/feature/schedule/appointments/rules';
import { getAppointmentEditMode, getApptById } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { calendarItemRead, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { CreditType } from '@/feature/training/workoutVideo/types';

/**
 * Loads an appointment. For a video call, also checks whether the business has enough video credit for the length of the call.
 */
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

const learn = (appointment: Appointment): Action[] => {
  const { id, startDate, endDate } = appointment;
  return [appt(appointment), calendarItemRead(keyOf(id), { startDate, endDate })];
};
const forget = (id: number): Action[] => [removeAppt([id]), calendarItemRead(keyOf(id), null)];

/** Loads an appointment. A new load of the same appointment cancels a pending one. */
const fetchAppointmentEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchAppointment),
    switchPer(
      ({ payload }) => payload.id,
      (asked) => {
        const { id } = asked.payload;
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
            // The appointment doesn't exist any more, so it is removed without a message.
            if (code === RefusalCode.noAppointment) return forget(id);
            const held = getApptById(getState(), id);
            // If the server can't be reached, the stored appointment stays on screen and no message is shown. This
            // doesn't apply to a reload after a change, because the stored data is then outdated.
            if (!isFinalRefusal(failure) && held && isInPlace(asked)) return [];
            return [
              buildRespErrorMessage(failure, strings.appt.errorUnableToOpen),
              ...closeScreenOf(id, [RouteNames.Appointment, RouteNames.AppointmentScreenClient], services),
              // Remove the stored appointment if the user may not see it any more, for example because the client was taken
              // out of the class. Also remove it if a change has made it outdated.
              ...(code === RefusalCode.noPrivilege || (held && !isInPlace(asked)) ? [removeAppt([id])] : []),
              refreshCalendar(),
            ];
          }),
          // The user can read the stored appointment until the response.
          inPlaceOf(asked, getApptById(getState(), id), {
            progress: (isOn) => toggleIndicatorAction(isOn, id),
            fail: () => [],
          }),
        );
      },
    ),
  );

const screens = [RouteNames.Appointment, RouteNames.AppointmentScreenClient] as const;
const isItsScreen = (name: string) => screens.some((one) => one === name);

/** Reloads the appointments whose screens are open. If the user is editing one, waits until they have finished. */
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
    ofType(refreshOpenAppointments),
    mergeMap(() => services.NavigationService.selectors.getSnapshot()?.routes ?? []),
    map(({ name, params }) => (isItsScreen(name) ? Number((params as { id?: number })?.id) : 0)),
    filter((id) => Boolean(getApptById(getState(), id))),
    switchPer(
      (id) => id,
      (id) =>
        watchEditing(id).pipe(
          switchMap((isEditing) => (isEditing ? EMPTY : loadAppointment$(id, services))),
          take(1),
          mergeMap(learn),
          answerFailure((failure) => {
            const code = getErrorResponseData(failure)?.code;
            return code === RefusalCode.noAppointment || code === RefusalCode.noPrivilege ? forget(id) : [];
          }),
          untilUserSwitched(actions),
          // The appointment is requested again after a change, so this response may be older.
          takeUntil(
            actions.pipe(
              ofType(fetchAppointment),
              filter(({ payload }) => payload.id === id),
            ),
          ),
        ),
    ),
  );
};

/**
 * When the app starts, reloads the open appointments and corrects the local times of all stored ones, because the phone may be
 * in another time zone now.
 */
const startEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(fullRefreshApp),
    filter(({ payload }) => !payload.nextAppState),
    mergeMap(() => {
      const { data } = getState().appointments.appointmentsReducer;
      const changed = Object.values(data).flatMap((held) => {
        const appointment = withLocalTimes(held);
        return appointment === held ? [] : [[held.id, appointment]];
      });
      return [...(changed.length ? [appointmentsData(Object.fromEntries(changed))] : []), refreshOpenAppointments()];
    }),
  );

export const loadEpics = combineEpics(
  fetchAppointmentEpic,
  refreshOpenEpic,
  startEpic,
  reloadEpic(screens, () => refreshOpenAppointments()),
);
