/*
 * Runs the sign-in, setup and sign-out code in a Redux store with its reducers and epics, while
 * the server, the navigation and the services of the phone are faked. Each test builds its own app
 * with `startApp` and dispatches actions through `send`. The reducer records what passes through
 * the store, the epics respond with requests and further actions, and each change of the store
 * refreshes the authorization header. The tests then compare the recorded actions, the state and
 * the requests that the server received. Timers are faked, so delayed work runs only when a test
 * or `send` advances the time.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { groupPaths } from '@/common/group/paths';
import { groupSettingsReducer } from '@/common/group/reducer';
import { GroupService } from '@/common/group/service';
import { closeScreen, navigateBack } from '@/common/navigation/actions';
import { accountTypeOf, type Person, type PersonKey, people } from '@/common/testing/people';
import { updateToken, userDocument, userProfileAction } from '@/common/user/actions';
import { userPaths } from '@/common/user/paths';
import { userReducer } from '@/common/user/reducer/user';
import { userProfileReducer } from '@/common/user/reducer/userProfile';
import { userSettingsReducer } from '@/common/user/reducer/userSettings';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import type { SignIn } from '@/common/user/types';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { createPersistedReducers } from '@/core/persistence/createPersistedReducers';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { createRootEpic } from '@/core/store/rootEpic';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { MessengerService } from '@/feature/community/messenger/service';
import { savePushToken } from '@/feature/notifications/pushes/actions';
import { deviceReducer } from '@/feature/notifications/pushes/reducer';
import { removeAllEventsFromPhoneCalendar } from '@/feature/schedule/calendarSync/actions';
import { removeAll } from '@/feature/schedule/reminders/actions';
import {
  checkMultipleGroups,
  confirmTos,
  loginSuccess,
  loginUser,
  logoutClearUserData,
  logoutUser,
} from '@/feature/signIn/login/actions';
import { clearDevice } from '@/feature/signIn/login/clearDevice';
import { Enterprise } from '@/feature/signIn/login/enterprise';
import { businessLookupEpic } from '@/feature/signIn/login/epics/businessLookup';
import { loginEpics, onLoginEvent } from '@/feature/signIn/login/epics/signIn';
import { logoutEpics } from '@/feature/signIn/login/epics/signOut';
import { loginPaths } from '@/feature/signIn/login/paths';
import { loginReducer } from '@/feature/signIn/login/reducer';
import { LoginService } from '@/feature/signIn/login/service/loginService';
import { SignOuts } from '@/feature/signIn/login/service/signOuts';
import {
  emailNotificationEvent,
  loginSequenceCompleted,
  startFirstTimeExpirience,
} from '@/feature/signIn/loginSequence/actions';
import { firstTimeEpic } from '@/feature/signIn/loginSequence/epics/setUp';
import { loginSequenceEpics } from '@/feature/signIn/loginSequence/epics/steps';
import { loginSequenceReducer } from '@/feature/signIn/loginSequence/reducer';

// Jest moves these mocks above the imports, so the sign-out code gets this function too, and a
// test can count its calls.
jest.mock('@/feature/signIn/login/clearDevice', () => ({ clearDevice: jest.fn() }));
// `get` returns null, so `SignOuts` starts with no pending reports in each app, and nothing that
// one test stores reaches the next.
jest.mock('@/platform/secrets/secrets', () => ({
  secrets: { get: async () => null, set: async () => undefined, remove: async () => undefined },
}));

/**
 * Handlers leave out `status` for an ordinary success, and leave out `data` where only the failure
 * matters.
 */
type Answer = { status?: number; data?: unknown };

/**
 * Builds the server's response to a successful sign-in. The tokens contain the key, so a test can
 * tell whose token was used: `trainer` gets `refresh-trainer`, which the sign-out must send back.
 */
