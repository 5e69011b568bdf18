import { applyMiddleware, combineReducers, createStore, type Reducer } from 'redux';
import * as Group from '@/common/group/selectors';
import { RouteNames } from '@/common/navigation/routeNames';
import { inSessionOf, type PersonKey, people, stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import { saveClientsList } from '@/common/user/actions';
import { userPaths } from '@/common/user/paths';
import { userReducer } from '@/common/user/reducer/user';
import { userProfileReducer } from '@/common/user/reducer/userProfile';
import { userSettingsReducer } from '@/common/user/reducer/userSettings';
import * as requests from '@/common/user/requests/actions';
import { userEpics } from '@/common/user/requests/epics/userEpics';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { ClientRole } from '@/common/user/types';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { reloadOpenScreens } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';
import * as ClientFilter from '@/feature/people/clients/selectors/clientList';
import { setClipboard } from '@/platform/clipboard/clipboard';
import { network } from '@/platform/network/network';

jest.mock('@/platform/clipboard/clipboard', () => ({ setClipboard: jest.fn(async () => undefined) }));

const online = jest.spyOn(network, 'isConnected');
const BACK = 'QLNavigation@NAVIGATE_BACK';
const FORGET = 'FINISH_SPECIFIC_WORKFLOW';
const CALENDAR = ['USER_SETTINGS', 'USER_SETTNGS_CHANGED', 'REFRESH_CALENDAR'];

type Answer = { status?: number; data?: unknown };
const refused: Answer = { status: 403, data: { message: 'Not allowed', code: 403 } };

/** Starts the app with this state. The server responds by path, and with code 0 by default. */
const start = (state: RootState, answers: Record<string, (body: any) => Answer | Promise<Answer>> = {}) => {
  const pathOf = (url: string) => url.replace('https://api.test/', '');
  const sent = fakeServer(({ url, body }) => answers[pathOf(url)]?.(body) ?? { data: { code: 0 } });
  const screen = jest.fn((): string => 'TrainerMain');
  const shown: string[] = [];
  const services: any = {
    ClientFilter,
    DateHelper: { getTimeStamp: () => Date.now() },
    Group,
    InfoBlock: new Proxy({}, { get: (_, name: string) => () => shown.push(name) }),
    NavigationService: {
      selectors: {
        currentScreenName: screen,
        currentScreenKey: screen,
        getSnapshot: () => ({ routes: [{ key: screen() }] }),
        mainTabsFocusedName: () => 'Overview',
        isScreenInRoutes: (name: string) => () => name === screen(),
        screenParams: () => () => ({ id: 11, clientId: 11 }),
      },
    },
    PerformanceMetrics: { epicStartPerformanceMetric: jest.fn() },
    RouteNames,
    Units,
    User,
    userService: new UserService(new RequestService('https://api.test')),
  };
  const seen: Action[] = [];
  const own: Record<string, Reducer<any>> = {
    user: userReducer,
    userProfile: userProfileReducer,
    userSettings: userSettingsReducer,
  };
  const slices = Object.keys(state).map((key) => [key, own[key] ?? ((slice = null) => slice)]);
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...Object.fromEntries(slices), log }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(userEpics);
  seen.length = 0;

  return {
    screen,
    shown,
    getState: store.getState as unknown as () => RootState,
    /** The paths and bodies of all requests. */
    sent: () => sent.map(({ url, body }) => [pathOf(url), body]),
    /** Dispatches the actions and returns all that follow. */
    send: async (...actions: Action[]) => {
      seen.length = 0;
      for (const action of actions) store.dispatch(action);
      await jest.advanceTimersByTimeAsync(2000);
      return seen.filter((action) => !actions.includes(action));
    },
  };
};
const types = (actions: Action[]) => actions.map(({ type }) => type);

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  online.mockReturnValue(true);
});

