import { applyMiddleware, createStore } from 'redux';
import { selectors } from '@/common/navigation/navigationService';
import { inSessionOf, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { clearData } from '@/core/appEvents/actions';
import { deepLinkReceive } from '@/core/links/actions';
import { UriParser } from '@/core/links/uriParser';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { RoomState } from '@/feature/community/videoCall/types';
import { alert } from '@/platform/alert/alert';
import { receiveDeepLinkEpic } from '@/root/links/epics';

jest.mock('@/platform/alert/alert', () => ({ alert: { show: jest.fn() } }));
jest.mock('@/platform/health/healthKit', () => ({ hasHealthKit: true }));
jest.mock('@/platform/health/healthConnect', () => ({ healthConnect: { isSupported: false } }));

const signedOut = { ...stateOf('fullClient'), user: {} } as RootState;
const client = stateOf('fullClient');
const trainer = stateOf('trainer');

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-05-01T12:00:00') });
  jest.restoreAllMocks();
  jest.mocked(alert.show).mockClear();
});

/** Opens the link and returns a function that reads the following actions. */
const open = (state: RootState, link: string) => {
  const seen: Action[] = [];
  const middleware = createEpicMiddleware(servicesWith({ User, UriParser }));
  const store = createStore((current: any = state, action: any) => {
    seen.push(action);
    return clearData.match(action) ? signedOut : current;
  }, applyMiddleware(middleware));
  middleware.run(receiveDeepLinkEpic);
  seen.length = 0;
  store.dispatch(deepLinkReceive(link));
  return { store, followed: () => seen.slice(1).map(({ type, payload }) => [type.split('@').pop(), payload]) };
};

const dash = ['OPEN_TAB', { tabName: 'Dash', closePopups: true }];
const clients = ['OPEN_TAB_TRAINER', { tabName: 'Clients', closePopups: true }];
const appts = ['OPEN_TAB_TRAINER', { tabName: 'Appts', closePopups: true }];
const event = (eventAction: string, extraParams?: object) => ['QL_USAGE_THROW_EVENT', { eventAction, extraParams }];
/** The action that a notification with the same data would dispatch. */
const pressed = (type: string, data: object) => [type, { notification: { data } }];
const tracksWith = (nutritionTrackingPerference: string) => ({
  ...client,
  userSettings: { 11: { nutritionTrackingPerference } },
});

test.each<[string, string, RootState, unknown[]]>([
  [
    'a guest',
    'prospect_sign_up?email=a@b.c&authKey=k',
    signedOut,
    [['OPEN_PROSPECT_SET_UP', { email: 'a@b.c', authKey: 'k' }]],
  ],
  ['a guest without a key', 'prospect_sign_up?email=a@b.c', signedOut, []],
  ['a signed-out user', 'widget.dash.open', signedOut, []],
  ['a signed-out user', 'login/token', signedOut, []],
  [
    'a signed-out user',
    '?action=login&loginToken=t&userID=3',
    signedOut,
    [pressed('PUSH_SSO_LOGIN', { action: 'login', loginToken: 't', userID: 3 })],
  ],
  ['a client', 'action=oAuth.link&result=garminSuccess', client, [['CONNECT_APP_SUCCESS', {}]]],
  ['a client', '/?action=oAuth.link&result=failed#_=_', client, [['CONNECT_APP_CANCEL', {}]]],
  ['a client', 'perkville?code=1', client, [['HANDLE_PARTNER_LINK', { url: 'quillmoor://perkville?code=1' }]]],
  [
    'a client',
    'widget.meal.open',
    client,
    [dash, event('Widget add meal'), ['OPEN_ADD_MEAL_TABS', { date: ['2024-05-01'] }]],
  ],
  [
    'a client of a partner',
    'widget.meal.open',
    tracksWith('trackWithMFP'),
    [dash, event('Widget add meal'), ['OPEN_MFP', undefined]],
  ],
  ['a client', 'widget.calendar_item.open?id=7', client, [dash]],
  [
    'a client',
    'widget.calendar_item.open?id=7&type=appointmentV2',
    client,
    [
      dash,
      ['OPEN_CALENDAR_APPOINTMENT', { id: '7', date: '2024-05-01' }],
      event('Widget things to do', { type: 'appointmentV2' }),
    ],
  ],
  ['a client', 'widget.calendar_item.open?id=7&type=constructor', client, [dash]],
  ['a client', 'widget.calendar_item.open?id=constructor&type=habit', client, [dash]],
  [
    'a client',
    '?action=member.creditcard.expired&accountInfoId=constructor',
    client,
    [pressed('PUSH_OPEN_PAYMENT_METHOD', { action: 'member.creditcard.expired' })],
  ],
  ['a basic member', 'widget.workout.add', stateOf('basicClient'), [dash]],
  ['a client', 'widget.messenger.open', client, []],
  ['a trainer', 'widget.dash.open', trainer, []],
  [
    'a trainer',
    'widget.appointment.open?id=7',
    trainer,
    [appts, ['OPEN_APPOINTMENT', { id: 7, date: '2024-05-01' }], event('Widget things to do', { type: 'appointment' })],
  ],
  ['a trainer', 'widget.appointment.open?id=x', trainer, [appts]],
  ['a trainer', 'widget.clients.add', trainer, [clients, ['NAVIGATE_TO_ROUTE', { name: 'AddClient', merge: true }]]],
  ['a group instructor', 'widget.clients.add', stateOf('groupInstructor'), [clients]],
  [
    'a trainer',
    'widget.appointment.add',
    trainer,
    [appts, ['OPEN_APPOINTMENT', { date: '2024-05-01', eventCategory: 'appointment' }]],
  ],
  ['a group instructor', 'widget.appointment.add', stateOf('groupInstructor'), [appts]],
  ['a trainer', 'message/9', trainer, [pressed('PUSH_OPEN_MESSAGE', { action: 'msg.open', threadID: 9 })]],
  ['a trainer', 'message/nine', trainer, [pressed('PUSH_OPEN_MESSAGE', { action: 'msg.open' })]],
  ['a trainer', '?action=constructor', trainer, []],
])('for %s, opens the link %s', (_, link, state, actions) => {
  expect(open(state, `quillmoor://${link}`).followed()).toEqual(actions);
});

