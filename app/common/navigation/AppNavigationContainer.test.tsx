/*
 * Tests the navigation container together with the real root stack, navigation middleware and
 * client reducer, on a small store with very simple screens. `start` mounts them, if wanted with
 * the navigation state of an earlier run, and returns the actions seen and a way to read the
 * selected client. The tests then move between screens by actions or presses, and check the stack,
 * the client and the usage events. The selectors take no store and describe the container that is
 * mounted at the time, so a test that starts the app twice unmounts the first one before.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { Provider } from 'react-redux';
import type { ReactTestInstance } from 'react-test-renderer';
import { applyMiddleware, createStore, type Middleware } from 'redux';
import { AppNavigationContainer } from '@/common/navigation/AppNavigationContainer';
import { navigateBack, navigateTo, setMainScreenTab, setParams } from '@/common/navigation/actions';
import { NavigationEvents } from '@/common/navigation/NavigationEvents';
import { navigationMiddleware } from '@/common/navigation/navigationMiddleware';
import { selectors, useNavigationListen, whenInFront$ } from '@/common/navigation/navigationService';
import { RootStack } from '@/common/navigation/RootStack';
import { RouteNames } from '@/common/navigation/routeNames';
import type { RouteTable } from '@/common/navigation/types';
import { appRouterGone, appRouterInitiated } from '@/core/appEvents/actions';
import type { Action } from '@/core/store/action';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { saveSessionUser, setClientContext } from '@/feature/people/clients/actions/session';
import { clientContextReducer } from '@/feature/people/clients/reducer/clientContext';
import { OPEN_MODE } from '@/feature/people/clients/types/session';

const Tabs = createBottomTabNavigator();
/**
 * Each call makes a new component type, which React would mount afresh, so call this outside of
 * rendering. The word "tab" in the content keeps it apart from the button in the tab bar:
 * `getByText('Plans')` matches whole texts and doesn't find "tab Plans".
 */
const tabScreen = (names: string[]) => () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }}>
    {names.map((name) => (
      <Tabs.Screen key={name} name={name}>
        {() => <Text>{`tab ${name}`}</Text>}
      </Tabs.Screen>
    ))}
  </Tabs.Navigator>
);
const Main = tabScreen(['Dash', 'Calendar', 'Plans']);
const SidePanel = tabScreen(['SidePanelProfile', 'SidePanelClients']);
/**
 * A test can replace this to observe when a screen gets the focus. `Other` calls it through an
 * arrow function, so that screens that are already mounted also use the replacement.
 */
let load = () => {};
const Other = ({ route }: any) => (
  <>
    <NavigationEvents onFocus={() => load()} />
    <Text>{`${route.name} ${JSON.stringify(route.params)}`}</Text>
  </>
);
/**
 * Every known route gets the shared screen first. The entries with tabs must come after the
 * spread, or it would overwrite them.
 */
const routes: RouteTable = {
  ...(Object.fromEntries(Object.keys(RouteNames).map((name) => [name, { screen: Other }])) as RouteTable),
  Main: { screen: Main },
  MessengerSidePanelTrainer: { screen: SidePanel },
};

/**
 * Sits beside the stack, not in a screen, so it shows the main screen's focused tab even while
 * another screen covers it.
 */
const Title = () => <Text testID="title">{useNavigationListen(selectors.mainTabsFocusedName)}</Text>;

/**
 * Starts the app with the navigation state that the last run saved. `answer` can dispatch another action in response to each
 * one.
 */
const start = (
  saved: object | undefined,
  token?: string,
  answer: (action: Action) => Action | undefined = () => undefined,
) => {
  // Holds only what the navigation middleware passes on, because `watch` comes after it. Actions
  // such as `navigateTo` are therefore missing from the expected lists.
  const seen: Action[] = [];
  const watch: Middleware = (store) => (next) => (action: any) => {
    seen.push(action);
    // The reply is dispatched before the action itself goes on to the reducer, which is the
    // earliest moment at which other code could react to it.
    const reply = answer(action);
    if (reply) store.dispatch(reply);
    return next(action);
  };
  const state = {
    user: { token: token && { access_token: token } },
    session: { inProgress: false },
    clientContext: {},
    workflowState: {
      byKey: {},
      route: saved ? { allKeys: ['work'], byKey: { work: saved } } : { allKeys: [], byKey: {} },
    },
  };
  // Only `clientContext` ever changes. The session keeps its first value without a `userid`, so
  // restoring work that has a session user has to start that session.
  const store = createStore(
    (current: typeof state = state, action: Action) => ({
      ...current,
      clientContext: clientContextReducer(current.clientContext, action),
    }),
    applyMiddleware(navigationMiddleware, watch),
  );
  const { unmount } = render(
    <Provider store={store}>
      <AppNavigationContainer>
        <Title />
        <RootStack routes={routes} initialRouteName="Main" />
      </AppNavigationContainer>
    </Provider>,
  );
  return {
    seen,
    unmount,
    // `act` lets React finish its updates, so the tests can check the result right after a
    // dispatch.
    dispatch: (action: Action) => act(() => store.dispatch(action)),
    getClient: () => store.getState().clientContext.clientID,
  };
};
/**
 * Lists the names in the root stack from bottom to top; the last one is the screen in front.
 */