const signInOf = (key: PersonKey): SignIn => {
  const person: Person = people[key];
  return {
    token: { token_type: 'Bearer', access_token: `access-${key}`, refresh_token: `refresh-${key}` },
    userid: person.profile.id,
    accounttype: accountTypeOf(person),
    groupID: person.business.id ?? 0,
    groupname: person.business.groupName ?? '',
    groupurl: 'https://northside.example.com',
  };
};
const profiles = Object.values<Person>(people).map(({ profile }) => profile);

/** The app with all code that signs users in and out, and a server that finds users by their key. */
const startApp = (changed: Record<string, (body: any) => Answer | Promise<Answer>> = {}) => {
  // The keys are paths without the server's address. `changed` is spread last, so a test's handler
  // replaces the default one for the same path.
  const answers: typeof changed = {
    // The email address carries the key of a person, as `form` fills it in.
    [loginPaths.authorize]: ({ email }) => ({ data: signInOf(email) }),
    // Returns only the requested users. An unknown id is left out rather than answered with an
    // error.
    [userPaths.getProfile]: ({ userIDs }) => ({
      data: { usrProfile: profiles.filter(({ id }) => userIDs.includes(id)) },
    }),
    [userPaths.getSettings]: () => ({ data: { stats: { unitWeight: 'kg', email: { newMessage: true, news: true } } } }),
    [groupPaths.getSettings]: () => ({ data: people.trainer.business }),
    // The order and the capitals matter to the sorting test. By first name, ignoring case, the ids
    // are 3, 2, 1. A case-sensitive order would give 2, 3, 1, and an order by last name 1, 3, 2.
    [userPaths.getClientList]: () => ({
      data: {
        users: [
          { id: 1, firstName: 'bob', lastName: 'Adams' },
          { id: 2, firstName: 'Ann', lastName: 'Zed' },
          { id: 3, firstName: 'ann', lastName: 'Brown' },
        ],
      },
    }),
    ...changed,
  };
  const pathOf = (url: string) => url.replace('https://api.test/', '');
  // A path without a handler succeeds with empty data, so a test defines only the responses it
  // depends on.
  const requests = fakeServer(({ url, body }) => answers[pathOf(url)]?.(body) ?? { data: {} });
  const requestService = new RequestService('https://api.test');
  const screens: string[] = [];
  // Tests change this object directly. Its reducer below returns the same object each time, so a
  // new `userid` is visible in the state without an action.
  const session: { userid?: number } = {};
  // The services that the epics receive. `signOuts` has a `RequestService` of its own, which never
  // gets the authorization header set below, but it waits for `allSent` of the shared one, whose
  // requests still need the user's token.
  const services = {
    Enterprise,
    groupService: new GroupService(requestService),
    loginService: new LoginService(requestService),
    messengerService: new MessengerService(requestService),
    NavigationService: {
      selectors: {
        // The last entry is the screen on top, and it is undefined while no test has opened a
        // screen.
        currentScreenName: () => screens.at(-1),
        currentScreenParams: () => undefined,
        getSnapshot: () => ({ routes: screens.map((name) => ({ name, key: name })) }),
        isScreenInRoutes: (name: string) => () => screens.includes(name),
      },
    },
    PEKSplashModule: { invalidateSplashImages: jest.fn(async () => undefined) },
    PerformanceMetrics: { epicStartPerformanceMetric: jest.fn() },
    persistor: {
      flush: jest.fn(async () => true),
      forgetUser: jest.fn(async () => undefined),
      readChangedSecrets: async () => undefined,
    },
    PushNotifications: { checkPermissions: jest.fn(async () => true), stop: jest.fn() },
    RequestService: requestService,
    SharedGroupPrefs: { getTokens: jest.fn(async () => ['shared']), clear: jest.fn() },
    signOuts: new SignOuts(new UserService(new RequestService('https://api.test')), requestService.allSent),
    User,
    userService: new UserService(requestService),
    WhiteLabel,
  };

  /** Each action, with the user who was in the store at that time. */
  const seen: { action: Action; userid?: number }[] = [];
  const middleware = createEpicMiddleware(services as any);
  const reducers = createPersistedReducers(
    {
      device: deviceReducer,
      groupSettings: groupSettingsReducer,
      login: loginReducer,
      loginSequence: loginSequenceReducer,
      session: () => session,
      user: userReducer,
      userProfile: userProfileReducer,
      userSettings: userSettingsReducer,
    },
    {},
  );
  const reduce = combineReducers(reducers);
  // Records the user before the action is reduced. So an action that clears the user is still
  // listed with the user it clears. Redux creates the store with an undefined state, hence
  // `state?.`.
  const store = createStore((state: any, action: Action) => {
    seen.push({ action, userid: state?.user.userid });
    return reduce(state, action);
  }, applyMiddleware(middleware));
  const getState = store.getState as unknown as () => RootState;
  // Must follow `createStore`, since the epics need the store to which the middleware was applied.
  middleware.run(
    createRootEpic([logoutEpics, loginEpics, businessLookupEpic, onLoginEvent, firstTimeEpic, loginSequenceEpics]),
  );
  // Keeps the header in step with the token in the store, so requests after a sign-in carry the
  // new token and those after a sign-out carry none.
  store.subscribe(() => requestService.updateHeaders(User.buildAuthHeader(getState())));

  return {
    /** The open screens. A test can set them. */
    screens,
    session,
    services,
    requests,
    seen,
    getState,
    // Requests to one path in the order they were sent, so index 0 is the earliest since the app
    // started.
    sent: (path: string) => requests.filter(({ url }) => pathOf(url) === path),
    /** Returns the actions that follow, after everything has settled. */
    send: async (action: Action) => {
      // Empties the array in place, because the reducer and the returned object hold the same one.
      seen.length = 0;
      store.dispatch(action);
      // Fires the timers due within a second and lets promises settle between them. A promise that
      // a test holds back stays pending.
      await jest.advanceTimersByTimeAsync(1000);
      // The first entry is the dispatched action itself. An empty result therefore means that
      // nothing reacted to it.
      return seen.slice(1).map(({ action }) => action);
    },
  };
};
const types = (actions: Action[]) => actions.map(({ type }) => type);
/**
 * The default handler for sign-ins looks only at `email`, so the password and the missing business
 * have no effect on its response.
 */
