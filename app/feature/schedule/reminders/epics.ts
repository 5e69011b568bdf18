import { concatMap, filter, ignoreElements, map, pairwise, tap } from 'rxjs';
import { calendarUpdated } from '@/core/appEvents/actions';
import { AppToBackground, fullRefreshApp, resumeApp, shortResumeApp } from '@/core/appState/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { appt, removeAppt } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { isItem } from '@/feature/schedule/calendar/days';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { removeAll, saveReminder } from '@/feature/schedule/reminders/actions';

/**
 * Updates the reminders after the calendar was loaded. While a trainer works in a client's account, the loaded
 * calendar is the client's. The trainer's reminders on the phone then stay, and `followChangesEpic` updates them.
 */
export const initReminderEpic: Epic = (actions, { getState }, { Reminder, User }) =>
  actions.pipe(
    ofType(calendarUpdated),
    map(() => {
      const state = getState();
      if (User.id(state) !== User.id(state, true)) return saveReminder({ data: [] });
      const { reminderTime, appointmentReminder } = User.settings(state);
      const { calendar, reminder } = state;
      return saveReminder({
        data: Reminder.initReminder(calendar.data, reminder.data, reminderTime, appointmentReminder),
      });
    }),
  );

/**
 * Updates the reminder of a changed appointment at once. The user may close the app before the calendar is loaded again. While a
 * trainer works in a client's account, only the trainer's own appointments count.
 */
const followChangesEpic: Epic = (actions, { getState }, { Reminder, User }) =>
  actions.pipe(
    ofType(appt, removeAppt),
    tap((action) => {
      if (removeAppt.match(action)) return action.payload.ids.forEach(Reminder.removeReminder);
      const state = getState();
      const isInSession = User.id(state) !== User.id(state, true);
      const { item } = action.payload;
      // Staff can also open the appointments of others, which need no reminder.
      const isOwn = isInSession
        ? item.userID === User.id(state, true)
        : state.calendar.data.some(({ items }) => items.some(isItem(item.id, CalendarItemType.Appointment)));
      if (!isOwn) return;
      Reminder.moveReminder(item, User.settings(state, true).appointmentReminder);
    }),
    ignoreElements(),
  );

/**
 * After the user has allowed notifications in the phone's settings, reloads the calendar, because that sets the reminders again:
 * an iPhone drops reminders that were set before.
 */
const followPermissionEpic: Epic = (actions, _store, { PushNotifications }) =>
  actions.pipe(
    ofType(AppToBackground, shortResumeApp, resumeApp, fullRefreshApp),
    concatMap(() => PushNotifications.checkPermissions().catch(() => false)),
    pairwise(),
    filter(([wasAllowed, isAllowed]) => !wasAllowed && isAllowed),
    map(() => refreshCalendar()),
  );

export const removeAllEpic: Epic = (actions, { getState }, { Reminder }) =>
  actions.pipe(
    ofType(removeAll),
    tap(() => Reminder.removeAllNotifications(getState().reminder.data)),
    ignoreElements(),
  );

export const reminderEpics = combineEpics(initReminderEpic, followChangesEpic, followPermissionEpic, removeAllEpic);