describe('failed requests', () => {
  const { getProfile, getSettings, setSettings, setProfile, disconnectApp, getReferralCredit, getGroups } = userPaths;
  const info = (title: string, message: string) => ({ title, message });

  test.each<[string, Action, unknown]>([
    [getProfile, requests.getUserProfiles([11]), null],
    [getSettings, requests.getUserSettings({ userid: 11 }), null],
    [
      setSettings,
      requests.saveUserSettings({ userid: 5, userSettings: { unitBodystat: 'inches' } }),
      info('Error', 'Not allowed'),
    ],
    [
      setSettings,
      requests.saveUserUnits({ userid: 5, userSettings: { unitBodystat: 'inches' } }),
      info('Error', 'Not allowed'),
    ],
    [setSettings, requests.changeFeatureFlag('newCalendar', true), info('Error', 'Not allowed')],
    [setProfile, requests.saveUserProfile(11, { id: 11, firstName: 'Ann' }), info('Error', 'Not allowed')],
    [disconnectApp, requests.disconnectAppServer({ appType: 'fitbit' }), info('Error', 'Not allowed')],
    [getReferralCredit, requests.getReferralCredit({ groupId: 10 }), null],
    [getGroups, requests.getUserGroups(5, {}), null],
    [userPaths.getLocations, requests.getUserLocations(), null],
    [userPaths.checkPermission, requests.checkUserPermission(12), null],
    [userPaths.sendWelcomeEmail, requests.sendWelcomeEmail(11), info('Error', 'Not allowed')],
    [userPaths.delete, requests.deleteUser(11), info('Error', 'Not allowed')],
    [userPaths.add, requests.addNewClient({ role: 'basic' }), info('Error', 'Not allowed')],
    [userPaths.setConsultation, requests.userSetConsultation(11, {}, {}), info('Error', 'Not allowed')],
    [userPaths.setTag, requests.setUserTag(11, [], []), info('Error', 'Unable to save')],
    [userPaths.getSetupLink, requests.getSetupLink(11), info('Error', 'Unable to copy')],
    [
      userPaths.setStatus,
      requests.setUserStatus(11, { status: 'deactivated' }),
      info('Failed to change client', 'No privilege to manage user'),
    ],
  ])('%s: stores and confirms nothing, and the next request works', async (path, action, dialog) => {
    const answer = jest.fn(() => refused);
    const known = { [getProfile]: () => ({ data: { usrProfile: [{ id: 11 }] } }) };
    const { send, shown, getState } = start(stateOf('trainer'), { ...known, [path]: answer });
    const before = getState();
    await send(action);
    const dialogs = (await send(action)).filter(({ type }) => type === 'SHOW_INFO');
    expect(dialogs.map(({ payload }) => payload)).toEqual(dialog ? [expect.objectContaining(dialog)] : []);
    expect(answer).toHaveBeenCalledTimes(2);
    expect(shown).toEqual([]);
    expect({ ...getState().userProfile, inProgress: undefined }).toEqual(before.userProfile);
    expect({ ...getState().userSettings, inProgress: undefined }).toEqual(before.userSettings);
    expect(getState().user).toEqual(before.user);
  });

  test('a response with an error code also counts as a rejected change', async () => {
    const { setStatus, setTag, delete: remove, sendConsultationForm, setConsultation } = userPaths;
    const paths = [setStatus, setTag, remove, sendConsultationForm, setConsultation];
    const answers = Object.fromEntries(paths.map((path) => [path, () => ({ data: { code: 7 } })]));
    const known = { [userPaths.getProfile]: () => ({ data: { usrProfile: [{ id: 11 }] } }) };
    const { send, sent, shown, getState } = start(stateOf('trainer'), { ...known, ...answers });
    const before = getState();
    await send(
      requests.setUserStatus(11, { status: 'deactivated' }),
      requests.setUserTag(11, ['Knee'], []),
      requests.deleteUser(11),
      requests.sendConsultationForm(11),
      requests.userSetConsultation(11, { goal: 'Run' }, {}),
    );
    const asked = sent().map(([path]) => path);
    const reads: string[] = [userPaths.getProfile, userPaths.getConsultation];
    expect(asked.filter((path) => !reads.includes(path)).sort()).toEqual([...paths].sort());
    expect(shown).toEqual([]);
    expect(getState().userProfile).toEqual(before.userProfile);
    expect(getState().user).toEqual(before.user);
  });
});