test.each([
  ['a cardio session', 'CardioTimerTracker', undefined, true],
  ['a video workout', 'WorkoutVideo', { id: 4 }, true],
  ['a video that is only being viewed', 'WorkoutVideo', { id: 4, viewOnly: true }, false],
  ['a call', 'VideoCall', undefined, true],
  ['a call that is over', 'VideoCall', undefined, false, RoomState.Disconnected],
  ['a workout that is being recorded', 'WorkoutTracker', { workoutId: 4 }, true],
  ['a workout that is only being viewed', 'WorkoutTracker', { workoutId: 5 }, false],
  ['a movement screen that is being recorded', 'FMS', { edit: true }, true],
  ['a finished movement screen', 'FMS', {}, false],
])('a widget link during %s', (_, screen, params, isHeldBack, roomState: RoomState = RoomState.Connected) => {
  jest.spyOn(selectors, 'currentScreenName').mockReturnValue(screen);
  jest.spyOn(selectors, 'currentScreenParams').mockReturnValue(params);
  jest.spyOn(selectors, 'isScreenInRoutes').mockImplementation((name) => () => name === screen);
  jest.spyOn(selectors, 'screenParams').mockReturnValue(() => params);
  const workout = { edit: { 4: {} } } as unknown as RootState['workout'];
  const state = { ...client, workout, videoCall: { data: { roomState } } };
  expect(open(state, 'quillmoor://widget.dash.open').followed()).toEqual(isHeldBack ? [] : [dash]);
  expect(alert.show).toHaveBeenCalledTimes(isHeldBack ? 1 : 0);
});

test("a trainer in a client's account is asked before the link opens the trainer's own screens", () => {
  const { followed, store } = open(inSessionOf(trainer, 'fullClient'), 'quillmoor://widget.messenger.open');
  expect(followed()).toEqual([]);
  const [[{ buttons = [] }]] = jest.mocked(alert.show).mock.calls;
  buttons[1].onPress?.();
  expect(followed()).toEqual([
    ['SAVE_SESSION_USER', { userid: undefined, type: undefined, cachedUserId: 11 }],
    ['RESET_TO_ROUTE', { name: 'TrainerMain' }],
    ['OPEN_TAB_TRAINER', { tabName: 'Messenger', closePopups: true }],
  ]);

  // The user has signed out while the dialog was open.
  store.dispatch(clearData());
  const before = followed().length;
  buttons[1].onPress?.();
  expect(followed()).toHaveLength(before);
});

test("the widget's link to the health data only opens the home tab if the device has none", () => {
  const names = () =>
    open(client, 'quillmoor://widget.health_kit.open')
      .followed()
      .map(([, payload]) => payload.name ?? payload.tabName);
  expect(names()).toEqual(['Dash', 'HealthKit']);
  jest.requireMock('@/platform/health/healthKit').hasHealthKit = false;
  expect(names()).toEqual(['Dash']);
});