const inFront = () => selectors.getSnapshot()?.routes.map(({ name }) => name);

test('restores interrupted work after a restart, and opens a screen that waited for the router above it', async () => {
  const before = start(undefined, 'token');
  before.dispatch(setMainScreenTab('Calendar'));
  fireEvent.press(screen.getByText('Plans'));
  before.dispatch(navigateTo('ResetPassword', { email: 'a@b.c' }));
  // The round trip through JSON leaves only what saved state can hold, so the restart can't depend
  // on live objects of the first run.
  const saved = JSON.parse(JSON.stringify(selectors.getSnapshot()));
  before.unmount();
  expect(before.seen.at(-1)).toEqual(appRouterGone());

  const { seen } = start(saved, 'token', (action) =>
    appRouterInitiated.match(action) ? navigateTo('Profile', { id: 11 }) : undefined,
  );
  // Needs waiting: after a restore, `appRouterInitiated` is dispatched from a timer, and `Profile`
  // opens only in response to it.
  await waitFor(() => expect(inFront()).toEqual(['Main', 'ResetPassword', 'Profile']));
  expect(selectors.screenParams('ResetPassword')()).toEqual({ email: 'a@b.c' });
  expect(screen.getByTestId('title')).toHaveTextContent('Plans');
  expect(seen).toEqual([appRouterInitiated()]);
});

test('interrupted work continues in the account of its client', async () => {
  const session = { inProgress: false, userid: 11, type: OPEN_MODE.POP_UP };
  const routes = [{ name: 'TrainerMain' }, { name: 'BodyStatsInfo' }, { name: 'BodyStats' }];
  const { seen, dispatch, getClient } = start({ routes, session, clientContext: { clientID: 12 } }, 'token');
  // Can be checked without waiting, because the work is restored as soon as the container is
  // ready; only `appRouterInitiated` comes later.
  expect(inFront()).toEqual(['TrainerMain', 'BodyStatsInfo', 'BodyStats']);
  // Starting a client's session first clears the data of the previous client.
  const followed = [saveSessionUser(11, OPEN_MODE.POP_UP), setClientContext(12), appRouterInitiated()];
  await waitFor(() => expect(seen).toEqual(followed));
  // The screen below the form belongs to the same client's item.
  const clients = [1, 2].map(() => {
    dispatch(navigateBack());
    return getClient();
  });
  // The first step back leads to `BodyStatsInfo`, still with client 12, and the second to
  // `TrainerMain`, which has no client.
  expect(clients).toEqual([12, undefined]);
});

test('going back to an item selects its client again, and going back to the main screen selects none', () => {
  const { dispatch, getClient } = start(undefined, 'token');
  const open = (clientID: number | undefined, id: string) => {
    dispatch(setClientContext(clientID));
    dispatch(navigateTo('Cardio', { id, title: '' }, id));
  };
  open(11, 'first');
  open(undefined, 'learns later whose it is');
  dispatch(setClientContext(12));
  // The key is the same as before, so this takes the place of the open `Cardio` screen and ties it
  // to client 12. With an additional screen, the three steps back below would not reach the main
  // screen.
  dispatch(navigateTo('WorkoutTracker', { workoutId: 5, clientID: 12 }, 'learns later whose it is'));
  open(102, 'last');
  const seen = [1, 2, 3].map(() => {
    dispatch(navigateBack());
    return getClient();
  });
  expect(seen).toEqual([12, 11, undefined]);
});

