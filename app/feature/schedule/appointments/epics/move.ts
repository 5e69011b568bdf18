import { groupBy, map, mergeMap, type Observable, switchMap } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { showInfo, showPromt } from '@/core/requests/actions';
import { answerFailure, isConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  appt,
  moveAppointment,
  updateAppointmentFromMove,
  updateDryRunGroupAppointment,
} from '@/feature/schedule/appointments/actions';
import { getLocationKey, showOverBookingDialog } from '@/feature/schedule/appointments/availability';
import { getStartOfDayUTC, getStartOfNextDayUTC } from '@/feature/schedule/appointments/dates';
import { buildRespErrorMessage } from '@/feature/schedule/appointments/epics/answers';
import { refuseVideoCall } from '@/feature/schedule/appointments/epics/saving';
import { fieldsOf } from '@/feature/schedule/appointments/repeats';
import { isClassEventCategory, isPaidSession } from '@/feature/schedule/appointments/rules';
import { getApptById, getCalendarSyncConnection } from '@/feature/schedule/appointments/selectors';
import type { Appointment, AppointmentTimes, AppointmentUpdate } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { moveOnServer, takeBackMove } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType, type MoveItem } from '@/feature/schedule/calendar/types';

const { errorMove } = strings.appt;
const noConnection = `${strings.dialogs.errorMove}. ${strings.dialogs.errorNoConnection}`;

/** When it takes place on a day: it keeps its time of day and its length, as the calendar shows them. */
const getTimes = (
  { calendar }: RootState,
  { Calendar }: Pick<Services, 'Calendar'>,
  { id, newDate }: MoveItem,
  appointment: Appointment,
  day = newDate,
): AppointmentTimes => {
  const item = Calendar.calendarItem(calendar, newDate, id, CalendarItemType.Appointment);
  const { startDate, endDate } = item?.type === CalendarItemType.Appointment ? item.detail : appointment;
  const start = dayjs(`${day} ${startDate.split(' ')[1]}`);
  const end = start.add(dayjs(endDate).diff(startDate, 'minute'), 'minute');
  return { startDate: start.format(APIDateTimeFormat), endDate: end.format(APIDateTimeFormat) };
};

const fail = (item: MoveItem) =>
  answerFailure((failure): Action[] => [
    ...takeBackMove(item),
    refreshCalendar(),
    buildRespErrorMessage(failure, errorMove),
  ]);

/**
 * Asks the trainer first where their personal calendar has something else. Of an appointment's moves the newest counts: a slow
 * look at the day before it comes to nothing.
 */
export const move: Epic = (actions, { getState, dispatch }, services) => {
  const { appointmentsService, AvailabilityService, User } = services;
  const check = (item: MoveItem): Observable<Action> | Action[] => {
    const state = getState();
    const id = Number(item.id);
    const appointment = getApptById(state, id);
    // A client's calendar brings only what its rows need.
    if (!appointment) {
      return appointmentsService.getAppointment$(id).pipe(
        mergeMap((loaded): Action[] => [appt(loaded), moveAppointment(item)]),
        fail(item),
      );
    }
    const refusal = refuseVideoCall(state, appointment.actionInfo, services);
    if (refusal) return [...takeBackMove(item), ...refusal];
    const { userID, locationID = null, appointmentType } = appointment;
    const isOwn = userID === User.id(state, true);
    if (!appointmentType || !isOwn || !getCalendarSyncConnection(state)) return [updateAppointmentFromMove(item)];

    const appointmentTypeID = Number(appointmentType.appointmentTypeID);
    const { startDate } = getTimes(state, services, item, appointment);
    const [startTime, endTime] = [getStartOfDayUTC(startDate), getStartOfNextDayUTC(startDate)];
    return AvailabilityService.getAvailableTimes$({
      trainerID: userID,
      locationID,
      appointmentTypeID,
      startTime,
      endTime,
    }).pipe(
      map((days = {}) => {
        const place = getLocationKey(locationID);
        const start = { locationID: place, appointmentTypeID, startDate };
        if (!showOverBookingDialog(start, { [place]: { [appointmentTypeID]: days } })) {
          return updateAppointmentFromMove(item);
        }
        const { title, description, no, yes } = strings.appointmentStrings.personalOverBookingDialog;
        return showPromt(title, description, [
          {
            text: no,
            style: 'cancel',
            onPress: () => {
              for (const action of [...takeBackMove(item), refreshCalendar()]) dispatch(action);
            },
          },
          { text: yes, onPress: () => dispatch(updateAppointmentFromMove(item)) },
        ]);
      }),
      fail(item),
    );
  };
  return actions.pipe(
    ofType(moveAppointment),
    groupBy(({ payload }) => Number(payload.id)),
    mergeMap((moves) =>
      moves.pipe(
        switchMap(({ payload }) =>
          isConnected().pipe(
            mergeMap((connected) =>
              connected ? check(payload) : [...takeBackMove(payload), showInfo('', noConnection)],
            ),
          ),
        ),
      ),
    ),
  );
};

export const updateAppointmentFromMoveEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(updateAppointmentFromMove),
    mergeMap(({ payload: item }): Observable<Action> | Action[] => {
      const state = getState();
      const appointment = getApptById(state, Number(item.id));
      if (!appointment) return [...takeBackMove(item), refreshCalendar()];
      const { id, userID, appointmentType, actionInfo } = appointment;
      const times = getTimes(state, services, item, appointment);
      // An earlier move that is still under way is no part of what was stored.
      const seen = { ...fieldsOf(appointment), ...getTimes(state, services, item, appointment, item.date) };
      const data: AppointmentUpdate = {
        ...{ id, ...seen, ...times, seen, actionInfo },
        appointmentTypeID: appointmentType?.appointmentTypeID,
        isPaidSession: isPaidSession(appointmentType),
      };
      if (isClassEventCategory(appointment)) return [updateDryRunGroupAppointment(data, false, item)];
      const request = () => services.appointmentsService.updateAppointment$(data);
      const follow = () => [appt({ ...(getApptById(getState(), id) ?? appointment), ...times })];
      return moveOnServer(item, request, { userID, message: errorMove, follow }, services);
    }),
  );

export const moveEpics = combineEpics(move, updateAppointmentFromMoveEpic);