const form = (key: PersonKey) => loginUser({ email: key, password: 'demo', groupId: null });
const RESET = 'QLNavigation@RESET_TO_ROUTE';

// Needed before any `send`, which advances the fake time.
beforeEach(() => {
  jest.useFakeTimers();
});

test('a sign-in stores the token, then the user with the server’s id, and opens the steps after it', async () => {
  // The form names another person than the response does, so the user in the store can only come
  // from the server. The additional field must not get into the success action.
  const app = startApp({ [loginPaths.authorize]: () => ({ data: { ...signInOf('trainer'), secret: 'x' } }) });
  const actions = await app.send(form('fullClient'));
  // The token comes before the user's data, and the success action after both. The two progress
  // actions enclose the sign-in, and the last one comes only after the navigation.
  expect(types(actions)).toEqual([
    'LOGIN_PROGRESS',
    'USER_UPDATE_TOKEN',
    'USER_DATA',
    'LOGIN_SUCCESS',
    'APP_LOGGED_IN',
    'OPEN_LOGIN_SEQUENCE',
    RESET,
    'LOGIN_PROGRESS',
  ]);
  expect(actions[3]).toEqual(loginSuccess(signInOf('trainer')));
  expect(app.getState()).toMatchObject({
    user: signInOf('trainer'),
    login: { inProgress: false },
    loginSequence: { isOpen: true, setUp: 'waiting' },
  });
  // A second form is ignored while a user is signed in. Other tests therefore remove the token
  // before they sign in again.
  expect(await app.send(form('owner'))).toEqual([]);
});

