import type { NavigationState } from '@react-navigation/native';
import { Subject } from 'rxjs';
import { getFeatureFlag } from '@/common/group/actions';
import * as NavigationService from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { addForm } from '@/common/navigation/unsaved';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { connectionFound } from '@/core/connectivity/actions';
import { reloadOpenScreens } from '@/core/requests/actions';
import { reception } from '@/core/server/reception';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';
import { RoomState } from '@/feature/community/videoCall/types';
import { comeBackEpic } from '@/root/comeBack';

const { navigationRef } = NavigationService;
const listeners = new Set<() => void>();

const show = (name: string) => {
  const routes = [
    { name: 'Main', key: 'main' },
    { name, key: name },
  ];
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes, index: 1 } as NavigationState);
  for (const listener of listeners) listener();
};

const begin = () => {
  jest.spyOn(navigationRef, 'addListener').mockImplementation((_type, listener) => {
    listeners.add(listener as () => void);
    return () => void listeners.delete(listener as () => void);
  });
  const actions = new Subject<any>();
  const followed: unknown[] = [];
  const services: any = { NavigationService, User };
  const state = stateOf('fullClient', { videoCall: { data: { roomState: RoomState.Connected } } });
  comeBackEpic(actions as any, { getState: () => state } as any, services).subscribe((action) => followed.push(action));
  return { actions, followed };
};

test('a start requests only the feature flags, and a return after hours also reloads the open screens', () => {
  show('MyPurchase');
  const { actions, followed } = begin();
  actions.next(fullRefreshApp());
  expect(followed).toEqual([getFeatureFlag()]);
  actions.next(fullRefreshApp('active'));
  expect(followed).toEqual([getFeatureFlag(), getFeatureFlag(), reloadOpenScreens(true)]);
});

test.each([RouteNames.EditProfile, RouteNames.VideoCall])('a reload waits until the user has left %s', (screen) => {
  const remove = addForm({
    id: {},
    screen: RouteNames.EditProfile,
    isOverScreens: false,
    isUnsaved: () => true,
    ask: jest.fn(),
    onLeave: jest.fn(),
  });
  show(screen);
  const { actions, followed } = begin();
  actions.next(fullRefreshApp('active'));
  expect(followed).toEqual([]);
  show('MyPurchase');
  expect(followed).toEqual([getFeatureFlag(), reloadOpenScreens(true)]);
  remove();
});

test('after a reconnection, unanswered requests are repeated: all of them after an offline start, and none without need', () => {
  show('MyPurchase');
  const { actions, followed } = begin();
  const now = jest.spyOn(Date, 'now');
  const sendAt = (time: number, action: object) => {
    now.mockReturnValue(time);
    actions.next(action);
    return followed.splice(0);
  };
  Object.assign(reception, { answeredAt: 0, missedAt: 0 });
  // A user who has just signed in has all data.
  expect(sendAt(500, connectionFound())).toEqual([]);

  sendAt(1000, fullRefreshApp());
  // At the start, Android first reports no connection and then one.
  expect(sendAt(1001, connectionFound())).toEqual([]);
  reception.missedAt = 1002;
  expect(sendAt(2000, connectionFound())).toEqual([fullRefreshApp('active')]);

  sendAt(2000, fullRefreshApp('active'));
  reception.answeredAt = 2500;
  expect(sendAt(3000, connectionFound())).toEqual([]);
  reception.missedAt = 3500;
  expect(sendAt(4000, connectionFound())).toEqual([resumeApp('active')]);

  sendAt(4000, resumeApp('active'));
  // The phone was connected all the time, but to a network without internet access.
  Object.assign(reception, { missedAt: 5000, answeredAt: 4500 });
  expect(sendAt(6000, webSocketReopened())).toEqual([resumeApp('active')]);
});