describe('profiles', () => {
  test('are stored with the current time, and not if the response contains none', async () => {
    const usrProfile = [{ id: 11, firstName: 'Clara' }, { id: 12 }];
    const { send, sent, getState } = start(stateOf('trainer'), {
      [userPaths.getProfile]: ({ userIDs }) => ({ data: userIDs.includes(99) ? {} : { usrProfile } }),
    });
    const timestamp = Date.now();
    await send(requests.getUserProfiles([11, 12]), requests.getUserProfiles([99]));
    expect(sent()[0]).toEqual([userPaths.getProfile, { userIDs: [11, 12], unitBodystats: 'cm' }]);
    expect(getState().userProfile).toMatchObject({ 11: { ...usrProfile[0], timestamp }, 12: { id: 12, timestamp } });
    expect(getState().userProfile[99]).toBeUndefined();
  });

  test("from a request before a save don't replace the saved values", async () => {
    const late = later<void>();
    const clara = { id: 11, city: 'Hill' };
    const { send, getState } = start(stateOf('trainer'), {
      [userPaths.getProfile]: async () => {
        const read = { ...clara };
        await late.promise;
        return { data: { usrProfile: [read] } };
      },
      [userPaths.setProfile]: ({ profile }) => {
        Object.assign(clara, profile);
        return { data: { code: 0 } };
      },
    });
    await send(requests.getUserProfiles([11]), requests.saveUserProfile(11, { id: 11, city: 'Port Alder' }));
    late.give();
    await send();
    expect(getState().userProfile[11].city).toBe('Port Alder');
  });

  test('are requested for the rows where a list stops scrolling, if they are missing', async () => {
    const { send, sent } = start(stateOf('trainer', { userProfile: { 12: { timestamp: Date.now() } } }));
    await send(...[[7], [8], [12, 13]].map((ids) => requests.getNonCachedUserProfiles(ids)));
    await send(requests.getNonCachedUserProfiles([12]), requests.getNonCachedUserProfiles());
    expect(sent()).toEqual([[userPaths.getProfile, { userIDs: [13], unitBodystats: 'cm' }]]);
  });

  test('close the editor after a save, and store the units in the settings', async () => {
    const profile = { settings: { fmsType: 'full', units: { weight: 'lbs' as const } } };
    const { send, sent, screen, getState } = start(stateOf('trainer', { userProfile: { 11: profile } }));
    screen.mockReturnValue(RouteNames.EditProfile);
    const edited = { id: 11, city: 'Port Alder', unitDistance: 'km' as const, settings: { trainingPlanVisibleDay: 7 } };
    const save = requests.saveUserProfile(11, edited, 'cm');
    expect(types(await saveOn(RouteNames.EditProfile, () => send(save)))).toEqual([
      BACK,
      FORGET,
      'USER_PROFILE_UPDATE',
      'sharedgroup/UPDATE_SHARED_PREFS',
      // The client list must be reloaded after the save, or it would show the old name.
      'USER_REFRESH_CLIENT_LIST',
      'USER_REFRESH_ACTIVE_CLIENT_LIST',
      'CLIENT_LIST_FETCH_CLIENTS_BY_FILTER',
    ]);
    expect(sent()).toContainEqual([userPaths.setProfile, { profile: edited, unitBodystats: 'cm' }]);
    expect(getState().userProfile[11]).toEqual({
      id: 11,
      city: 'Port Alder',
      settings: { fmsType: 'full', trainingPlanVisibleDay: 7, units: { weight: 'lbs', distance: 'km' } },
    });
  });

  test('that are being edited are requested again after a request without a response', async () => {
    const { send, sent, screen } = start(stateOf('trainer'));
    screen.mockReturnValue(RouteNames.EditProfile);
    await send(reloadOpenScreens());
    expect(sent()).toEqual([[userPaths.getProfile, { userIDs: [11], unitBodystats: 'cm' }]]);
  });

  test('a save closes only its own editor, and a response with an error code stores nothing', async () => {
    const answer = later<Answer>();
    const { send, screen, getState } = start(stateOf('trainer'), {
      [userPaths.setProfile]: ({ profile }) => (profile.id === 11 ? answer.promise : { data: { code: 7 } }),
    });
    screen.mockReturnValue(RouteNames.EditProfile);
    const saves = [
      requests.saveUserProfile(11, { id: 11, city: 'Port Alder' }),
      requests.saveUserProfile(12, { id: 12 }),
    ];
    await saveOn(RouteNames.EditProfile, () => send(...saves));
    screen.mockReturnValue(RouteNames.MyProfile);
    answer.give({ data: { code: 0 } });
    expect(types(await send())).not.toContain(BACK);
    expect(getState().userProfile).toMatchObject({ 11: { city: 'Port Alder' } });
    expect(getState().userProfile[12]).toBeUndefined();
  });

  test('quick changes of certifications are all saved, and those of another device are kept', async () => {
    const kept = { id: 5, certificates: ['First aid'] };
    const save = jest.fn(async ({ profile }): Promise<Answer> => {
      await new Promise((resolve) => setTimeout(resolve, 100));
      Object.assign(kept, profile);
      return { data: { code: 0 } };
    });
    const { send, getState } = start(stateOf('trainer'), {
      [userPaths.getProfile]: () => ({ data: { usrProfile: [kept] } }),
      [userPaths.setProfile]: save,
    });
    const tap = (name: string) => requests.saveCertifications(5, name);
    await send(tap('Yoga'), tap('Nutrition'), tap('Yoga'));
    expect(kept.certificates).toEqual(['First aid', 'Nutrition', 'Yoga']);
    // Another device may have changed the rest of the profile.
    expect(save.mock.lastCall?.[0].profile).toEqual(kept);
    expect(getState().userProfile[5]).toMatchObject({ firstName: 'Tara', certificates: kept.certificates });

    save.mockResolvedValueOnce({ data: { code: 1 } });
    await send(tap('Nutrition'));
    expect(getState().userProfile[5].certificates).toContain('Nutrition');
    await send(tap('Nutrition'));
    expect(getState().userProfile[5].certificates).toEqual(['First aid', 'Yoga']);
  });
});

