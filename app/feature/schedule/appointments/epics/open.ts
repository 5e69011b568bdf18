import { map, mergeMap } from 'rxjs';
import { AppointmentSource } from '@/common/group/types';
import { navigateTo, openTab, openTabTrainer } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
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
  refreshAppointmentType,
} from '@/feature/schedule/appointments/actions';
import { type AppointmentScreenName, showAppointment } from '@/feature/schedule/appointments/epics/showAppointment';
import { getInternalEventCategory } from '@/feature/schedule/appointments/rules';
import {
  type AppointmentCalendarDetail,
  type AppointmentToOpen,
  EVENT_CATEGORY,
} from '@/feature/schedule/appointments/types';
import { findRow } from '@/feature/schedule/calendar/seenOf';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const { appointmentTexts, appt } = strings;

const open = (appointment: AppointmentToOpen & { id: number }, screen?: AppointmentScreenName) => [
  inPlace(fetchAppointment(appointment.id)),
  showAppointment(appointment, screen),
];

/**
 * Returns a message if the trainer may not open a club's class or appointment. Trainers may open the classes that they hold and
 * the appointments that they can edit.
 */
const refuseClubTrainer = ({ eventCategory, trainerID, canEdit }: AppointmentCalendarDetail, ownID: number) => {
  if (eventCategory === EVENT_CATEGORY.CLASS) {
    return trainerID === ownID ? [] : [showInfo(appt.unableToBookClass, appt.youCanViewOnlyClassesThatYouOwn)];
  }
  return canEdit ? [] : [showInfo(appt.unableToViewAppointment, appt.noPrivilegeToAccessThisAppointmentData)];
};

/**
 * Opens an appointment by its id. The search and the home screen also list appointments on days that the calendar hasn't
 * loaded. For these, the server checks the access.
 */
export const openCalendarAppointmentEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(openCalendarAppointment),
    mergeMap(({ payload: { id, date } }): Action[] => {
      const state = getState();
      const item = findRow(state, { id, type: CalendarItemType.Appointment });
      if (!item) return open({ id: Number(id), date });
      if (item.type !== CalendarItemType.Appointment || !item.detail?.appointmentSource) return [];
      const { appointmentSource, eventCategory = EVENT_CATEGORY.APPOINTMENT, canView } = item.detail;
      const appointment = { id: Number(id), date, eventCategory };
      if (appointmentSource !== AppointmentSource.xol) {
        const { title, message } = appointmentTexts.appointment.viewPermissionError;
        const category = getInternalEventCategory(eventCategory);
        return canView ? open(appointment) : [showInfo(title[category], message[category])];
      }
      const refusal = User.isTrainer(state) ? refuseClubTrainer(item.detail, User.id(state, true)) : [];
      if (refusal.length) return refusal;
      return open(
        appointment,
        Group.allowTotalRedesign(state) ? RouteNames.AppointmentScreenClient : RouteNames.Appointment,
      );
    }),
  );

export const openNotificationAppointmentEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openNotificationAppointment),
    mergeMap(({ payload: { id } }): Action[] => [
      User.isTrainer(getState()) ? openTabTrainer('Appts') : openTab('Calendar'),
      ...open({ id }),
    ]),
  );

/**
 * Opens an appointment. Without an id, opens the form for a new appointment of the category. Without a category too, opens the
 * add menu.
 */
const openAppointmentEpic: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(openAppointment),
    mergeMap(({ payload }): Action[] => {
      const { id, eventCategory } = payload;
      if (id) return open({ ...payload, id });
      return eventCategory
        ? [refreshAppointmentType(payload)]
        : [menuOpen(), qlUsageThrowEvent(QlUsage.EVENT_ACTION.START_MENU_OPEN)];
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

/** A club that books with its own system has other appointment types than the business, so it has another screen. */
const openAppointmentShareScreenEpic: Epic = (actions, { getState }, { Group }) =>
  actions.pipe(
    ofType(openAppointmentShareScreen),
    map(({ payload }) => {
      const isOfClub =
        Group.hasClubAppAddOn(getState()) && Group.getAppointmentSource(getState()) === AppointmentSource.xol;
      const params = { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } };
      const route = isOfClub ? RouteNames.XolAppointmentShare : RouteNames.AppointmentShare;
      return navigateTo(route, params, `appointmentShare/${payload.threadID}`);
    }),
  );

export const openEpics = combineEpics(
  openAppointmentEpic,
  openCalendarAppointmentEpic,
  openNotificationAppointmentEpic,
  openBasicMemberAppointmentEpic,
  openAppointmentShareScreenEpic,
);
