/*
 * Runs the real epics and reducers together, with small observables in place of the server. An
 * action is first applied to the slices and then passed to the epics, and what they emit goes back
 * the same way, so whole chains run as they would in the app. The tests then look at the emitted
 * actions, the opened routes and the slice. Responses come at once, after a fake delay, or when
 * the test releases them through a `Subject`. One test uses the real service with a fake server
 * instead.
 */
import { mergeMap, of, Subject, throwError, timer } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { FeaturePresets } from '@/common/group/types';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type PersonKey, people, stateOf } from '@/common/testing/people';
import { userProfileAssign } from '@/common/user/actions';
import { userPaths } from '@/common/user/paths';
import * as User from '@/common/user/selectors';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { waitForRehydrate } from '@/core/appEvents/actions';
import { fullRefreshApp } from '@/core/appState/actions';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { QlUsage } from '@/core/usage/qlUsage';
import { welcomeMember } from '@/feature/purchases/convertProspect/actions';
import { loginSuccess, logoutUser } from '@/feature/signIn/login/actions';
import { loginSequenceCompleted } from '@/feature/signIn/loginSequence/actions';
import { loginSequenceReducer } from '@/feature/signIn/loginSequence/reducer';
import {
  checkProspectExpirationStatus,
  checkProspectSignUpStatus,
  deleteProspect,
  fetchProspectClubTerms,
  getClubOnlineCampaigns,
  getProspectLocations,
  openProspectSetUp,
  setProspectCampaigns,
  setProspectSignUpPreset,
  submitProspectUserDetails,
} from '@/feature/signIn/prospectSignUp/actions';
import { prospectSignUpEpics } from '@/feature/signIn/prospectSignUp/epics';
import { persist, prospectSignUpReducer } from '@/feature/signIn/prospectSignUp/reducer';
import { ProspectSignUpService } from '@/feature/signIn/prospectSignUp/service';
import type { ProspectSignUpState } from '@/feature/signIn/prospectSignUp/types';

// Must run before the epics start, so that their delays use the fake clock and a minute of waiting
// takes no real time.
beforeEach(() => {
  jest.useFakeTimers();
});

/**
 * Passed without a call where an operation is expected: each request then gets an observable that
 * fails as soon as it is subscribed to.
 */
const refused = () => throwError(() => new Error('refused'));
/**
 * The keys are limited to the members of the real service, so a renamed operation causes a type
 * error in these tests.
 */
type Operations = Partial<Record<keyof Omit<ProspectSignUpService, 'service'>, (...args: any[]) => unknown>>;

/**
 * Starts the epics with their slice. `seen` contains the actions that they emitted. These are also dispatched, as in a real
 * store.
 */
const start = (
  service: Operations,
  person: PersonKey = 'prospect',
  { isInSequence = false, isJoining = false, hasJoined = false, isLost = false } = {},
) => {
  const actions = new Subject<Action>();
  const seen: Action[] = [];
  let prospectSignUp: ProspectSignUpState = prospectSignUpReducer(undefined, { type: '' });
  // Replaying a sign-in on the real reducer puts the slice into the state of a running login
  // sequence, without knowledge of its fields.
  let loginSequence = loginSequenceReducer(undefined, isInSequence ? loginSuccess({} as any) : { type: '' });
  // Reads the variables at the time of the call, so the epics see the slices after the latest
  // action.
  const getState = () => stateOf(person, { prospectSignUp, loginSequence });
  // The reducers run before the epics receive the action, as in redux-observable. In the opposite
  // order, the epics would decide on outdated state.
  const send = (action: Action) => {
    prospectSignUp = prospectSignUpReducer(prospectSignUp, action);
    loginSequence = loginSequenceReducer(loginSequence, action);
    actions.next(action);
  };
  // `readProfile$` has three outcomes: it fails with `isLost`, returns a profile without a guest
  // entry with `hasJoined`, and otherwise confirms that the user is still a guest.
  const services: any = {
    prospectSignUpService: service,
    Group,
    NavigationService: {
      selectors: {
        // Gives the same answer for whichever routes are asked about, so `isJoining` means that
        // the guest is already on such a screen.
        isScreenInRoutes: () => () => isJoining,
        currentScreenKey: () => 'FindClub',
        // The key of this route is the one that the test of repeated submissions passes to
        // `saveOn`.
        getSnapshot: () => ({ routes: [{ key: 'UserSetup' }], index: 0 }),
      },
    },
    QlUsage,
    RouteNames,
    User,
    userService: { readProfile$: () => (isLost ? refused() : of({ prospect: hasJoined ? undefined : {} })) },
    WhiteLabel: { appCode: () => 'com.harbour.app' },
  };
  // An action is recorded before it is sent on. Sending can make the epics emit again at once, and
  // the other order would list those later actions first.
  prospectSignUpEpics(actions as any, { getState, dispatch: jest.fn() }, services).subscribe((action) => {
    seen.push(action);
    send(action);
  });
  const opened = () => seen.filter(({ type }) => type === navigateTo.type).map(({ payload }) => payload.name);
  // `slice` is a function because the variable is replaced with each action; a plain value would
  // stay at the initial state.
  return { send, seen, opened, slice: () => prospectSignUp };
};

