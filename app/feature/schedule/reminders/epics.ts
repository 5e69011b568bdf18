import { filter, ignoreElements, map, tap } from 'rxjs';
import { calendarUpdated } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { appt, removeAppt } from '@/feature/schedule/appointments/actions';
import { removeAll, saveReminder } from '@/feature/schedule/reminders/actions';

/**
 * Updates the reminders after the calendar was loaded. While a trainer works in a client's account, the loaded
 * calendar is the client's. The trainer's reminders on the phone then stay, and `followSessionEpic` updates them.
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

/** Updates the trainer's own reminders if they change one of their appointments while a client is selected. */
const followSessionEpic: Epic = (actions, { getState }, { Reminder, User }) =>
  actions.pipe(
    ofType(appt, removeAppt),
    filter(() => User.id(getState()) !== User.id(getState(), true)),
    tap((action) => {
      if (removeAppt.match(action)) return action.payload.ids.forEach(Reminder.removeReminder);
      const { item } = action.payload;
      const state = getState();
      if (item.userID !== User.id(state, true)) return;
      Reminder.moveReminder(item, User.settings(state, true).appointmentReminder);
    }),
    ignoreElements(),
  );

export const removeAllEpic: Epic = (actions, { getState }, { Reminder }) =>
  actions.pipe(
    ofType(removeAll),
    tap(() => Reminder.removeAllNotifications(getState().reminder.data)),
    ignoreElements(),
  );

export const reminderEpics = combineEpics(initReminderEpic, followSessionEpic, removeAllEpic);