describe('settings', () => {
  test('quick changes of switches are all saved, except a rejected one, and those of another device are kept', async () => {
    const kept: Record<string, object> = {
      email: { news: false, newMessage: true, paymentEvent: true },
      notification: {},
    };
    const refusals = [refused];
    const save = async ({ settings }: any): Promise<Answer> => {
      await new Promise((resolve) => setTimeout(resolve, 100));
      const refusal = refusals.shift();
      if (!refusal) Object.assign(kept, settings);
      return refusal ?? { data: { code: 0 } };
    };
    const { send, getState } = start(stateOf('trainer'), {
      [userPaths.getSettings]: () => ({ data: { stats: { ...kept } } }),
      [userPaths.setSettings]: save,
    });
    const change = (userSettings: object) => requests.saveUserSettings({ userid: 5, userSettings });
    await send(
      change({ email: { news: true } }),
      change({ email: { newMessage: false } }),
      change({ reminderTime: 480, notification: { reminders: true } }),
    );
    const changed = {
      email: { news: false, newMessage: false, paymentEvent: true },
      notification: { reminders: true },
      reminderTime: 480,
    };
    expect(kept).toEqual(changed);
    expect(getState().userSettings[5]).toMatchObject(changed);
  });

  test('from a request before a save replace neither the saved values nor those of the next save', async () => {
    const late = later<void>();
    let kept = { email: { news: false, newMessage: false } };
    const { send } = start(stateOf('trainer'), {
      [userPaths.getSettings]: async () => {
        const stats = kept;
        await late.promise;
        return { data: { stats } };
      },
      [userPaths.setSettings]: ({ settings }) => {
        kept = { ...kept, ...settings };
        return { data: { code: 0 } };
      },
    });
    const change = (email: object) => requests.saveUserSettings({ userid: 5, userSettings: { email } });
    await send(requests.getUserSettings({ userid: 5 }), change({ news: true }));
    late.give();
    await send();
    await send(change({ newMessage: true }));
    expect(kept.email).toMatchObject({ news: true, newMessage: true });
  });

  /** Weights and accomplishments on the home screen depend on the units. */
  const TILES = ['UNITS_CHANGED', 'DASH_UPDATE_BODY_STATS_TILES'];
  const FEED = 'GET_ACCOMPLISHMENTS';
  const HEIGHTS = ['USER_HEIGHT_UNIT_CHANGED', 'GET_USER_PROFILE'];

  test('a new unit for body measurements reloads all stored profiles', async () => {
    const { send, sent } = start(stateOf('trainer', { userProfile: { 5: {}, 11: {}, credit: 3 } }));
    const save = (userSettings: object) => requests.saveUserSettings({ userid: 5, userSettings });
    expect(types(await send(save({ unitWeight: 'lbs' })))).toEqual([...CALENDAR, ...TILES, FEED]);
    expect(types(await send(save({ unitBodystat: 'inches' })))).toEqual([...CALENDAR, ...HEIGHTS, ...TILES]);
    expect(sent().at(-1)).toEqual([userPaths.getProfile, { userIDs: [5, 11], unitBodystats: 'inches' }]);
  });

  test('heights are converted to a unit that was changed on another device, in any order of the responses', async () => {
    const slow = later<void>();
    const getProfile = jest.fn(async ({ unitBodystats }) => {
      if (getProfile.mock.calls.length === 1) await slow.promise;
      return { data: { usrProfile: [{ id: 11, height: unitBodystats === 'cm' ? 180 : 70.87 }] } };
    });
    let unitBodystat = 'cm';
    const { send, getState } = start(stateOf('fullClient'), {
      [userPaths.getProfile]: getProfile,
      [userPaths.getSettings]: () => ({ data: { stats: { unitBodystat } } }),
    });
    const refresh = () => send(requests.getUserSettings({ userid: 11 }), requests.getUserProfiles([11]));
    await refresh();
    expect(getState().userProfile[11].height).toBe(180);
    slow.give();
    await send();
    expect(getState().userProfile[11].height).toBe(180);

    unitBodystat = 'inches';
    // The trainer's timeline also contains weights.
    expect(types(await refresh())).toEqual(expect.arrayContaining(['UNITS_CHANGED', 'REFRESH_OVERVIEW_DATA']));
    expect(getState().userProfile[11].height).toBe(70.87);
  });

  test.each(['on this device', 'on another device'])(
    'after a change of units %s, stored heights are right even if the profiles can’t be loaded',
    async (where) => {
      const { send, getState } = start(
        stateOf('fullClient', { userProfile: { 11: { height: 70.1 }, 5: {}, credit: 3 } }),
        {
          [userPaths.getProfile]: () => ({ status: 504 }),
          [userPaths.getSettings]: () => ({ data: { stats: { unitBodystat: 'cm' } } }),
        },
      );
      const save = requests.saveUserUnits({ userid: 11, userSettings: { unitBodystat: 'cm' } });
      const change = where === 'on this device' ? save : requests.getUserSettings({ userid: 11 });
      await send(change);
      await send(change);
      expect(getState().userProfile).toEqual({ 11: { height: 178.1 }, 5: {}, credit: 3 });
    },
  );

  test('a trainer who changes a client’s units still sees all heights in the trainer’s own unit', async () => {
    const { send, getState } = start(stateOf('trainer', { userProfile: { 11: { height: 178 } } }), {
      [userPaths.getProfile]: () => ({ status: 504 }),
    });
    await send(requests.saveUserUnits({ userid: 11, userSettings: { unitBodystat: 'inches' } }));
    expect(getState().userProfile[11].height).toBe(178);
  });

  test.each<[string, Parameters<typeof stateOf>[0], object, string[]]>([
    [
      'other units',
      'clubClient',
      { unitWeight: 'kg' },
      [BACK, FORGET, ...CALENDAR, ...TILES, FEED, 'REFRESH_OVERVIEW_DATA'],
    ],
    [
      'body measures',
      'fullClient',
      { unitBodystat: 'cm' },
      [BACK, FORGET, ...CALENDAR, ...HEIGHTS, ...TILES, 'REFRESH_OVERVIEW_DATA'],
    ],
    [
      'body measures in the redesigned look',
      'clubClient',
      { unitBodystat: 'cm' },
      ['FINISH_SPECIFIC_WORKFLOW', ...CALENDAR, ...HEIGHTS, ...TILES, 'REFRESH_OVERVIEW_DATA'],
    ],
  ])('saves %s on the units screen', async (_what, person, userSettings, followed) => {
    const { send, getState } = start(stateOf(person));
    const userid = User.id(getState(), true);
    const save = requests.saveUserUnits({ userid, userSettings });
    expect(types(await saveOn('TrainerMain', () => send(save)))).toEqual(followed);
    expect(getState().userSettings).toMatchObject({ [userid]: userSettings });
  });

  test('the unit of water is saved in the profile, and the screen stays open if the save is rejected', async () => {
    const setProfile = jest.fn((): Answer => ({ data: { code: 1 } }));
    const { send, sent, getState } = start(stateOf('fullClient'), { [userPaths.setProfile]: setProfile });
    const save = requests.saveUserUnits({ userid: 11, userSettings: {}, waterUnit: 'oz' });
    expect(types(await saveOn('TrainerMain', () => send(save)))).not.toContain(BACK);
    setProfile.mockReturnValue({ data: { code: 0 } });
    expect(types(await saveOn('TrainerMain', () => send(save)))).toContain(BACK);
    expect(getState().userProfile[11].waterUnit).toBe('oz');
    expect(sent().some(([path]) => path === userPaths.setSettings)).toBe(false);
  });

  test('two feature flags that are changed quickly are both kept', async () => {
    const { send, sent, getState } = start(stateOf('trainer'));
    await send(requests.changeFeatureFlag('newCalendar', true), requests.changeFeatureFlag('newMeals', true));
    expect(sent()[1]).toEqual([userPaths.setSettings, { userID: 5, settings: { feature: { newMeals: true } } }]);
    expect(User.featureSettings(getState())).toEqual({ newCalendar: true, newMeals: true });
  });

  test("a partner's page closes at once, and a message confirms only a changed connection", async () => {
    let fitbitConnected = false;
    const { send, shown, getState } = start(stateOf('fullClient'), {
      [userPaths.getSettings]: () => ({ data: { stats: { fitbitConnected } } }),
    });
    const back = requests.updateConnectedDevices({ userid: 11, connectedType: 'fitbitConnected' });
    expect(types(await send(back))).toEqual([BACK, 'USER_SETTINGS']);
    expect(shown).toEqual([]);
    fitbitConnected = true;
    await send(back);
    expect(shown).toEqual(['showDoneBlock']);
    expect(getState().userSettings[11].fitbitConnected).toBe(true);
  });

  test('the notifications of a thread show the new value at once and keep it, but not without a connection', async () => {
    const choose = (notification: string) => requests.setGroupNotification({ threadId: 8, notification });
    const { send, getState } = start(stateOf('fullClient'), { [userPaths.setGroupNotification]: () => refused });
    await send(choose('none'));
    online.mockReturnValue(false);
    expect(types(await send(choose('all')))).toEqual(['SHOW_INFO']);
    expect(getState().userProfile.groupNotification).toEqual({ threadId: 8, notification: 'none' });
  });

  test('the notifications of a thread don’t change back if an older response arrives afterwards', async () => {
    const older = later<Answer>();
    const { send, getState } = start(stateOf('fullClient'), { [userPaths.getGroupNotification]: () => older.promise });
    await send(requests.getGroupNotification({ threadId: 8 }));
    await send(requests.setGroupNotification({ threadId: 8, notification: 'none' }));
    older.give({ data: { notification: 'all' } });
    await send();
    expect(getState().userProfile.groupNotification).toEqual({ threadId: 8, notification: 'none' });
  });
});

