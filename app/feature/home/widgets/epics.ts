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

/** Today's and tomorrow's items. While a trainer is with a client, the calendar is not theirs. */
const sendCalendarEventToWatch: Epic = (actions, { getState }, { SharedGroupPrefs, User, WidgetsModule }) => {
  let written: CalendarDay[] | undefined;
  return actions.pipe(
    ofType(calendarUpdated, clearData),
    tap((action) => {
      // What was written goes with the user, and the next one may have the same days.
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

/** Profiles arrive in many ways, and most are of others. */
const tellOwnProfile: Epic = (actions, { getState }, { User }) =>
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

/** What the home-screen widgets and the watch read of the app. */
export const sharedDataEpics = combineEpics(
  sendCalendarEventToWatch,
  tellOwnProfile,
  sendClientRole,
  sendGroupSettings,
);

/** Has the widgets drawn anew when a user comes or goes. */
export const updateWidgetsEpic: Epic = (actions, _store, { WidgetsModule }) =>
  actions.pipe(
    ofType(appLoggedIn, appLoggedOut),
    tap((action) => {
      const { login, logout } = WidgetsModule.events;
      WidgetsModule.widgetUpdate(appLoggedIn.match(action) ? login : logout);
    }),
    ignoreElements(),
  );