const link = openProspectSetUp({ email: 'nora@mail.example.com', authKey: 'key' });
const offered = () => of({ prospectSignupEnabled: true, featurePreset: FeaturePresets.XolConnect });

describe('the link for guests', () => {
  const clubs = { distanceUnitName: 'miles', locations: [{ locationID: 1 }] };

  test('a link that starts the app waits until the server confirms that guests can sign up, then opens the clubs', () => {
    const verifyEmail$ = jest.fn(() => of({}));
    // Holds the response back, so that the test can check the time before it.
    const answer = new Subject();
    const { send, opened, slice } = start({
      checkStatus$: () => answer,
      verifyEmail$,
      getConnectedLocationsPublic$: () => of(clubs),
    });
    // No separate status check is sent here, so the link itself has to trigger the request.
    send(link);
    // The key mustn't be sent while it is unknown whether guests can sign up.
    expect(verifyEmail$).not.toHaveBeenCalled();
    answer.next({ prospectSignupEnabled: true });
    expect(verifyEmail$).toHaveBeenCalledWith({
      email: 'nora@mail.example.com',
      authKey: 'key',
      appCode: 'com.harbour.app',
    });
    expect(opened()).toEqual([RouteNames.ProspectFindClub]);
    expect(slice()).toMatchObject({ email: 'nora@mail.example.com', locationsLoading: false, ...clubs });
    // Looks at the configuration and not at this run: the key from the link has to stay on the
    // list of fields that aren't persisted.
    expect(persist.blacklist).toContain('authKey');
  });

  test('a link that is opened while the server fails works after the server has recovered', () => {
    const checkStatus$ = jest.fn(() => timer(1).pipe(mergeMap(offered)));
    // Only the first request fails. Later ones fall back to the successful response above, and
    // each takes one millisecond.
    checkStatus$.mockReturnValueOnce(timer(1).pipe(mergeMap(refused)));
    const { send, opened } = start({
      checkStatus$,
      verifyEmail$: () => of({}),
      getConnectedLocationsPublic$: () => of(clubs),
    });
    send(link);
    jest.advanceTimersByTime(1);
    expect(opened()).toEqual([]);
    // The minute has to cover both the wait before the repeated request and the millisecond until
    // its response. The link is sent only once, so it must be remembered until then.
    jest.advanceTimersByTime(60_000);
    expect(opened()).toEqual([RouteNames.ProspectFindClub]);
  });

  test('a link with a rejected key opens nothing and hides the loading indicator', () => {
    // The status is accepted and only the key is refused, which is why the slice still says that
    // guests can sign up.
    const { send, opened, slice } = start({ checkStatus$: offered, verifyEmail$: refused });
    send(checkProspectSignUpStatus());
    send(link);
    expect(opened()).toEqual([]);
    expect(slice()).toMatchObject({ isProspectSignUpEnabled: true, locationsLoading: false });
  });

  // Each case has the actions to send and the response to the status request. The last one delays
  // the response by a millisecond, so that the sign-in arrives while the link is still waiting.
  test.each([
    ['guests can’t sign up', [link], () => of({ prospectSignupEnabled: false })],
    ['it contains no valid email address', [openProspectSetUp({ email: 'nora', authKey: '' })], offered],
    ['a user has signed in', [link, loginSuccess({} as any)], () => timer(1).pipe(mergeMap(offered))],
  ])('a link is ignored when %s', (_, sent, checkStatus$) => {
    const verifyEmail$ = jest.fn(() => of({}));
    const { send } = start({ checkStatus$, verifyEmail$ });
    for (const action of sent) send(action);
    // Delivers the delayed response of the last case; the others have already been decided by
    // then.
    jest.advanceTimersByTime(1);
    expect(verifyEmail$).not.toHaveBeenCalled();
  });
});

