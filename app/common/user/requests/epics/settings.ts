import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  forkJoin,
  from,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  partition,
  takeUntil,
  tap,
} from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { unitsChanged } from '@/common/units/actions';
import { units } from '@/common/units/units';
import {
  heightUnitChanged,
  storeGroupNotification,
  storeReferralCredit,
  storeUserGroups,
  userProfileUpdate,
  userSettingsDocument,
} from '@/common/user/actions';
import {
  changeFeatureFlag,
  disconnectAppServer,
  getGroupNotification,
  getReferralCredit,
  getUserGroups,
  getUserProfiles,
  getUserSettings,
  saveUserSettings,
  saveUserUnits,
  setGroupNotification,
  setUserSettings,
  updateConnectedDevices,
} from '@/common/user/requests/actions';
import {
  requestReferralCredit,
  requestUserGroups,
  requestUserSettings,
  uploadUserProfileData,
  uploadUserSettingsData,
} from '@/common/user/requests/serverRequests';
import type { BodystatUnit } from '@/common/user/requests/types';
import * as User from '@/common/user/selectors';
import type { UserSettings } from '@/common/user/types';
import { endForm } from '@/common/workflow/endForm';
import { userSettingsChanged } from '@/core/appEvents/actions';
import { catchFailure, checkConnectionBefore, handleServerError, ifConnected, NO_OP } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { repeatIf } from '@/core/requests/repeatIf';
import { onceReopened } from '@/core/socket/onceReopened';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { refreshOverviewData } from '@/feature/community/timeline/actions';
import { getMyAccomplishments, updateBodyStatsTiles } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

/** Reloads all profiles after a change of units: the server sends heights in the user's unit. */
const fetchHeights = ({ userProfile }: RootState) =>
  getUserProfiles(Object.keys(userProfile).map(Number).filter(Boolean));

/**
 * Converts the stored heights at once if their unit changes. The reload of the profiles may fail, and then the old numbers
 * would be shown in the new unit.
 */
const convertHeights = (before?: string, unit?: BodystatUnit) =>
  unit && unit !== before ? [heightUnitChanged(unit)] : [];

/**
 * Stores the settings from the server. If the user has changed the units on the website or on another device, also reloads
 * everything that depends on them.
 */
const storeSettings = (
  userid: number,
  settings: UserSettings,
  { getState }: StoreHandle,
  { Units }: Services,
): Observable<Action> => {
  const before = Units.units(getState());
  return concat(
    of(userSettingsDocument(userid, settings)),
    defer(() => {
      const now = Units.units(getState());
      if (JSON.stringify(now) === JSON.stringify(before)) return EMPTY;
      // Send the new units to the server first, since it uses them in the following responses.
      return from([
        ...convertHeights(before.unitBodystats, now.unitBodystats),
        userSettingsChanged(),
        unitsChanged(),
        refreshCalendar(),
        fetchHeights(getState()),
        updateBodyStatsTiles(),
        inPlace(getMyAccomplishments()),
        refreshOverviewData(),
      ]);
    }),
  );
};

/**
 * Reads the settings. Reads them again if settings are saved meanwhile: the first response would be outdated, and the next
 * change would be based on it.
 */
const readSettings = (userid: number, actions: ActionStream, { userService }: Services) =>
  requestUserSettings(userService, userid).pipe(
    repeatIf(
      actions.pipe(
        ofType(userSettingsDocument),
        filter(({ payload }) => payload.userid === userid),
      ),
    ),
  );

/**
 * Several parts of the app request the current user's settings when the app returns to the foreground. `onceReopened`
 * combines these into one request.
 */
const getUserSettingsEpic: Epic = (actions, store, services) => {
  const isOwn = ({ payload }: ReturnType<typeof getUserSettings>) => payload.userid === User.id(store.getState(), true);
  const [own$, others$] = partition(actions.pipe(ofType(getUserSettings)), isOwn);
  return merge(own$.pipe(onceReopened(actions)), others$).pipe(
    mergeMap(({ payload: { userid } }) =>
      readSettings(userid, actions, services).pipe(
        mergeMap(({ stats }) => storeSettings(userid, stats, store, services)),
        catchFailure(),
      ),
    ),
  );
};

