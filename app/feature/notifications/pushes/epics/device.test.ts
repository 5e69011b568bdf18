import { applyMiddleware, createStore } from 'redux';
import { of, Subject, throwError } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { devicePing, registerPush, requestPushToken, testPush } from '@/feature/notifications/pushes/actions';
import { getDeviceInfoForPush } from '@/feature/notifications/pushes/deviceInfo';
import { deviceEpics } from '@/feature/notifications/pushes/epics/device';
import { logoutUser } from '@/feature/signIn/login/actions';

const follow = (person: RootState, token = '', appState = 'active') => {
  const state: RootState = { ...person, device: { token } };
  const answers: Subject<any>[] = [];
  const sent: unknown[][] = [];
  const ask = (name: string) => (body: { objectID: string }) => {
    sent.push([name, body.objectID]);
    const answer = new Subject<any>();
    answers.push(answer);
    return answer;
  };
  const requestToken = jest.fn(async () => undefined);
  const services = servicesWith({
    User,
    AppState: { currentAppState: () => appState as any },
    deviceService: {
      registerPush$: ask('register'),
      ping$: ask('ping'),
      testPush$: () => throwError(() => new Error('No pushes today')),
    },
    signOuts: { send$: () => of(false) },
    PushNotifications: {
      requestPushToken: requestToken,
      getRegisterTokenAction: async () => registerPush(getDeviceInfoForPush('asked')),
    },
  });
  const middleware = createEpicMiddleware(services);
  const seen: string[] = [];
  const store = createStore((current: any = state, action: Action) => {
    seen.push(action.type);
    return current;
  }, applyMiddleware(middleware));
  middleware.run(deviceEpics);
  seen.length = 0;
  const succeed = () => {
    const answer = answers.shift();
    answer?.next({});
    answer?.complete();
  };
  return { dispatch: store.dispatch, seen, sent, answers, succeed, requestToken };
};
const register = (token: string, withTest?: boolean) => registerPush({ ...getDeviceInfoForPush(token), withTest });

test('tokens are registered one after the other, also after a failure', () => {
  const { dispatch, seen, sent, answers, succeed } = follow(stateOf('fullClient'));
  dispatch(register('a'));
  dispatch(register('b'));
  expect(sent).toEqual([['register', 'a']]);
  answers.shift()?.error({ response: { status: 500 } });
  expect(sent).toEqual([
    ['register', 'a'],
    ['register', 'b'],
  ]);
  expect(seen).not.toContain('SAVE_PUSH_TOKEN');
  succeed();
  expect(seen.slice(2)).toEqual(['SAVE_PUSH_TOKEN', 'REFRESH_CALENDAR']);
});

test("registering a known token again doesn't reload the calendar", () => {
  const { dispatch, seen, succeed } = follow(stateOf('fullClient'), 'a');
  dispatch(register('a'));
  succeed();
  expect(seen).toEqual(['REGISTER_PUSH', 'SAVE_PUSH_TOKEN']);
});

test('a failed test push is recorded, and later ones still work', () => {
  const record = jest.spyOn(crashLogger, 'recordError').mockImplementation(() => undefined as any);
  const { dispatch, seen, sent, succeed } = follow(stateOf('trainer'));
  dispatch(register('a', true));
  succeed();
  expect(seen.slice(1)).toEqual(['SAVE_PUSH_TOKEN', 'TEST_PUSH']);
  dispatch(testPush());
  expect(record.mock.calls).toEqual([[new Error('No pushes today')], [new Error('No pushes today')]]);
  dispatch(register('b'));
  expect(sent).toHaveLength(2);
});

test('without a signed-in user, the token is only stored', () => {
  const { dispatch, seen, sent } = follow({ ...stateOf('fullClient'), user: {} } as RootState);
  dispatch(register('a'));
  expect(seen).toEqual(['REGISTER_PUSH', 'SAVE_PUSH_TOKEN']);
  expect(sent).toEqual([]);
});

test.each([
  ['a', 'inactive', 1],
  ['a', 'background', 0],
  ['', 'active', 0],
])('with the token "%s" and %s, the device reports %i times', (token, appState, times) => {
  const { dispatch, sent } = follow(stateOf('trainer'), token, appState);
  dispatch(devicePing());
  expect(sent).toHaveLength(times);
});

test('after a failure the token is requested again, and simultaneous requests register it once', async () => {
  const { dispatch, seen, sent, requestToken } = follow(stateOf('trainer'));
  requestToken.mockRejectedValueOnce(new Error('Not now'));
  dispatch(requestPushToken());
  await new Promise(setImmediate);
  dispatch(requestPushToken());
  dispatch(requestPushToken());
  await new Promise(setImmediate);
  expect(sent).toEqual([['register', 'asked']]);
  expect(seen.filter((type) => type === registerPush.type)).toHaveLength(1);
});

test("the next user's device is registered, even if the previous token request never finished", async () => {
  const { dispatch, sent, requestToken } = follow(stateOf('trainer'));
  requestToken.mockReturnValueOnce(new Promise(() => {}));
  dispatch(requestPushToken());
  dispatch(logoutUser());
  dispatch(requestPushToken());
  await new Promise(setImmediate);
  expect(sent).toEqual([['register', 'asked']]);
});