test('a sign-in is stored before the next screen renders', async () => {
  const app = startApp();
  const storing = later<boolean>();
  // Holds back the write to storage, so the test can look at the moment between the success and
  // the navigation.
  app.services.persistor.flush.mockReturnValue(storing.promise);
  expect(types(await app.send(form('fullClient')))).not.toContain(RESET);
  expect(app.getState().login.inProgress).toBe(true);
  storing.give(true);
  // Advancing by 0 ms is enough, because only promises are left to settle.
  await jest.advanceTimersByTimeAsync(0);
  expect(types(app.seen.map(({ action }) => action))).toContain(RESET);
});

test('a user who signs in after another user has lost their token sees none of their data', async () => {
  const app = startApp();
  // Leaves a user in the store without a token, as after a lost session.
  await app.send(userDocument({ ...signInOf('fullClient'), token: undefined }));
  const actions = types(await app.send(form('trainer')));
  // Looks only at the actions before the new token. If the data were cleared later, the new user's
  // token would be lost with it.
  expect(actions.slice(0, actions.indexOf('USER_UPDATE_TOKEN'))).toEqual(
    expect.arrayContaining(['CLEAR_DATA', 'HEALTH_DATA_DISCONNECT_HEALTHKIT']),
  );
  expect(app.getState().user).toMatchObject(signInOf('trainer'));
  // The same user comes back this time, so their data is kept.
  await app.send(updateToken(undefined));
  expect(types(await app.send(form('trainer')))).not.toContain('CLEAR_DATA');
});

test('a trainer who signs in again inside a client’s account returns to their own', async () => {
  const app = startApp();
  const leaves = async () => types(await app.send(form('trainer'))).includes('SAVE_SESSION_USER');
  // The session now belongs to the client with id 11 while the trainer signs in.
  app.session.userid = people.fullClient.profile.id;
  expect(await leaves()).toBe(true);
  app.session.userid = undefined;
  // Without this, the next form would be ignored, and the check below would pass for the wrong
  // reason.
  await app.send(updateToken(undefined));
  expect(await leaves()).toBe(false);
});

test('after a crash the token and the success action complete a sign-in', async () => {
  const app = startApp();
  const signIn = signInOf('trainer');
  await app.send(updateToken(signIn.token));
  // No `USER_DATA` follows here, yet the user must be complete in the store, so the success action
  // has to be enough once the token is there.
  expect(types(await app.send(loginSuccess(signIn)))).toEqual(['APP_LOGGED_IN', 'OPEN_LOGIN_SEQUENCE', RESET]);
  expect(app.getState().user).toMatchObject(signIn);
});

// Each row has the server's response, the message shown and the payload of `LOGIN_FAILED`. Only
// the first response has a body, so its message is shown as it is and its data is passed on. The
// others get a text of the app and an empty payload.
test.each<[string, () => Answer | Promise<Answer>, string, object]>([
  [
    'a wrong password',
    () => ({ status: 401, data: { code: 401, message: 'Wrong password' } }),
    'Wrong password',
    { code: 401, message: 'Wrong password' },
  ],
  ['a server error', () => ({ status: 500 }), strings.dialogs.errorUnableToLoad, {}],
  ['no connection', () => Promise.reject(new Error('Network Error')), strings.dialogs.errorNoConnection, {}],
])('%s shows a message, and leaves nobody signed in and no loading indicator', async (_, answer, message, payload) => {
  const app = startApp({ [loginPaths.authorize]: answer });
  const actions = await app.send(form('trainer'));
  expect(types(actions)).toEqual(['LOGIN_PROGRESS', 'SHOW_INFO', 'LOGIN_FAILED', 'LOGIN_PROGRESS']);
  expect(actions[1].payload.message).toBe(message);
  expect(actions[2].payload).toEqual(payload);
  expect(User.isSignedIn(app.getState())).toBe(false);
  expect(app.getState().login.inProgress).toBe(false);
});