test('a screen that comes to the front again loads its data for its own client', () => {
  const { dispatch, getClient } = start(undefined, 'token');
  for (const clientID of [11, 12]) {
    dispatch(setClientContext(clientID));
    dispatch(navigateTo('Cardio', { id: `of ${clientID}`, title: '' }, `of ${clientID}`));
  }
  const askedFor: unknown[] = [];
  load = () => askedFor.push(getClient());
  // Subscribes while the screen of client 12 is in front, so nothing may be reported before the
  // step back.
  whenInFront$('of 11').subscribe(load);
  dispatch(navigateBack());
  load = () => {};
  // One entry comes from the focus event and one from `whenInFront$`. Both must find client 11
  // already selected; a 12 here would mean that a screen loads the data of the client just left.
  expect(askedFor).toEqual([11, 11]);
});

test('a screen without an id in its params opens for the selected client, also if it is already open for another one', () => {
  const { dispatch, getClient } = start(undefined, 'token');
  // `AddGoal` is opened without a key of its own, so the returned key shows which one the
  // navigation chose.
  const add = () => {
    dispatch(navigateTo('AddGoal', { title: '' }));
    return [getClient(), selectors.currentScreenKey()];
  };
  const [first, again, other] = [11, 11, 12].map((clientID, time) => {
    dispatch(setClientContext(clientID));
    dispatch(navigateTo('FitnessGoal', { id: time }, `goal/${time}`));
    return add();
  });
  expect(again).toEqual(first);
  // The second round, again for client 11, gave the same key as the first. Client 12 must get
  // another key, or the screen opened for client 11 would be reused.
  expect([other[0], other[1] === first[1]]).toEqual([12, false]);
  dispatch(navigateTo('Main'));
  expect(inFront()).toEqual(['Main']);
});

test.each([
  ['no user is signed in', undefined, true],
  ['no work was interrupted', 'token', false],
])('when %s, the app starts on its first screen', (_, token, interrupted) => {
  const saved = { routes: [{ name: 'Main' }, { name: 'BodyStats' }] };
  const { seen } = start(interrupted ? saved : undefined, token);
  expect(inFront()).toEqual(['Main']);
  // No timer is involved when nothing is restored, so the action is already there.
  expect(seen).toEqual([appRouterInitiated()]);
});

test('if a saved screen no longer exists in this version, the app opens the screen below it', () => {
  start({ routes: [{ name: 'Main' }, { name: 'GoneWithTheUpdate' }] }, 'token');
  expect(inFront()).toEqual(['Main']);
});

test('a screen that is covered without a transition stays mounted', async () => {
  const { dispatch } = start(undefined);
  dispatch(navigateTo('Profile', { id: 11, transition: { type: 'none' } }));
  dispatch(navigateTo('ResetPassword', { email: 'a@b.c' }));
  await waitFor(() => expect(screen.getByText(/^ResetPassword/)).toBeVisible());
  // Collects a view and all its ancestors, since a style on any of them could hide the screen.
  const around = (view: ReactTestInstance | null): ReactTestInstance[] => (view ? [view, ...around(view.parent)] : []);
  // A covered screen counts as hidden, and queries skip hidden elements by default. The query
  // throws if the main screen has been unmounted.
  const main = around(screen.getByText('tab Dash', { includeHiddenElements: true }));
  expect(main.filter(({ props }) => StyleSheet.flatten(props.style)?.display === 'none')).toEqual([]);
});

test('opening a tab of the side panel is recorded each time it comes to the front', () => {
  const { seen, dispatch } = start(undefined, 'token');
  const recorded = () => seen.filter(qlUsageThrowEvent.match).map(({ payload }) => payload.extraParams);

  dispatch(navigateTo('MessengerSidePanelTrainer', { groupID: 1, threadID: 2 }));
  fireEvent.press(screen.getByText('SidePanelClients'));
  // Changes the navigation state but not the focused screen, so it must not record the tab a
  // second time.
  dispatch(setParams('MessengerSidePanelTrainer', { groupID: 1, threadID: 2, transition: {} }));
  expect(recorded()).toEqual([{ tab: 'summary' }, { tab: 'members' }]);

  // Leaving for another screen and coming back does count as opening the tab again, hence the
  // second "members".
  dispatch(navigateTo('Profile', { id: 11 }));
  dispatch(navigateBack());
  expect(recorded()).toEqual([{ tab: 'summary' }, { tab: 'members' }, { tab: 'members' }]);
});

test('a route without a screen of its own shows the shared one', () => {
  start(undefined).dispatch(navigateTo('ResetPassword', { email: 'a@b.c' }));
  // The text holds the params as JSON, so it also shows that the screen receives them unchanged.
  expect(screen.getByText('ResetPassword {"email":"a@b.c"}')).toBeOnTheScreen();
});