const setUserSettingsEpic: Epic = (actions, _store, { userService }) =>
  actions.pipe(
    ofType(setUserSettings),
    mergeMap(({ payload: { userId, userSettings } }) =>
      userService.setUserSettings$(userId, userSettings).pipe(
        map(() => userSettingsDocument(userId, userSettings)),
        catchFailure(NO_OP),
      ),
    ),
  );

/** Returns the actions that follow when settings have been saved. */
const settingsSaved = (state: RootState, userid: number, userSettings: UserSettings): Action[] => {
  const { unitBodystat, unitDistance, unitWeight } = userSettings;
  return [
    userSettingsDocument(userid, userSettings),
    userSettingsChanged(),
    refreshCalendar(),
    // A trainer who changes a client's units still sees all heights in the trainer's own unit.
    ...(userid === User.id(state, true) ? convertHeights(units(state).unitBodystats, unitBodystat) : []),
    ...(unitBodystat ? [fetchHeights(state)] : []),
    ...(unitBodystat || unitDistance || unitWeight ? [unitsChanged(), updateBodyStatsTiles()] : []),
    ...(unitDistance || unitWeight ? [inPlace(getMyAccomplishments())] : []),
  ];
};

/** If saving fails, the switch on screen jumps back. Show a message, so that the user knows why. */
const notSaved = handleServerError(strings.dialogs.errorSave);

const saveUserSettingsEpic: Epic = (actions, { getState }, { userService }) =>
  actions.pipe(
    ofType(saveUserSettings),
    mergeMap(({ payload: { userid, userSettings } }) =>
      uploadUserSettingsData(userService, userid, userSettings).pipe(
        mergeMap((saved) => settingsSaved(getState(), userid, saved)),
        catchError(notSaved),
        ifConnected,
      ),
    ),
  );

const saveUserUnitsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(saveUserUnits),
    mergeMap(({ payload: { userid, userSettings, waterUnit } }) => {
      const { userService, Group, Units } = services;
      const saveWaterUnit = () =>
        uploadUserProfileData(userService, { id: userid, waterUnit }, Units.units(getState()).unitBodystats).pipe(
          map((): Action[] => [userProfileUpdate(userid, { waterUnit })]),
        );
      const saveUnits = () =>
        uploadUserSettingsData(userService, userid, userSettings).pipe(
          map((): Action[] => [...settingsSaved(getState(), userid, userSettings), refreshOverviewData()]),
        );
      const staysOpen = userSettings.unitBodystat && Group.allowTotalRedesign(getState());
      const requests = [
        ...(waterUnit ? [saveWaterUnit()] : []),
        ...(Object.keys(userSettings).length ? [saveUnits()] : []),
      ];
      // If one request fails, the other may have succeeded. Reload both.
      const reload = requests.length > 1 ? [getUserSettings({ userid }), getUserProfiles([userid])] : [];
      // Send both requests at the same time, so that both are sent if the user signs out right after.
      return forkJoin(requests).pipe(
        endForm(services, (saved) => saved.flat(), staysOpen ? { close: () => [] } : {}),
        catchError(handleServerError(strings.dialogs.errorSave, reload)),
        ifConnected,
      );
    }),
  );

const changeFeatureFlagEpic: Epic = (actions, { getState }, { userService, User }) =>
  actions.pipe(
    ofType(changeFeatureFlag),
    mergeMap(({ payload: { type, value } }) => {
      const userid = User.id(getState(), true);
      return uploadUserSettingsData(userService, userid, { feature: { [type]: value } }).pipe(
        mergeMap(() => {
          // Another feature flag may have been stored since this one was sent, so add this one to the current flags.
          const feature = { ...User.featureSettings(getState()), [type]: value };
          return settingsSaved(getState(), userid, { feature });
        }),
        catchError(notSaved),
        ifConnected,
      );
    }),
  );