describe('terms that must be accepted first', () => {
  const askFirst = () => {
    // Counts the accepted attempts that still fail. The first sees 1 and gets a server error, the
    // second sees 0 and signs the user in.
    let refusals = 1;
    return startApp({
      [loginPaths.authorize]: ({ acceptTos }) => {
        // The response has no token, so it can't sign anyone in, but it already tells the type of
        // the account.
        if (!acceptTos) return { data: { mustAcceptTos: true, accounttype: 1 } };
        return refusals-- ? { status: 500 } : { data: signInOf('trainer') };
      },
    });
  };

  test('sign the user in only after they are accepted, which may take a second attempt', async () => {
    const app = askFirst();
    const actions = await app.send(form('trainer'));
    // One more action follows the navigation, so the terms are the second to last.
    expect(actions.at(-2)).toMatchObject({
      payload: { name: 'Tos', params: { fromResume: false, transition: { disableGesture: true } } },
    });
    expect(app.getState()).toMatchObject({ user: { accounttype: 1 }, login: { inProgress: false } });
    expect(User.isSignedIn(app.getState())).toBe(false);

    // The confirmation sends the credentials again, this time with the acceptance. They must
    // outlive the failed attempt, since the second confirmation works without a new form. After
    // the success they are used up, and a third does nothing.
    expect(types(await app.send(confirmTos(false)))).toContain('LOGIN_FAILED');
    expect(types(await app.send(confirmTos(false)))).toContain('LOGIN_SUCCESS');
    expect(await app.send(confirmTos(false))).toEqual([]);
  });

  test('close alone if a signed-in user accepts them, whatever covers them', async () => {
    const app = startApp();
    await app.send(form('trainer'));
    app.screens.push('Tos');
    expect(await app.send(confirmTos(true))).toContainEqual(navigateBack());
    // With another screen on top, going back would close that screen and leave the terms open, so
    // they are closed by name.
    app.screens.push('GroupThreadV4');
    expect(await app.send(confirmTos(true))).toContainEqual(closeScreen('Tos'));
  });

  test('return to the login with empty fields if the user refuses them', async () => {
    const app = askFirst();
    await app.send(form('trainer'));
    expect(await app.send(logoutUser())).toContainEqual(expect.objectContaining({ type: RESET }));
    // The refusal also discards the waiting credentials, so a late confirmation can't sign the
    // user in.
    expect(await app.send(confirmTos(false))).toEqual([]);
  });
});

test('the businesses are looked up for the complete e-mail address, and an older response never replaces a newer one', async () => {
  const slow = later<Answer>();
  const app = startApp({
    // The first complete address gets its response only when the test gives it, after the one for
    // the next address.
    [groupPaths.getList]: ({ email }) =>
      email === 'old' ? slow.promise : { data: { groups: [{ id: 1, name: email }] } },
  });
  // These are not awaited, so no time passes between the three inputs. Only the last one, `old`,
  // may cause a request.
  for (const email of ['o', 'ol']) app.send(checkMultipleGroups(email));
  await app.send(checkMultipleGroups('old'));
  expect(app.sent(groupPaths.getList).map(({ body }) => body.email)).toEqual(['old']);
  await app.send(checkMultipleGroups('new'));
  slow.give({ data: { groups: [] } });
  expect(app.getState().login).toMatchObject({ groups: [{ id: 1, name: 'new' }], email: 'new' });
});

test('a failed lookup is repeated if the sign-in fails, too', async () => {
  const groups = [{ id: 1, name: 'Northside' }];
  // The first lookup fails, and later ones return the business.
  const lookUp = jest.fn<Answer, []>(() => ({ data: { groups } })).mockReturnValueOnce({ status: 500 });
  const app = startApp({
    [groupPaths.getList]: lookUp,
    [loginPaths.authorize]: () => ({ status: 406, data: { message: 'Please choose your business.' } }),
  });
  await app.send(checkMultipleGroups('ann'));
  expect(app.getState().login.groups).toEqual([]);
  await app.send(form('trainer'));
  // The repeated lookup uses the address of the failed one, `ann`, and not the one in the
  // submitted form.
  expect(app.getState().login).toMatchObject({ groups, email: 'ann' });
  await app.send(form('trainer'));
  // The second failed sign-in causes no third lookup, since the businesses are loaded by then.
  expect(lookUp).toHaveBeenCalledTimes(2);
});

