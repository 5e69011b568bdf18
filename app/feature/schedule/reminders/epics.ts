import { ignoreElements, map, tap } from 'rxjs';
import { calendarUpdated } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { removeAll, saveReminder } from '@/feature/schedule/reminders/actions';

/** In a client's session the calendar is the client's, and the trainer's own reminders stay as they are. */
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

export const removeAllEpic: Epic = (actions, { getState }, { Reminder }) =>
  actions.pipe(
    ofType(removeAll),
    tap(() => Reminder.removeAllNotifications(getState().reminder.data)),
    ignoreElements(),
  );

export const reminderEpics = combineEpics(initReminderEpic, removeAllEpic);
