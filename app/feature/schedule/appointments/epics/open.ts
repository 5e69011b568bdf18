import { map, mergeMap } from 'rxjs';
import { AppointmentSource } from '@/common/group/types';
import { navigateTo, openTab, openTabTrainer } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { menuOpen, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import {
  fetchAppointment,
  openAppointment,
  openAppointmentShareScreen,
  openBasicMemberAppointment,
  openCalendarAppointment,
  openNotificationAppointment,
  setAppointmentScreenEditMode,
} from '@/feature/schedule/appointments/actions';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const texts = strings.appt;

export const openCalendarAppointmentEpic: Epic = (actions, { getState }, { Calendar }) =>
  actions.pipe(
    ofType(openCalendarAppointment),
    mergeMap(({ payload: { id, date } }): Action[] => {
      const item = Calendar.calendarItem(getState().calendar, date, id, CalendarItemType.Appointment);
      if (item?.type === CalendarItemType.Appointment && !item.detail.canView) {
        return [showInfo(texts.unableToViewAppointment, texts.noPrivilegeToAccessThisAppointmentData)];
      }
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      return [fetchAppointment(Number(id)), navigateTo(RouteNames.Appointment, { id: Number(id), date, transition })];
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
        setAppointmentScreenEditMode(false),
        ...(payload.id ? [fetchAppointment(payload.id)] : []),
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

export const openEpics = combineEpics(
  open,
  openCalendarAppointmentEpic,
  openNotificationAppointmentEpic,
  openBasicMemberAppointmentEpic,
  openAppointmentShareScreenEpic,
);