test('whether guests can sign up is requested again after a failure, until a response or a sign-in', () => {
  const checkStatus$ = jest.fn(refused).mockReturnValueOnce(refused());
  const { send, slice } = start({ checkStatus$ });
  send(checkProspectSignUpStatus());
  // Applies to the next request only. The first one has failed by now, so the repeated request
  // succeeds, which makes two in total.
  checkStatus$.mockImplementationOnce(offered as any);
  jest.advanceTimersByTime(60_000);
  expect(slice().isProspectSignUpEnabled).toBe(true);
  expect(checkStatus$).toHaveBeenCalledTimes(2);

  send(checkProspectSignUpStatus());
  send(loginSuccess({} as any));
  jest.advanceTimersByTime(60_000);
  // The third request belongs to the second status check and fails. The sign-in cancels its
  // repetition, so the count is still three after a minute.
  expect(checkStatus$).toHaveBeenCalledTimes(3);
});

test('the response without distances never replaces the one with distances', () => {
  // Each request gets its own `Subject`, which allows the test to answer them in any order.
  const answers: Subject<unknown>[] = [];
  const getConnectedLocationsPublic$ = jest.fn(() => {
    answers.push(new Subject());
    return answers.at(-1);
  });
  const { send, slice } = start({ getConnectedLocationsPublic$ });
  send(getProspectLocations());
  send(getProspectLocations({ latitude: 47.6, longitude: -122.3 }));
  // The position is sent as one text, latitude first: 47.6 and -122.3 become "47.6,-122.3".
  expect(getConnectedLocationsPublic$.mock.calls).toEqual([
    [{ appCode: 'com.harbour.app' }],
    [{ appCode: 'com.harbour.app', latlng: '47.6,-122.3' }],
  ]);
  // The second request, the one with a position, is answered first. The late response to the first
  // one has no distances and must leave the clubs unchanged.
  answers[1].next({ distanceUnitName: 'miles', locations: [{ locationID: 1, distance: 2 }] });
  answers[0].next({ locations: [{ locationID: 1 }] });
  expect(slice().locations).toEqual([{ locationID: 1, distance: 2 }]);
});

// `more` holds what the route gets in addition: the redesigned form receives the ID of the
// location, the classic one doesn't.
test.each([
  [FeaturePresets.XolConnect, RouteNames.ProspectUserSetupReImagine, { locationID: 5 }],
  [undefined, RouteNames.ProspectUserSetup, {}],
])('with the preset %s, a selected club opens the matching details form', (preset, route, more) => {
  const { send, seen, slice } = start({ getClubOnlineCampaigns$: () => of({ campaigns: [{ id: 1, name: 'Web' }] }) });
  send(setProspectSignUpPreset(preset));
  send(getClubOnlineCampaigns({ externalApplicationID: 'HC-1', email: 'a@b.example', locationID: 5 }));
  const details = { externalApplicationID: 'HC-1', email: 'a@b.example', ...more };
  // The name of the route is expected twice, because it is also the third argument of the
  // navigation.
  expect(seen).toContainEqual(navigateTo(route, details, route));
  expect(slice()).toMatchObject({ campaigns: [{ id: 1, name: 'Web' }], campaignsLoading: false });
});