describe("a trainer's client list", () => {
  const activeView = { clientList: { appliedFilter: { view: 'activeClient' }, showClientTypeMenu: false } } as object;
  const users = [
    { id: 1, firstName: 'bob' },
    { id: 2, firstName: 'Anna', lastName: 'West' },
    { id: 3, firstName: 'anna', lastName: 'East' },
    { id: 4, firstName: null, lastName: null },
    { firstName: 'Nobody' },
    null,
  ];

  test('contains the last change, is sorted by name and has no invalid records', async () => {
    const [older, newer] = [later<Answer>(), later<Answer>()];
    const responses = [older.promise, older.promise, newer.promise];
    const { send, sent, getState } = start(stateOf('trainer', activeView), {
      [userPaths.getClientList]: () => responses.shift() ?? refused,
    });
    await send(requests.refreshActiveClientList());
    await send(requests.refreshClientList());
    await send(requests.refreshClientList());
    older.give({ data: { users: [{ id: 9 }], total: 1 } });
    expect(await send()).toEqual([]);
    newer.give({ data: { users, total: 3 } });
    expect(types(await send())).toEqual(['SAVE_CLIENTS_LIST', 'CLIENT_LIST_HIDE_LOADING']);
    expect(sent()[1]).toEqual([userPaths.getClientList, { view: 'allActive', sort: 'name' }]);
    expect(User.clients(getState()).map(({ id }) => id)).toStrictEqual([4, 3, 2, 1]);
  });

  test('loads the filtered list separately, and the active clients once', async () => {
    const { send, sent } = start(stateOf('trainer'), { [userPaths.getClientList]: () => ({ data: { users: [] } }) });
    expect(types(await send(requests.refreshClientList()))).toEqual([
      'USER_REFRESH_ACTIVE_CLIENT_LIST',
      'CLIENT_LIST_FETCH_CLIENTS_BY_FILTER',
      'SAVE_CLIENTS_LIST',
    ]);
    expect(sent()).toHaveLength(1);
  });

  test("isn't loaded for clients", async () => {
    const { send, sent } = start(stateOf('fullClient'));
    expect(await send(requests.refreshClientList(), requests.refreshActiveClientList())).toEqual([]);
    expect(sent()).toEqual([]);
  });
});

