import type { NavigationState } from '@react-navigation/native';
import { Subject } from 'rxjs';
import { followClient, keepClients } from '@/common/navigation/keepClients';
import * as NavigationService from '@/common/navigation/navigationService';
import { noteAsked, reloadEpic } from '@/common/navigation/reloadEpic';
import { reloadOpenScreens } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { reception } from '@/core/server/reception';
import { createAction } from '@/core/store/action';

const load = createAction<unknown>('LOAD');
const changed = createAction('CHANGED');

const { navigationRef } = NavigationService;
const listeners = new Set<() => void>();
const show = (...routes: { name: string; key: string; params?: object; state?: object }[]) => {
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes, index: routes.length - 1 } as NavigationState);
  for (const listener of listeners) listener();
};

const main = (tab: string) => ({ name: 'Main', key: 'main', state: { index: 0, routes: [{ name: tab, key: tab }] } });
const profile = { name: 'Profile', key: 'p', params: { id: 3 } };
const message = { name: 'ComposeMessage', key: 'c' };

const startNavigation = () => {
  jest.spyOn(navigationRef, 'addListener').mockImplementation((_type, listener) => {
    listeners.add(listener as () => void);
    return () => void listeners.delete(listener as () => void);
  });
};

test('at a return what is covered waits until it is in front, once; after a change all that is open is loaded at once', () => {
  startNavigation();
  const actions = new Subject<any>();
  const followed: unknown[] = [];
  const services: any = { NavigationService };
  const store: any = { getState: () => ({}) };
  const follow = (epic: ReturnType<typeof reloadEpic>) =>
    epic(actions as any, store, services).subscribe((action) => followed.push(action));
  follow(reloadEpic(['Profile'], (params) => load(params), changed));
  follow(reloadEpic(['Plans'], () => load('tab')));

  show(main('Plans'), profile, message);
  actions.next(reloadOpenScreens(true));
  actions.next(reloadOpenScreens(true));
  expect(followed.splice(0)).toEqual([]);
  show(main('Plans'), profile);
  expect(followed.splice(0)).toEqual([inPlace(load({ id: 3 }))]);
  show(main('Plans'));
  expect(followed.splice(0)).toEqual([inPlace(load('tab'))]);
  show(main('Plans'), profile);
  expect(followed.splice(0)).toEqual([]);

  // What a screen has just asked for by itself comes, unless there was no reception yet.
  noteAsked(load({ id: 4 }));
  actions.next(reloadOpenScreens(true));
  expect(followed.splice(0)).toEqual([inPlace(load({ id: 3 }))]);
  noteAsked(load({ id: 3 }));
  actions.next(reloadOpenScreens(true));
  expect(followed.splice(0)).toEqual([]);
  reception.missedAt = Date.now();
  actions.next(reloadOpenScreens(true));
  expect(followed.splice(0)).toEqual([inPlace(load({ id: 3 }))]);

  show(main('Plans'), profile, message);
  actions.next(reloadOpenScreens());
  expect(followed.splice(0)).toEqual([inPlace(load({ id: 3 })), inPlace(load('tab'))]);
  actions.next(changed());
  expect(followed.splice(0)).toEqual([inPlace(load({ id: 3 }))]);
});

test('what is covered by another client’s item is never asked for in their name', () => {
  startNavigation();
  const clientContext: { clientID?: number } = {};
  const worksOn = (clientID: number) => Object.assign(clientContext, { clientID });
  const store: any = {
    getState: () => ({ clientContext, session: {}, user: {} }),
    dispatch: ({ payload }: any) => worksOn(payload.clientID),
  };
  keepClients(store);
  const open = (...routes: { name: string; key: string; params?: object }[]) => {
    followClient({ routes, index: routes.length - 1 } as NavigationState);
    show(...routes);
  };
  const actions = new Subject<any>();
  const asked: unknown[] = [];
  const ask = ({ id }: { id: number }, state: any) => load([id, state.clientContext.clientID]);
  const services: any = { NavigationService };
  reloadEpic(['Profile'], ask)(actions as any, store, services).subscribe((one: any) => asked.push(one.payload));

  worksOn(11);
  open(profile);
  worksOn(12);
  open(profile, message);
  actions.next(reloadOpenScreens());
  expect(asked).toEqual([]);
  open(profile);
  expect(asked).toEqual([[3, 11]]);
});

test('a tab that was open before the return to the app is reloaded when it is selected again', () => {
  startNavigation();
  const actions = new Subject<any>();
  const followed: unknown[] = [];
  const store: any = { getState: () => ({}) };
  const services: any = { NavigationService };
  reloadEpic(['Clients'], () => load('clients'))(actions as any, store, services).subscribe((one) =>
    followed.push(one),
  );
  show(main('Messages'));
  actions.next(reloadOpenScreens(true));
  expect(followed).toEqual([]);
  show(main('Clients'));
  show(main('Messages'));
  show(main('Clients'));
  expect(followed).toEqual([inPlace(load('clients'))]);
});