describe('submitting the details', () => {
  const details = submitProspectUserDetails({
    firstName: 'Nora',
    lastName: 'Lake',
    email: 'nora@mail.example.com',
    phoneNumber: '2065550142',
    sourceOfAcquaintance: 'Web',
    externalApplicationID: 'HC-1',
    marketingPreferences: false,
  });

  test('sends them once, with the first campaign of the selected name, then asks the guest to check their email', () => {
    // Stays unanswered until both submissions have been sent, so the second one meets a request
    // that is still running.
    const answer = new Subject();
    const submitUserDescription$ = jest.fn((_: unknown) => answer);
    const { send, seen, opened } = start({ submitUserDescription$ });
    // Two campaigns with the IDs 3 and 4 share the name "Web". The form knows only the name, and
    // the request below must contain the ID 3.
    send(setProspectCampaigns([3, 4].map((id) => ({ id, name: 'Web' }))));
    // One submission goes through `saveOn` and the other is sent directly, yet a single request is
    // expected.
    saveOn('UserSetup', () => send(details));
    send(details);
    // Shows the conversion for the server: "2065550142" is formatted as "(206) 555-0142", and the
    // name of the campaign is replaced by its ID.
    expect(submitUserDescription$.mock.calls).toEqual([
      [
        {
          firstName: 'Nora',
          lastName: 'Lake',
          email: 'nora@mail.example.com',
          phone: '(206) 555-0142',
          onlineCampaignID: 3,
          externalApplicationID: 'HC-1',
          marketingPreferences: false,
        },
      ],
    ]);
    answer.next({});
    answer.complete();
    // Requires that both actions occur, but neither their order nor the absence of others.
    expect(seen.map(({ type }) => type)).toEqual(expect.arrayContaining([navigateBack.type, showInfo.type]));
    expect(opened()).toEqual([RouteNames.ProspectSignUpLogin]);
  });

  test('can be repeated after a failure', () => {
    const submitUserDescription$ = jest.fn(refused);
    const { send, seen, opened } = start({ submitUserDescription$ });
    send(details);
    send(details);
    // A failure has to end the protection against double submissions, or the guest could never try
    // again.
    expect(submitUserDescription$).toHaveBeenCalledTimes(2);
    expect(seen.filter(showInfo.match)).toHaveLength(2);
    // After a failure the guest stays on the form, with a message for each attempt.
    expect(opened()).toEqual([]);
  });
});

test('a failure to load the terms shows a message', () => {
  const { send, seen } = start({ getProspectClubTerms$: refused });
  send(fetchProspectClubTerms('HC-1'));
  expect(seen.map(({ type }) => type)).toEqual([showInfo.type]);
});

test('a guest is signed out only after their account has been deleted', () => {
  // The first deletion succeeds and the following ones fail, so one test covers both outcomes.
  const deleteProspect$ = jest.fn(refused).mockReturnValueOnce(of({}) as any);
  const { send, seen } = start({ deleteProspect$ });
  send(deleteProspect());
  send(deleteProspect());
  // The sign-out belongs to the first deletion and the message to the second, which must not sign
  // the guest out.
  expect(seen.map(({ type }) => type)).toEqual([logoutUser.type, showInfo.type]);
});

test('deleting a guest account is refused if the guest has become a member on another device', async () => {
  // Gives the same response to each request: a profile without a guest entry, which is how a
  // member looks.
  const sent = fakeServer(() => ({ data: { usrProfile: [{ id: 1 }] } }));
  // The real service is needed here, because the check of the profile happens below the epics.
  const { send, seen } = start(new ProspectSignUpService(new RequestService('https://api.test')));
  send(deleteProspect());
  // The asynchronous variant also lets pending promises continue between the timers, which the
  // request depends on.
  await jest.advanceTimersByTimeAsync(1000);
  expect(seen).toEqual([showInfo('', strings.dialogs.changedMeanwhile), reloadOpenScreens()]);
  // The profile is the only thing requested. A second address in this list would mean that the
  // deletion was sent after all.
  expect(sent.map(({ url }) => url)).toEqual([expect.stringContaining(userPaths.getProfile)]);
});