describe('the loading after a sign-in', () => {
  // Signs in and then starts the loading. `actions` holds only what follows the start of the
  // loading, because `send` begins a new record each time.
  const setUp = async (key: PersonKey, changed?: Parameters<typeof startApp>[0]) => {
    const app = startApp(changed);
    await app.send(form(key));
    return { app, actions: await app.send(startFirstTimeExpirience()) };
  };

  test("stores a client's session in its fixed order", async () => {
    const { app, actions } = await setUp('fullClient');
    // Compares the whole list, so an additional, missing or moved action fails. The settings, the
    // profile and the branding must precede `USER_SETTINGS_COMPLETE`, which announces that they
    // are in the store.
    expect(types(actions)).toEqual([
      'USER_SETTINGS',
      'USER_SETTNGS_CHANGED',
      'GROUP_SETTINGS',
      'USER_PROFILE',
      'EXT_UPDATE_CONFIG',
      'BRANDING_UPDATE',
      'SEQUENCE_PUSH_PERMISSIONS',
      'SAVE_CLIENTS_LIST',
      'GET_LOCATION',
      'GET_CLIENT_SUMMARY',
      'GET_USER_PROFILE',
      'USER_SETTINGS_COMPLETE',
      'USER_PROFILE',
      'NO_OP',
      'DEVICE_PING',
      'GET_THREAD_LIST_V4',
      'USER_GROUP_GET_LIST',
      'GET_EXT_USER_TOKEN',
      'CHECK_PROSPECT_EXPIRATION_STATUS',
      'GET_FEATURE_FLAG_ACTION',
      'LOADING_GROUP_SETTINGS',
    ]);
    // The client has id 11 and their trainer id 5, so the trainer must be known before the thread
    // is requested.
    expect(app.sent(messengerPaths.getThread)[0].body).toEqual({ recipients: [5], userID: 11, view: 'userList' });
    expect(app.sent(userPaths.getClientList)).toEqual([]);
    expect(app.getState()).toMatchObject({
      userProfile: { 11: { firstName: 'Clara' }, 5: { firstName: 'Tara' } },
      loginSequence: { setUp: 'done', permissions: true },
    });
  });

  test('loads the clients of a trainer by name, and neither a trainer nor a thread', async () => {
    const { app, actions } = await setUp('trainer');
    expect(types(actions).slice(7, 14)).toEqual([
      'SAVE_CLIENTS_LIST',
      'GET_USER_LOCATIONS',
      'NO_OP',
      'GET_USER_PROFILE',
      'USER_SETTINGS_COMPLETE',
      'NO_OP',
      'USER_TRAINERS_GET_TRAINERS',
    ]);
    // Index 10 is `GET_USER_PROFILE`. Its ids follow the first names regardless of case: ann
    // Brown, Ann Zed, bob Adams.
    expect(actions[10].payload).toEqual({ userid: [3, 2, 1] });
    expect(app.sent(messengerPaths.getThread)).toEqual([]);
  });

  test.each<[string, string, Answer, string[]]>([
    ['no own profile', userPaths.getProfile, { status: 500 }, ['SETUP_FAILED']],
    [
      'no thread with the trainer',
      messengerPaths.getThread,
      { status: 500 },
      ['SETUP_FAILED', 'LOADING_GROUP_SETTINGS'],
    ],
    [
      'null for the business settings',
      groupPaths.getSettings,
      { data: null },
      ['SETUP_FAILED', 'LOADING_GROUP_SETTINGS'],
    ],
  ])('stores nothing when there is %s, and can be repeated', async (_, path, failure, expected) => {
    let failures = 1;
    // Fails once, then returns the client's profile whichever path is tested, which is enough for
    // the second attempt to succeed.
    const fail = () => (failures-- > 0 ? failure : { data: { usrProfile: [people.fullClient.profile] } });
    const { app, actions } = await setUp('fullClient', { [path]: fail });
    // The exact list shows that no action with settings or profiles came before the failure,
    // although the other requests succeeded.
    expect(types(actions)).toEqual(expected);
    expect(app.getState()).toMatchObject({ userSettings: {}, loginSequence: { setUp: 'failed' } });
    expect(types(await app.send(startFirstTimeExpirience()))).toContain('USER_SETTINGS_COMPLETE');
  });

  test('needs neither a profile nor the phone’s permission for notifications', async () => {
    const app = startApp({ [userPaths.getProfile]: () => ({ data: { usrProfile: [] } }) });
    app.services.PushNotifications.checkPermissions.mockRejectedValueOnce(new Error('no such service'));
    await app.send(form('fullClient'));
    const actions = await app.send(startFirstTimeExpirience());
    // A missing profile is stored as null for the user's id, and the loading still completes.
    expect(actions).toContainEqual(userProfileAction(11, null));
    expect(app.getState()).toMatchObject({ userProfile: {}, loginSequence: { setUp: 'done', permissions: false } });
  });

  // 180 cm are 180 / 2.54, or about 70.9 inches. Without a unit in the settings, inches are
  // expected.
  test.each([
    ['cm', 180],
    ['inches', 70.9],
    [undefined, 70.9],
  ])('converts heights to the user’s own unit: %s', async (unitBodystat, height) => {
    const { app } = await setUp('fullClient', {
      [userPaths.getSettings]: () => ({ data: { stats: { unitBodystat } } }),
      // The server does the conversion, so the request must name the unit, and the settings must
      // have arrived before the profiles are requested. The trainer's profile, id 5, needs the
      // same unit.
      [userPaths.getProfile]: ({ userIDs, unitBodystats }) => ({
        data: { usrProfile: [{ id: userIDs[0], trainerID: 5, height: unitBodystats === 'cm' ? 180 : 70.9 }] },
      }),
    });
    expect(app.getState().userProfile).toMatchObject({ 11: { height }, 5: { height } });
  });

  test('ends with its session, so that a late response doesn’t change the next one', async () => {
    const slow = later<boolean>();
    const app = startApp();
    // Keeps the first user's loading pending through the sign-out and the next sign-in.
    app.services.PushNotifications.checkPermissions.mockReturnValueOnce(slow.promise);
    await app.send(form('fullClient'));
    await app.send(startFirstTimeExpirience());
    await app.send(logoutUser());
    await app.send(form('trainer'));
    slow.give(true);
    // The unrelated action only lets time pass. Nothing may follow it, although the first user's
    // permission check has just finished.
    expect(await app.send({ type: 'ANY' })).toEqual([]);
    expect(app.getState()).toMatchObject({ userSettings: {}, loginSequence: { setUp: 'waiting' } });
  });
});

