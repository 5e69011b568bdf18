import { map, mergeMap, type Observable, of } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { navigateTo, openTab, openTabTrainer } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { showInfo, showPromt } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { menuOpen, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import {
  fetchAppointment,
  moveAppointment,
  openAppointment,
  openAppointmentShareScreen,
  openBasicMemberAppointment,
  openCalendarAppointment,
  openNotificationAppointment,
  removeAppointment,
  removeAppt,
  showRefundDialog,
} from '@/feature/schedule/appointments/actions';
import { selfBookingEpics } from '@/feature/schedule/appointments/epics/selfBooking';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { refreshCalendar, restoreCalendarItem } from '@/feature/schedule/calendar/actions';
import { moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const texts = strings.appt;

export const openCalendarAppointmentEpic: Epic = (actions, { getState }, { Calendar }) =>
  actions.pipe(
    ofType(openCalendarAppointment),
    map(({ payload: { id, date } }) => {
      const item = Calendar.calendarItem(getState().calendar, date, id, CalendarItemType.Appointment);
      if (item?.type === CalendarItemType.Appointment && !item.detail.canView) {
        return showInfo(texts.unableToViewAppointment, texts.noPrivilegeToAccessThisAppointmentData);
      }
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      return navigateTo(RouteNames.Appointment, { id: Number(id), date, transition });
    }),
  );

export const openNotificationAppointmentEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openNotificationAppointment),
    mergeMap(({ payload: { id } }): Action[] => [
      User.isTrainer(getState()) ? openTabTrainer('Appts') : openTab('Calendar'),
      fetchAppointment(id),
      navigateTo(RouteNames.Appointment, { id, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ]),
  );

export const open: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(openAppointment),
    mergeMap(({ payload }): Action[] => {
      if (!payload.id && !payload.eventCategory) {
        return [menuOpen(), qlUsageThrowEvent(QlUsage.EVENT_ACTION.START_MENU_OPEN)];
      }
      return [
        navigateTo(RouteNames.Appointment, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
      ];
    }),
  );

export const openBasicMemberAppointmentEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(openBasicMemberAppointment),
    mergeMap(({ payload: date }): Action[] => {
      const state = getState();
      if (!Group.isAllowManageAppointment(state)) return [];
      if (User.isTrainer(state)) return [openAppointment({ date, eventCategory: EVENT_CATEGORY.APPOINTMENT })];
      if (!Group.allowClientSelfbooking(state)) return [];
      return [submenuOpen(MENU_TYPE.APPOINTMENT_TYPE_PICKER, undefined, [date])];
    }),
  );

/** A club's own system knows other appointments than the business. */
const openAppointmentShareScreenEpic: Epic = (actions, { getState }, { Group }) =>
  actions.pipe(
    ofType(openAppointmentShareScreen),
    map(({ payload }) => {
      const isOfClub =
        Group.hasClubAppAddOn(getState()) && Group.getAppointmentSource(getState()) === AppointmentSource.xol;
      return navigateTo(isOfClub ? RouteNames.XolAppointmentShare : RouteNames.AppointmentShare, {
        ...payload,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      });
    }),
  );

/** An appointment keeps its time of day and its length. */
export const move: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveAppointment),
    mergeMap(({ payload }): Observable<Action> | Action[] => {
      const { appointmentsService, Calendar } = services;
      const { id, newDate } = payload;
      const item = Calendar.calendarItem(getState().calendar, newDate, id, CalendarItemType.Appointment);
      if (item?.type !== CalendarItemType.Appointment) return [refreshCalendar()];
      const { startDate, endDate } = item.detail;
      const start = dayjs(`${newDate} ${startDate.split(' ')[1]}`);
      const end = start.add(dayjs(endDate).diff(startDate, 'minute'), 'minute');
      const request = () =>
        appointmentsService.updateAppointment$({
          id: item.id,
          startDate: start.format(APIDateTimeFormat),
          endDate: end.format(APIDateTimeFormat),
        });
      return moveOnServer(payload, request, services, texts.errorMove);
    }),
  );

const explain = (failure: unknown) => {
  const reasons: Record<number, string> = {
    403: texts.errorDeleteEventPermission,
    [RefusalCode.appointmentInProgress]: texts.errorDeleteEventInProgress,
  };
  return showInfo(texts.errorDeleteEvent, reasons[getErrorResponseData(failure)?.code ?? 0]);
};

export const remove: Epic = (actions, _store, { appointmentsService }) =>
  actions.pipe(
    ofType(removeAppointment),
    mergeMap(({ payload: { id, restoreSessionCredits } }) =>
      appointmentsService.removeAppointment$(Number(id), restoreSessionCredits).pipe(
        mergeMap(({ deletedIDs }): Action[] => [removeAppt(deletedIDs), refreshCalendar()]),
        answerFailure((failure) => [
          restoreCalendarItem({ id, type: CalendarItemType.Appointment }),
          refreshCalendar(),
          explain(failure),
        ]),
      ),
    ),
  );

export const showRefundDialogEpic: Epic = (actions, { dispatch }) =>
  actions.pipe(
    ofType(showRefundDialog),
    mergeMap(({ payload: { apptInfo } }) => {
      const category = apptInfo.appointmentType?.eventCategory ?? EVENT_CATEGORY.APPOINTMENT;
      const removeWith = (restoreSessionCredits: boolean) => () =>
        dispatch(removeAppointment({ id: apptInfo.id, restoreSessionCredits }));
      return of(
        showPromt(texts.refundTitle[category], texts.refundDescription[category], [
          { text: texts.refund, style: 'cancel', onPress: removeWith(true) },
          { text: texts.doNotRefund, onPress: removeWith(false) },
        ]),
      );
    }),
  );

export const appointmentEpics = combineEpics(
  open,
  openCalendarAppointmentEpic,
  openNotificationAppointmentEpic,
  openBasicMemberAppointmentEpic,
  openAppointmentShareScreenEpic,
  remove,
  move,
  showRefundDialogEpic,
  selfBookingEpics,
);
