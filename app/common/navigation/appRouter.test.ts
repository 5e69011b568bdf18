import type { ParamListBase, StackNavigationState } from '@react-navigation/native';
import {
  backTo,
  clearHistoryRoute,
  closeScreen,
  navigateBack,
  navigateTo,
  popToTop,
  replaceTo,
  replaceWith,
  resetTo,
  setMainScreenTab,
  setParams,
} from '@/common/navigation/actions';
import { AppRouter } from '@/common/navigation/appRouter';
import { selectors } from '@/common/navigation/navigationService';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { addForm, leaveForms$ } from '@/common/navigation/unsaved';

type State = StackNavigationState<ParamListBase>;
const routeNames = Object.keys(RouteNames);
const config = { routeNames, routeParamList: {}, routeGetIdList: {} };
const router = AppRouter({});

/** Builds a stack: "Main Profile:a" is the main screen with a profile above it, whose key is "a". */
const stack = (text: string, index?: number): State => {
  const routes = text.split(' ').map((route) => {
    const [name, key = name.toLowerCase()] = route.split(':');
    return { name, key, params: { from: key } };
  });
  return {
    key: 'root',
    type: 'stack',
    stale: false,
    routeNames,
    preloadedRoutes: [],
    routes,
    index: index ?? routes.length - 1,
  };
};
const act = (state: State, action: Parameters<typeof router.getStateForAction>[1]) =>
  router.getStateForAction(state, action, config) as State;
const show = ({ routes, index }: State) => `${routes.map(({ name, key }) => `${name}:${key}`).join(' ')} @${index}`;

test.each([
  // With a key, only the screen with that key is found. Without one, the name decides.
  [
    'Main MessengerThreadV4:1',
    navigateTo('MessengerThreadV4', { threadId: 2 }, '2'),
    'Main:main MessengerThreadV4:1 MessengerThreadV4:2 @2',
  ],
  [
    'Main MessengerThreadV4:1 Profile',
    navigateTo('MessengerThreadV4', { threadId: 1 }, '1'),
    'Main:main MessengerThreadV4:1 @1',
  ],
  [
    'Main ResetPassword Units FMS',
    navigateTo('ResetPassword', { email: 'a@b.c' }),
    'Main:main ResetPassword:resetpassword @1',
  ],

  ['Main Profile Units', replaceTo('Garmin', {}, 'x'), 'Main:main Profile:profile Garmin:x @2'],
  ['Main Profile:x Units', replaceTo('Profile', { id: 11 }, 'x'), 'Main:main Profile:x @1'],
  ['Main Profile Units', replaceTo('Garmin'), 'Main:main Profile:profile Garmin:Garmin @2'],

  ['Main Profile Units', replaceWith({ name: 'FMS', replaceIndex: 0 }), 'FMS:FMS Profile:profile Units:units @2'],
  ['Main Profile Units', replaceWith({ name: 'FMS' }), 'Main:main Profile:profile FMS:FMS @2'],

  ['Main Profile Units', popToTop(), 'Main:main @0'],
  ['Main', popToTop(), 'Main:main @0'],
  ['Main Profile Units', navigateBack(), 'Main:main Profile:profile @1'],
  ['Main', navigateBack(), 'Main:main @0'],
  ['Main Profile Units', clearHistoryRoute(), 'Units:units @0'],
  ['Main Profile Units', closeScreen('profile'), 'Main:main Units:units @1'],
  ['Main Profile Units', closeScreen('units'), 'Main:main Profile:profile @1'],
  ['Main Profile', closeScreen('main'), 'Main:main Profile:profile @1'],

  ['Main Profile Units FMS', backTo('Profile'), 'Main:main Profile:profile @1'],
  ['Main Profile:a Profile:b Units', backTo('Profile'), 'Main:main Profile:a Profile:b @2'],
  ['Main Profile Units', backTo('Main'), 'Main:main @0'],
  ['Main Profile', backTo('Units'), 'Main:main Profile:profile @1'],
  // Features always name `SessionMain`, also when another main screen is open.
  ['Main Profile Units', backTo('SessionMain'), 'Main:main @0'],

  ['TrainerMain Profile', setMainScreenTab('Appts'), 'TrainerMain:trainermain Profile:profile @1'],
  ['LoginSequence Units Main Profile', setMainScreenTab('Plans'), 'Main:main Units:units Profile:profile @2'],
  ['LoginScreen Units', setMainScreenTab('Plans'), 'LoginScreen:loginscreen Units:units @1'],
])('%s, then %j: %s', (before, action, after) => {
  expect(show(act(stack(before), action))).toBe(after);
});