describe('accounts', () => {
  test("deleting a client updates the lists and leaves the client's account, unless the server rejects it", async () => {
    const state = inSessionOf(stateOf('trainer'), 'fullClient');
    const answer = jest.fn((): Answer => ({ data: { code: 0 } }));
    const { send, shown, screen, getState } = start(
      { ...state, user: { ...state.user, clients: [{ id: 11 }, { id: 12 }] } },
      {
        [userPaths.delete]: answer,
        [userPaths.getProfile]: ({ userIDs: [id] }) => ({ data: { usrProfile: [{ id }] } }),
      },
    );
    screen.mockReturnValue(RouteNames.Profile);
    answer.mockReturnValueOnce(refused);
    expect(types(await send(requests.deleteUser(11)))).toEqual([BACK, 'SHOW_INFO']);
    expect(types(await send(requests.deleteUser(11)))).toEqual([
      BACK,
      'USER_PROFILES_DELETE',
      'DELETE_CLIENT_FROM_CLIENTS_LIST',
      'CLIENT_LIST_REFRESH',
      'CLOSE_SESSION',
    ]);
    expect(shown).toEqual(['showDeletedBlock']);
    expect(User.clients(getState())).toEqual([{ id: 12 }]);
  });

  test('after a lost response, a client whose profile the server no longer sends is deleted', async () => {
    let isDeleted = false;
    const { send, shown } = start(inSessionOf(stateOf('trainer'), 'fullClient'), {
      [userPaths.delete]: () => {
        isDeleted = true;
        return { status: 504 };
      },
      // The server leaves out an empty list.
      [userPaths.getProfile]: () => ({ data: isDeleted ? { code: 0 } : { usrProfile: [{ id: 11 }] } }),
    });
    const actions = [requests.deleteUser(11), ...Array<Action>(20).fill({ type: 'WAIT' })];
    const next: string[] = [];
    for (const action of actions) next.push(...types(await send(action)));
    expect(next).toContain('CLOSE_SESSION');
    expect(next).not.toContain('SHOW_INFO');
    expect(shown).toEqual(['showDeletedBlock']);
  });

  test("a client who has moved to another trainer isn't deleted, and the new data is shown", async () => {
    const client = { id: 11, role: ClientRole.FullAccess, trainerID: 5 };
    const { send, sent, screen, getState } = start(stateOf('trainer', { userProfile: { 11: client } }), {
      [userPaths.getProfile]: () => ({ data: { usrProfile: [{ ...client, trainerID: 6, city: 'Hill' }] } }),
    });
    screen.mockReturnValue(RouteNames.Profile);
    expect(types(await send(requests.deleteUser(11))).slice(0, 3)).toEqual([BACK, 'SHOW_INFO', 'LOAD_ANEW']);
    expect(sent().map(([path]) => path)).toEqual([userPaths.getProfile, userPaths.getProfile]);
    expect(getState().userProfile[11].trainerID).toBe(6);
  });

  test("a permission is requested once, and never for the trainer's own clients", async () => {
    const state = stateOf('trainer');
    const { send, sent, getState } = start(
      { ...state, user: { ...state.user, clients: [{ id: 11 }] } },
      { [userPaths.checkPermission]: () => ({ data: { manageUser: false } }) },
    );
    for (const id of [11, 12, 12]) await send(requests.checkUserPermission(id));
    expect(sent()).toEqual([[userPaths.checkPermission, { userID: 12 }]]);
    expect(getState().user.userPermissions).toEqual({ 11: User.fullPermission, 12: { manageUser: false } });
    await send(saveClientsList([{ id: 12 }]));
    await send(requests.checkUserPermission(12));
    expect(getState().user.userPermissions[12]).toEqual(User.fullPermission);
  });

  test('without a connection, checking a permission shows a message after a press, and none during a silent reload', async () => {
    online.mockReturnValue(false);
    const { send } = start(stateOf('trainer'), {
      [userPaths.checkPermission]: () => {
        throw new Error('Network Error');
      },
    });
    expect(types(await send(requests.checkUserPermission(12)))).toEqual(['SHOW_INFO']);
    expect(await send(inPlace(requests.checkUserPermission(12)))).toEqual([]);
  });

  test("new tags keep the system's tags, and one that somebody else has added meanwhile", async () => {
    const tags = { user: ['early bird', 'knee'], system: ['new'] };
    const now = { id: 11, tags: { user: [...tags.user, 'diabetes'] } };
    let profile: object = now;
    const { send, sent, getState } = start(stateOf('trainer', { userProfile: { 11: { id: 11, tags } } }), {
      [userPaths.getProfile]: () => ({ data: { usrProfile: [profile] } }),
    });
    const sentTags = () => sent().findLast(([path]) => path === userPaths.setTag)?.[1];
    // If the client list is filtered by tag, it has changed.
    expect(types(await send(requests.setUserTag(11, ['knee'], tags.user)))).toContain('USER_REFRESH_CLIENT_LIST');
    expect(sentTags()).toEqual({ userID: 11, userTags: ['knee', 'diabetes'] });
    expect(getState().userProfile[11]).toEqual({ id: 11, tags: { user: ['knee', 'diabetes'], system: ['new'] } });

    // Missing tags in a response don't mean that there are none.
    profile = { ...now, tags: null };
    await send(requests.setUserTag(11, ['knee', 'diabetes', 'tall'], ['knee', 'diabetes']));
    expect(sentTags()).toEqual({ userID: 11, userTags: ['knee', 'diabetes', 'tall'] });
  });

  test.each<[PersonKey, string, object]>([
    ['fullClient', userPaths.getProfile, { userIDs: [people.trainer.profile.id] }],
    ['trainer', userPaths.getLocations, { userID: people.trainer.profile.id }],
  ])("a %s who stays signed in for months gets the business's changes", async (person, path, body) => {
    const { send, sent } = start(stateOf(person));
    await send(fullRefreshApp());
    expect(sent()).toEqual([[path, expect.objectContaining(body)]]);
  });

  test('a return to the app requests the settings once, although the socket triggers another request', async () => {
    const { send, sent } = start(stateOf('fullClient'));
    const ask = requests.getUserSettings({ userid: 11 });
    await send(resumeApp('active'), ask, webSocketReopened(), { ...ask });
    expect(sent()).toEqual([[userPaths.getSettings, { userID: 11 }]]);
    await send(ask);
    expect(sent()).toHaveLength(2);
  });

  test('a set-up link is confirmed only after it is in the clipboard', async () => {
    const { send, shown } = start(stateOf('trainer'), {
      [userPaths.getSetupLink]: () => ({ data: { url: 'https://northside.test/setup' } }),
    });
    jest.mocked(setClipboard).mockRejectedValueOnce(new Error('no'));
    expect(types(await send(requests.getSetupLink(11)))).toEqual(['SHOW_INFO']);
    expect(shown).toEqual([]);
    expect(await send(requests.getSetupLink(11))).toEqual([]);
    expect(setClipboard).toHaveBeenLastCalledWith('https://northside.test/setup');
    expect(shown).toEqual(['showCopiedBlock']);
  });

  test('of two requested set-up links, only the last one is copied', async () => {
    const late = later<Answer>();
    const linkOf = (id: number): Answer => ({ data: { url: `https://northside.test/setup/${id}` } });
    const { send } = start(stateOf('trainer'), {
      [userPaths.getSetupLink]: ({ userID }) => (userID === 11 ? late.promise : linkOf(userID)),
    });
    await send(requests.getSetupLink(11));
    await send(requests.getSetupLink(12));
    late.give(linkOf(11));
    await send();
    expect(setClipboard).toHaveBeenLastCalledWith('https://northside.test/setup/12');
  });
});

test('saved answers of the consultation form stay if an older response arrives afterwards', async () => {
  const older = later<Answer>();
  const answersOf = (medication: string) => ({ data: { consultation: { medication } } });
  const responses = [answersOf('None'), older.promise, answersOf('None')];
  const { send, getState } = start(stateOf('trainer'), {
    [userPaths.getConsultation]: () => responses.shift() ?? refused,
  });
  await send(requests.userGetConsultation(11));
  await send(inPlace(requests.userGetConsultation(11)));
  await send(requests.userSetConsultation(11, { medication: 'Aspirin' }, { medication: 'None' }));
  older.give(answersOf('None'));
  await send();
  expect(getState().user.userConsulation[11]).toEqual({ medication: 'Aspirin' });
});

test('a deactivated client’s profile says so at once, also if it can’t be reloaded', async () => {
  const { send, getState } = start(stateOf('trainer'), { [userPaths.getProfile]: () => refused });
  await send(requests.setUserStatus(11, { status: 'deactivated' }));
  expect(User.profile(getState(), 11).status).toBe('deactivated');
});