/**
 * After the page for connecting a partner app has closed, reloads the user's settings to learn whether the app is
 * connected now.
 */
const updateConnectedDevicesEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(updateConnectedDevices),
    mergeMap(({ payload: { userid, connectedType } }) => {
      const wasConnected = Boolean(store.getState().userSettings[userid]?.[connectedType]);
      const load = readSettings(userid, actions, services).pipe(
        tap(({ stats }) => {
          if (Boolean(stats[connectedType]) !== wasConnected) services.InfoBlock.showDoneBlock();
        }),
        mergeMap(({ stats }) => storeSettings(userid, stats, store, services)),
        catchError(handleServerError(strings.dialogs.errorRetrieve)),
      );
      return concat(of(navigateBack()), load);
    }),
  );

const disconnectAppEpic: Epic = (actions, { getState }, { userService, User, InfoBlock }) =>
  actions.pipe(
    ofType(disconnectAppServer),
    mergeMap(({ payload }) => {
      // Reload also after a failure: the server may have disconnected the app and only the response was lost.
      const reload = getUserSettings({ userid: User.id(getState(), true) });
      return userService.requestDisconnect$(payload.appType).pipe(
        tap(() => InfoBlock.showDoneBlock()),
        map(() => reload),
        catchError(handleServerError(strings.connectApps.disconnectFailed, [reload])),
        ifConnected,
      );
    }),
  );

// Referrals and groups

const getReferralCreditEpic: Epic = (actions, _store, { userService }) =>
  actions.pipe(
    ofType(getReferralCredit),
    mergeMap(({ payload }) =>
      requestReferralCredit(userService, payload.groupId).pipe(map(storeReferralCredit), catchFailure()),
    ),
  );

const getUserGroupsEpic: Epic = (actions, _store, { userService }) =>
  actions.pipe(
    ofType(getUserGroups),
    mergeMap(({ payload: { userid, req } }) =>
      requestUserGroups(userService, req).pipe(
        map(({ userGroups }) => storeUserGroups({ userid, userGroups })),
        catchFailure(),
      ),
    ),
  );

const getGroupNotificationEpic: Epic = (actions, _store, { userService }) =>
  actions.pipe(
    ofType(getGroupNotification),
    mergeMap(({ payload: { threadId } }) =>
      userService.getGroupNotificationSettings$(threadId).pipe(
        map(({ data }) => storeGroupNotification({ groupNotification: { threadId, notification: data.notification } })),
        // If the user changes the setting meanwhile, this response may be older, and would undo the change on screen.
        takeUntil(actions.pipe(ofType(setGroupNotification))),
        catchFailure(),
      ),
    ),
  );

/** Shows the selected setting at once. It stays selected even if the server rejects it. */
const setGroupNotificationEpic: Epic = (actions, _store, { userService }) =>
  actions.pipe(
    ofType(setGroupNotification),
    checkConnectionBefore(({ payload: groupNotification }) => {
      const store = storeGroupNotification({ groupNotification });
      const save = userService.setGroupNotificationSettings$(groupNotification).pipe(
        map(() => store),
        catchError(notSaved),
      );
      return concat(of(store), save);
    }),
  );

const {
  SettingsAndNotifications,
  SettingsAndNotificationsClient,
  SettingsAndNotificationsClientReimagine,
  Units: UnitsRoute,
} = RouteNames;
const settingsScreens = [
  UnitsRoute,
  SettingsAndNotifications,
  SettingsAndNotificationsClient,
  SettingsAndNotificationsClientReimagine,
];

export const settingsEpics = combineEpics(
  reloadEpic(settingsScreens, (_params, state) => getUserSettings({ userid: User.id(state) })),
  getUserSettingsEpic,
  setUserSettingsEpic,
  saveUserSettingsEpic,
  saveUserUnitsEpic,
  changeFeatureFlagEpic,
  updateConnectedDevicesEpic,
  disconnectAppEpic,
  getReferralCreditEpic,
  getUserGroupsEpic,
  getGroupNotificationEpic,
  setGroupNotificationEpic,
);
