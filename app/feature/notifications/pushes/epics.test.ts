import { applyMiddleware, createStore } from 'redux';
import { inSessionOf, type PersonKey, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import * as PerformanceMetrics from '@/core/performanceMetrics/performanceMetrics';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import * as NotificationCenterModule from '@/feature/notifications/notificationCenter/notificationCenter';
import { openNotification } from '@/feature/notifications/notificationCenter/openNotification';
import { pushOpenEpics } from '@/feature/notifications/pushes/epics';
import { processMessage } from '@/feature/notifications/pushes/processMessage';
import { EVENTS, FOREIGN_IDS, NUMBERS } from '@/feature/notifications/pushes/types';

const opened = jest.spyOn(externalLinks, 'openApp').mockResolvedValue(undefined);

/** Returns the actions that pressing a notification dispatches, each with the first value of its payload. */
const press = (state: RootState, data: Record<string, unknown>) => {
  const middleware = createEpicMiddleware(servicesWith({ PerformanceMetrics, User }));
  const seen: Action[] = [];
  const store = createStore((current: any = state, action: any) => {
    seen.push(action);
    return current;
  }, applyMiddleware(middleware));
  middleware.run(pushOpenEpics);
  seen.length = 0;
  for (const action of processMessage({ data })) store.dispatch(action);
  return seen
    .filter(({ type }) => !type.startsWith('PUSH_OPEN') || type === 'PUSH_OPEN_NUTRITION_COMMENTS')
    .map(({ type, payload }) => (payload ? [type.split('@').pop(), Object.values(payload)[0]] : [type]));
};
const push = (record: object) => ({ action: JSON.stringify(record) });
const signedOut = { ...stateOf('fullClient'), user: {} } as RootState;

test.each<[string, PersonKey, Record<string, unknown>, unknown[][]]>([
  [
    "a client's day",
    'fullClient',
    { action: 'calendar.open', local: 1 },
    [['REFRESH_CALENDAR'], ['OPEN_TAB', 'Calendar']],
  ],
  [
    "a trainer's day",
    'trainer',
    { action: 'calendar.open', local: 1 },
    [['REFRESH_CALENDAR'], ['OPEN_TAB_TRAINER', 'Appts']],
  ],
  [
    'the appointment of a reminder',
    'trainer',
    { action: 'appointment.open', local: 1, eventID: 7 },
    [['REFRESH_CALENDAR'], ['OPEN_NOTIFICATION_APPOINTMENT', 7]],
  ],
  [
    'nothing if a link pretends to be a reminder',
    'trainer',
    push({ action: 'appointment.open', eventID: 7, local: 1 }),
    [],
  ],
  [
    'a new appointment',
    'trainer',
    push({ action: 'trainerUpdate.calendar', type: 'appointmentScheduled', appointmentID: '7' }),
    [['REFRESH_CALENDAR'], ['OPEN_APPOINTMENT', 7]],
  ],
  [
    'the calendar for a cancelled appointment',
    'trainer',
    push({ action: 'trainerUpdate.calendar', type: 'appointmentCanceledByClient', appointmentID: 7 }),
    [['REFRESH_CALENDAR'], ['OPEN_TAB_TRAINER', 'Appts']],
  ],
  [
    'the plans',
    'fullClient',
    push({ action: 'trainerUpdate.trainingPlan' }),
    [['REFRESH_PROGRAM_AND_PHASES_AND_WORKOUTS'], ['FETCH_GOALS', 11], ['OPEN_TAB', 'Plans']],
  ],
  [
    'nothing for a trainer if a client’s plan has changed',
    'trainer',
    push({ action: 'trainerUpdate.trainingPlan' }),
    [],
  ],
  ["a client's goals", 'trainer', push({ action: 'goal.textGoal.updated', clientID: 11 }), [['OPEN_ALL_GOALS', 11]]],
  [
    'a group from a link',
    'trainer',
    push({ action: 'msg.open', userGroupID: '5' }),
    [['PUSH_NOTIFICATION_OPEN_THREAD', { data: { action: 'msg.open', userGroupID: 5 } }]],
  ],
  [
    'comments on meals',
    'fullClient',
    push({ action: 'comment.add', attachType: 'dailyNutrition', attachTo: 3, attachToUser: 11 }),
    [['PUSH_OPEN_NUTRITION_COMMENTS', 3]],
  ],
  [
    'the conversation of a failed quick reply',
    'trainer',
    { type: 'local.error.inlineReply', threadID: 9 },
    [['OPEN_MESSENGER_THREAD', 9]],
  ],
  ['nothing if it is invalid', 'trainer', { action: '{' }, []],
])('a notification opens %s', (_, key, data, expected) => {
  expect(press(stateOf(key), data)).toEqual(expected);
});

test('a notification opens nothing after a sign-out, but a login link signs the user in', () => {
  expect(press(signedOut, push({ action: 'dailyWorkout.open', dailyWorkoutID: 4 }))).toEqual([]);
  expect(press(signedOut, { type: 'local.error.inlineReply', threadID: 9 })).toEqual([]);
  const login = push({ action: 'login', logintoken: 't', userid: '3' });
  expect(press(signedOut, login)).toContainEqual(['AUTHORIZE_SSO_LOGIN', 't']);
  // A new phone restores the old one's backup, but without the tokens.
  const client = stateOf('fullClient');
  const withoutToken = { ...client, user: { ...client.user, token: undefined } } as RootState;
  expect(press(withoutToken, login)).toContainEqual(['AUTHORIZE_SSO_LOGIN', 't']);
  expect(press(stateOf('trainer'), login)).not.toContainEqual(['AUTHORIZE_SSO_LOGIN', 't']);
});

test('an announcement opens web pages and other apps, but never a script or a local file', () => {
  const links = [
    'https://northside.fit',
    'spotify:playlist',
    'javascript:alert(1)',
    ' java\nscript:alert(1)',
    'file:///x',
  ];
  for (const actionData of links) press(stateOf('trainer'), push({ action: 'announcement', actionData }));
  expect(opened.mock.calls.flat()).toEqual(['https://northside.fit', 'spotify:playlist']);
  for (const actionData of [undefined, 'northside.fit']) {
    const opening = press(stateOf('trainer'), push({ action: 'announcement', actionData }));
    expect(opening).toContainEqual(['OPEN_NOTIFICATION_CENTER']);
  }
});

test.each(Object.values(EVENTS))('%s opens a screen, as a push and in the notification centre', (event) => {
  const ids = Object.fromEntries([...NUMBERS, ...FOREIGN_IDS].map((name) => [name, 1]));
  const record = { ...ids, action: event, type: event, actionData: 'https://northside.fit' };
  const client = stateOf('fullClient');
  expect(press(client, push(record))).not.toEqual([]);
  expect(openNotification(record, client, servicesWith({ NotificationCenterModule, User }))).not.toEqual([]);
});

test("a trainer in a client's account can't open the client's notifications about payments and partner accounts", () => {
  const open = (record: object) =>
    openNotification(
      record,
      inSessionOf(stateOf('trainer'), 'fullClient'),
      servicesWith({ NotificationCenterModule, User }),
    ).map(({ type }) => type);
  expect(open({ type: 'fitbit', action: 'integration.disconnect' })).toEqual(['SHOW_INFO']);
  expect(open({ type: 'member.paymentmethod.failure', accountInfoId: 5512 })).toEqual(['SHOW_INFO']);
  expect(open({ type: 'personalBest', dailyWorkoutID: 4 })).toEqual(['OPEN_DAILY_WORKOUT']);
});
