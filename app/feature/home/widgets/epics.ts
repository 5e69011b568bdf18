import isEqual from 'fast-deep-equal';
import { distinctUntilChanged, filter, ignoreElements, map, tap } from 'rxjs';
import { APIFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { userProfileAssign, userProfilesUpdate, userProfileUpdate } from '@/common/user/actions';
import {
  appLoggedIn,
  appLoggedOut,
  calendarUpdated,
  clearData,
  groupSettingsChanged,
  userProfileChanged,
} from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { CalendarDay } from '@/feature/schedule/calendar/types';
import type { WidgetsModule } from '@/platform/widgets/widgets';

declare module '@/core/store/state' {
  interface Services {
    WidgetsModule: typeof WidgetsModule;
  }
}

/**
 * Shares today's and tomorrow's items with the widgets. In a client's session the calendar is the client's, so it isn't shared.
 */
const sendCalendarEventToWatch: Epic = (actions, { getState }, { SharedGroupPrefs, User, WidgetsModule }) => {
  let written: CalendarDay[] | undefined;
  return actions.pipe(
    ofType(calendarUpdated, clearData),
    tap((action) => {
      // After a sign-out, always write the next user's data, because the sign-out has deleted the shared data.
      // Otherwise data that hasn't changed isn't written again.
      if (clearData.match(action)) written = undefined;
    }),
    filter((action) => {
      const state = getState();
      return calendarUpdated.match(action) && User.isSignedIn(state) && User.id(state) === User.id(state, true);
    }),
    tap(() => {
      const today = dayjs();
      const dates = [today, today.add(1, 'day')].map((day) => day.format(APIFormat));
      const days = getState().calendar.data.filter(({ date }) => dates.includes(date));
      if (isEqual(days, written)) return;
      written = days;
      SharedGroupPrefs.setCalendarData(days);
      WidgetsModule.widgetUpdate(WidgetsModule.events.calendar);
    }),
    ignoreElements(),
  );
};

/**
 * Dispatches an action when the signed-in user's profile has changed. The profile actions alone don't show this,
 * because they also change the profiles of other users.
 */
const sendOwnProfile: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(userProfilesUpdate, userProfileUpdate, userProfileAssign),
    map(() => getState().userProfile[User.id(getState(), true)]),
    distinctUntilChanged(),
    filter(Boolean),
    map(() => userProfileChanged()),
  );

const sendClientRole: Epic = (actions, { getState }, { SharedGroupPrefs, User }) =>
  actions.pipe(
    ofType(userProfileChanged),
    filter(() => User.isSignedIn(getState())),
    tap(() => {
      const state = getState();
      SharedGroupPrefs.setClientRole(User.profile(state, User.id(state, true)).role);
    }),
    ignoreElements(),
  );

const sendGroupSettings: Epic = (actions, { getState }, { Group, SharedGroupPrefs, User }) =>
  actions.pipe(
    ofType(groupSettingsChanged),
    filter(() => User.isSignedIn(getState())),
    tap(() => {
      const state = getState();
      SharedGroupPrefs.setGroupSettingsData({
        manageAppointment: User.allowManageAppointment(state),
        manageClient: User.allowManagclient(state),
        isLiteApp: Group.isLiteApp(state),
      });
    }),
    ignoreElements(),
  );

/** Shares data with the home-screen widgets and the watch. */
export const sharedDataEpics = combineEpics(
  sendCalendarEventToWatch,
  sendOwnProfile,
  sendClientRole,
  sendGroupSettings,
);

/** Updates the widgets after a sign-in or sign-out. */
export const updateWidgetsEpic: Epic = (actions, _store, { WidgetsModule }) =>
  actions.pipe(
    ofType(appLoggedIn, appLoggedOut),
    tap((action) => {
      const { login, logout } = WidgetsModule.events;
      WidgetsModule.widgetUpdate(appLoggedIn.match(action) ? login : logout);
    }),
    ignoreElements(),
  );