test.each([
  [popToTop(), 'Main:main Units:units @1'],
  [backTo('Profile'), 'Main:main Profile:profile Units:units @2'],
  [navigateTo('Main'), 'Main:main Units:units @1'],
  // The requested screen still opens.
  [navigateTo('Profile' as 'ResetPassword', {}), 'Main:main Units:units Profile:profile @2'],
  [resetTo('Main'), 'Main:undefined @0'],
])('%j keeps a screen with unsaved changes, unless the user has agreed to lose them', (action, after) => {
  const ask = jest.fn();
  const form = { id: {}, screen: 'units', isOverScreens: false, isUnsaved: () => true, ask, onLeave: jest.fn() };
  const remove = addForm(form);
  const open = stack('Main Profile Units FMS');
  jest.spyOn(selectors, 'getSnapshot').mockReturnValue(open);
  expect(show(act(open, action))).toBe(after);

  const closed = jest.fn(() => act(open, action).routes.some(({ name }) => name === 'Units'));
  leaveForms$().subscribe(closed);
  expect([closed, form.onLeave].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
  ask.mock.calls[0][0]();
  expect([closed.mock.results[0].value, form.onLeave.mock.calls.length]).toEqual([false, 1]);

  // A form that is already closing doesn't ask again.
  jest.spyOn(selectors, 'getSnapshot').mockReturnValue(stack('Main'));
  leaveForms$().subscribe(closed);
  expect(closed).toHaveBeenCalledTimes(2);
  remove();
  expect(show(act(open, popToTop()))).toBe('Main:main @0');
});

test('a screen for another user replaces the open one, and keeps none of its params', () => {
  const own = { clientId: undefined };
  const steps = [
    [navigateTo('BadgeBoard', { clientId: 11, title: 'Clara' }), { clientId: 11, title: 'Clara' }],
    [navigateTo('Units'), undefined],
    [navigateTo('BadgeBoard', { clientId: 11 }), { clientId: 11 }],
    [navigateTo('BadgeBoard', { clientId: 12 }), { clientId: 12 }],
    [navigateTo('BadgeBoard', own), own],
    // New params without an id are merged when the user returns to the screen.
    [navigateTo('BadgeBoard', { title: 'Own' }), { ...own, title: 'Own' }],
  ] as const;
  let state = stack('Main');
  const keys = steps.map(([action, params]) => {
    state = act(state, action);
    expect(state.routes.filter(({ name }) => name === 'BadgeBoard')).toHaveLength(1);
    expect(state.routes[state.index].params).toEqual(params);
    return state.routes[state.index].key;
  });
  expect([keys[2] === keys[0], new Set(keys).size]).toEqual([true, 4]);

  // A screen with unsaved changes stays open.
  const remove = addForm({
    id: {},
    screen: keys[5],
    isOverScreens: false,
    isUnsaved: () => true,
    ask: jest.fn(),
    onLeave: jest.fn(),
  });
  expect(act(state, navigateTo('BadgeBoard', { clientId: 11 })).routes.map(({ params }) => params)).toEqual([
    { from: 'main' },
    { ...own, title: 'Own' },
    { clientId: 11 },
  ]);
  remove();
});

test('replacing a screen also closes those above it, and has no transition', () => {
  const state = act(
    stack('Main Profile Units FMS Garmin', 2),
    replaceTo('PreviewHabit', { id: '7', date: '2026-12-23' }),
  );
  expect(state).toMatchObject({ index: 2, immediate: true });
  expect(state.routes).toEqual([
    expect.objectContaining({ name: 'Main' }),
    expect.objectContaining({ name: 'Profile' }),
    { name: 'PreviewHabit', key: 'PreviewHabit', params: { id: '7', date: '2026-12-23' } },
  ]);
});

test('screens without a given key never get the same key', () => {
  const actions = [
    replaceTo('Profile', { id: 11 }),
    navigateTo('Units'),
    replaceTo('Profile', { id: 11 }),
    replaceWith({ name: 'Profile', replaceIndex: 0 }),
  ];
  const { routes } = actions.reduce(act, stack('Main Units'));
  expect(routes.map(({ name }) => name)).toEqual(['Profile', 'Profile', 'Profile']);
  expect(new Set(routes.map(({ key }) => key)).size).toBe(3);
});

test('params are merged only into the intended screens', () => {
  const merged = act(
    stack('Main ResetPassword:a Units ResetPassword:b'),
    setParams('ResetPassword', { email: 'a@b.c' }),
  );
  expect(merged.routes.map(({ params }) => params)).toEqual([
    { from: 'main' },
    { from: 'a', email: 'a@b.c' },
    { from: 'units' },
    { from: 'b', email: 'a@b.c' },
  ]);
  expect(act(merged, navigateTo('ResetPassword', { email: 'd@e.f' }, 'a')).routes[1].params).toEqual({
    from: 'a',
    email: 'd@e.f',
  });
  expect(act(merged, setMainScreenTab('Plans')).routes[0].params).toEqual({ screen: 'Plans' });
});

test('a reset leaves one screen, without a transition unless the action names one', () => {
  const state = stack('Main Profile');
  expect(act(state, resetTo('ResetPassword', { email: 'a@b.c' }))).toEqual({
    index: 0,
    routes: [{ name: 'ResetPassword', params: { email: 'a@b.c', transition: { type: 'none' } } }],
  });
  const fading = resetTo('LoginScreen', { transition: { type: 'fade', disableGesture: true } });
  expect(act(state, fading).routes[0].params).toEqual({ transition: { type: 'fade' } });
});

test("ignores a route that this stack doesn't have, so that another navigator can handle it", () => {
  const unknown = 'Nowhere' as RouteName;
  for (const action of [navigateTo(unknown), replaceTo(unknown), replaceWith({ name: unknown }), resetTo(unknown)]) {
    expect(act(stack('Main'), action)).toBeNull();
  }
});