describe('after signing in', () => {
  // Runs the check after a sign-in with one response and reports whether the guest was signed out.
  // `mayUseApp` can be undefined, for a response that lacks this field.
  const check = (
    isExpired: boolean,
    mayUseApp: boolean | undefined,
    mayJoin: boolean,
    person?: PersonKey,
    isInSequence?: boolean,
  ) => {
    const checkIfProspectExpired$ = jest.fn(() =>
      of({
        isProspectExpired: isExpired,
        isProspectInAppExperienceEnabled: mayUseApp,
        isConvertProspectToMemberEnabled: mayJoin,
      }),
    );
    const run = start({ checkIfProspectExpired$ }, person, { isInSequence });
    run.send(checkProspectExpirationStatus());
    return { ...run, isSignedOut: run.seen.some(logoutUser.match), checkIfProspectExpired$ };
  };

  // The columns after the title are: pass expired, may use the app, may become a member, signed
  // out, opened routes. With a valid pass, only an explicit false signs the guest out; a missing
  // value doesn't. With an expired pass, the possibility of becoming a member decides.
  test.each([
    ['a guest who isn’t allowed to use the app is signed out', false, false, true, true, []],
    ['a guest with a valid pass stays signed in', false, true, true, false, []],
    ['a guest stays signed in if the response is incomplete', false, undefined, true, false, []],
    ['a guest with an expired pass is signed out if they can’t become a member', true, true, false, true, []],
    [
      'a guest with an expired pass sees the membership plans',
      true,
      true,
      true,
      false,
      [RouteNames.ShowMembershipPlanScreenReimagine],
    ],
  ])('%s', (_, isExpired, mayUseApp, mayJoin, isSignedOut, routes) => {
    const result = check(isExpired, mayUseApp, mayJoin);
    expect(result.isSignedOut).toBe(isSignedOut);
    expect(result.opened()).toEqual(routes);
  });

  test('the membership plans open only after the login sequence, which would close them', () => {
    // The last argument starts the test in a running login sequence, so the plans have to wait
    // although the response is already there.
    const { opened, send } = check(true, true, true, 'prospect', true);
    expect(opened()).toEqual([]);
    send(loginSequenceCompleted());
    expect(opened()).toEqual([RouteNames.ShowMembershipPlanScreenReimagine]);
  });

  test('an expired guest pass is detected when the app is opened again', () => {
    const checkIfProspectExpired$ = jest.fn(() =>
      of({ isProspectExpired: true, isConvertProspectToMemberEnabled: true }),
    );
    const { send, opened } = start({ checkIfProspectExpired$ });
    // No separate check is sent: the refresh of the app has to start it.
    send(fullRefreshApp());
    expect(opened()).toEqual([RouteNames.ShowMembershipPlanScreenReimagine]);
  });

  test("a guest who has already selected a plan isn't sent back to the list", () => {
    const checkIfProspectExpired$ = () => of({ isProspectExpired: true, isConvertProspectToMemberEnabled: true });
    // `isJoining` makes the navigation report that a screen of the purchase is already open, so
    // the expired pass must not open the plans again.
    const { send, opened } = start({ checkIfProspectExpired$ }, 'prospect', { isJoining: true });
    send(fullRefreshApp());
    expect(opened()).toEqual([]);
  });

  test('a guest who has become a member gets no message about an expired pass, and their profile is updated', () => {
    // For someone who is still a guest, this response would lead to a sign-out. The current
    // profile has to be read before anything is done about it.
    const checkIfProspectExpired$ = () => of({ isProspectExpired: true, isProspectInAppExperienceEnabled: false });
    const { send, seen } = start({ checkIfProspectExpired$ }, 'prospect', { hasJoined: true });
    send(fullRefreshApp());
    // The guest entry is set to null in the stored profile, and the welcome follows that update.
    // The comparison is exact, so there is no sign-out either.
    expect(seen).toEqual([
      userProfileAssign(people.prospect.profile.id, { prospect: null }),
      waitForRehydrate(welcomeMember()),
    ]);
  });

  test('without a response about the membership, the guest gets no message and stays signed in', () => {
    const checkIfProspectExpired$ = () => of({ isProspectExpired: true, isProspectInAppExperienceEnabled: false });
    // A failed request for the profile leaves open whether the guest has joined, so the epics must
    // emit nothing at all.
    const { send, seen } = start({ checkIfProspectExpired$ }, 'prospect', { isLost: true });
    send(fullRefreshApp());
    expect(seen).toEqual([]);
  });

  test('no request is sent for members', () => {
    // The response would be bad news for a guest, but for a member the epics have to stop before
    // they request it.
    expect(check(true, false, false, 'clubClient').checkIfProspectExpired$).not.toHaveBeenCalled();
  });
});