test('the steps turn e-mails off if the server accepts it, and end on the role’s home or on the terms', async () => {
  let refused = false;
  // The handler reads `refused` at each request, so the test can switch the server's response
  // while the app runs.
  const app = startApp({ [userPaths.setSettings]: () => ({ status: refused ? 403 : 200 }) });
  await app.send(form('trainer'));
  await app.send(startFirstTimeExpirience());
  refused = true;
  expect(types(await app.send(emailNotificationEvent()))).toContain('SHOW_INFO');
  expect(User.isEmailNotificationsTurnedOff(app.getState())).toBe(false);
  refused = false;
  await app.send(emailNotificationEvent());
  expect(User.isEmailNotificationsTurnedOff(app.getState())).toBe(true);
  // Index 1 is the accepted request, as the refused one comes first.
  expect(app.sent(userPaths.setSettings)[1].body.settings.email).toMatchObject({ newMessage: false, news: false });

  const home = { type: RESET, payload: { name: 'TrainerMain' } };
  expect(await app.send(loginSequenceCompleted())).toMatchObject([home]);
  expect(app.getState().loginSequence.isOpen).toBe(false);
  app.screens.push('Tos');
  // The arrays must have the same length. The terms are shown again on top of the home screen, and
  // one further action of any kind follows.
  expect(await app.send(loginSequenceCompleted())).toMatchObject([home, { type: 'SHOW_TOS' }, {}]);
});

