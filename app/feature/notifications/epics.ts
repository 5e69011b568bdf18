import { filter, map, mergeMap } from 'rxjs';
import { openTab, openTabTrainer } from '@/common/navigation/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openNotificationAppointment } from '@/feature/appointments/actions';
import { refreshCalendar } from '@/feature/calendar/actions';
import { pushOpenAppointment } from '@/feature/notifications/actions';

/** Only the phone's own reminders lead on: anyone can write a link that names the same action. */
export const pushOpenAppointmentEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(pushOpenAppointment),
    map(({ payload }) => payload.notification.data),
    filter(({ local }) => Boolean(local) && User.isSignedIn(getState())),
    mergeMap(({ eventID }): Action[] => {
      if (eventID) return [refreshCalendar(), openNotificationAppointment(Number(eventID))];
      return [refreshCalendar(), User.isTrainer(getState()) ? openTabTrainer('Appts') : openTab('Calendar')];
    }),
  );

export const pushOpenEpics = combineEpics(pushOpenAppointmentEpic);
