import type { NavigationState } from '@react-navigation/native';
import { Subject } from 'rxjs';
import { getFeatureFlag } from '@/common/group/actions';
import * as NavigationService from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { addForm } from '@/common/navigation/unsaved';
import { stateOf } from '@/common/testing/people';
import { fullRefreshApp } from '@/core/appState/actions';
import { loadAnew } from '@/core/requests/actions';
import { afterHoursEpic } from '@/root/afterHours';

const { navigationRef } = NavigationService;
let tellNavigation: () => void;

const show = (name: string) => {
  const routes = [
    { name: 'Main', key: 'main' },
    { name, key: name },
  ];
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes, index: 1 } as NavigationState);
  tellNavigation?.();
};

const begin = () => {
  jest.spyOn(navigationRef, 'addListener').mockImplementation((_type, listener) => {
    tellNavigation = listener as () => void;
    return () => undefined;
  });
  const actions = new Subject<any>();
  const followed: unknown[] = [];
  const services: any = { NavigationService };
  afterHoursEpic(actions as any, { getState: () => stateOf('fullClient') } as any, services).subscribe((action) =>
    followed.push(action),
  );
  return { actions, followed };
};

test('a start asks for the features alone, and a return after hours also for what is open', () => {
  show('MyPurchase');
  const { actions, followed } = begin();
  actions.next(fullRefreshApp());
  expect(followed).toEqual([getFeatureFlag()]);
  actions.next(fullRefreshApp('active'));
  expect(followed).toEqual([getFeatureFlag(), getFeatureFlag(), loadAnew()]);
});

test.each([RouteNames.EditProfile, RouteNames.VideoCall])('nobody is disturbed in the midst of %s', (screen) => {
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
  expect(followed).toEqual([getFeatureFlag(), loadAnew()]);
  remove();
});