describe('signing out', () => {
  const signedIn = async (changed?: Parameters<typeof startApp>[0]) => {
    const app = startApp(changed);
    await app.send(form('trainer'));
    // The push token must be in the store before the sign-out, since the report to the server
    // contains it.
    await app.send(savePushToken('push'));
    return app;
  };

  test('clears the phone while the user is still known, then the store, and informs the server without a token', async () => {
    const app = await signedIn();
    expect(types(await app.send(logoutUser()))).toEqual([
      'WS_DISCONNECT',
      'REMOVE_ALL_EVENTS_FROM_PHONE_CALENDAR',
      'REMINDER_REMOVE_ALL',
      'CLEAR_DATA',
      'HEALTH_DATA_DISCONNECT_HEALTHKIT',
      RESET,
      'UPDATE_CALENDAR_SYNCED_STATUS',
      'HC_DISCONNECT',
      'APP_LOGGED_OUT',
    ]);
    // Picks the two actions whose work depends on the user. Both must come before `CLEAR_DATA`,
    // and the recorded id 5 shows that the trainer was still in the store.
    const known = ({ action }: { action: Action }) =>
      removeAllEventsFromPhoneCalendar.match(action) || removeAll.match(action);
    expect(app.seen.filter(known).map(({ userid }) => userid)).toEqual([5, 5]);
    expect(app.getState()).toMatchObject({ device: { token: '' }, loginSequence: { isOpen: false } });
    expect(User.isSignedIn(app.getState())).toBe(false);

    const [{ body, headers }] = app.sent(userPaths.logout);
    // The user's own refresh token comes first, followed by those shared with other apps on the
    // phone, so the server can end all of them.
    expect(body).toEqual({ userID: 5, refreshTokens: ['refresh-trainer', 'shared'], pushToken: 'push' });
    expect(headers.Authorization).toBeUndefined();
  });

  test('works if neither the shared tokens nor the server can be reached', async () => {
    // A network error has no response, so `SignOuts` keeps the report for a later attempt. The
    // sign-out on the phone completes regardless.
    const app = await signedIn({ [userPaths.logout]: () => Promise.reject(new Error('Network Error')) });
    app.services.SharedGroupPrefs.getTokens.mockRejectedValueOnce(new Error('locked'));
    expect(types(await app.send(logoutUser()))).toEqual(expect.arrayContaining(['CLEAR_DATA', 'APP_LOGGED_OUT']));
    // If the shared tokens can't be read, the report is still sent with the user's own token.
    expect(app.sent(userPaths.logout)[0].body.refreshTokens).toEqual(['refresh-trainer']);
  });

  test("a slow server doesn't end the next user's session", async () => {
    const slow = later<Answer>();
    // Holds back the response to the report until the owner has signed in.
    const app = await signedIn({ [userPaths.logout]: () => slow.promise });
    await app.send(logoutUser());
    await app.send(form('owner'));
    slow.give({});
    expect(await app.send({ type: 'ANY' })).toEqual([]);
    expect(app.getState().user.userid).toBe(1);
  });

  test('on the phone only doesn’t change the server or the health stores', async () => {
    const app = await signedIn();
    // The mock is shared by all tests, so earlier sign-outs have already been counted.
    jest.mocked(clearDevice).mockClear();
    // Compared with a full sign-out, the disconnects and `APP_LOGGED_OUT` are missing, while the
    // calendar, the reminders and the store are still cleared.
    expect(types(await app.send(logoutClearUserData()))).toEqual([
      'REMOVE_ALL_EVENTS_FROM_PHONE_CALENDAR',
      'REMINDER_REMOVE_ALL',
      'CLEAR_DATA',
      RESET,
      'UPDATE_CALENDAR_SYNCED_STATUS',
    ]);
    expect(clearDevice).toHaveBeenCalledTimes(1);
    expect(app.sent(userPaths.logout)).toEqual([]);
  });
});
