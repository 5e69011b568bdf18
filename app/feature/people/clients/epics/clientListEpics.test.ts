import { applyMiddleware, combineReducers, createStore, type Reducer } from 'redux';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { RouteNames } from '@/common/navigation/routeNames';
import { type PersonKey, people, stateOf } from '@/common/testing/people';
import { deleteClientFromClientsList } from '@/common/user/actions';
import { refreshClientList } from '@/common/user/requests/actions';
import { clientListEpics as activeListEpics } from '@/common/user/requests/epics/clientList';
import type { FindRequest, UserPage } from '@/common/user/requests/types';
import * as User from '@/common/user/selectors';
import { type ClientListUser, ClientRole } from '@/common/user/types';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import * as actions from '@/feature/people/clients/actions/clientList';
import { clientFilterEpics } from '@/feature/people/clients/epics/clientFilter';
import { clientListEpics } from '@/feature/people/clients/epics/clientList';
import { clientListReducer, persist } from '@/feature/people/clients/reducer/clientList';
import * as ClientFilter from '@/feature/people/clients/selectors/clientList';
import { type ClientListState, type ClientType, LOADINGTYPE } from '@/feature/people/clients/types/clientList';
import { network } from '@/platform/network/network';

const online = jest.spyOn(network, 'isConnected');
beforeEach(() => {
  jest.useFakeTimers();
  online.mockReturnValue(true);
});

const users = (first: number, count: number) => Array.from({ length: count }, (_, index) => ({ id: first + index }));

/** The client list of `person`. The test decides what the server responds, and when. */
const start = (
  person: PersonKey,
  answer: (request: FindRequest) => Observable<UserPage>,
  { clients = [], stored }: { clients?: ClientListUser[]; stored?: Partial<ClientListState> } = {},
) => {
  const request = jest.fn(answer);
  const screen = jest.fn(() => 'TrainerMain');
  const middleware = createEpicMiddleware(
    servicesWith({
      ClientFilter,
      User,
      RouteNames,
      NavigationService: { selectors: { currentScreenName: screen } as any },
      userService: { find$: request, getClientsList$: request } as object,
    }),
  );
  const seen: Action[] = [];
  const known = stateOf(person);
  const state = {
    ...known,
    user: { ...known.user, clients },
    ...(stored && { clientList: { ...clientListReducer(undefined, { type: '@@start' }), ...stored } }),
  };
  const slices: [string, Reducer][] = Object.keys(state).map((key) => [key, (slice = null) => slice]);
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const store = createStore(
    combineReducers({ ...Object.fromEntries(slices), clientList: clientListReducer, log }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(clientListEpics, clientFilterEpics, activeListEpics));
  const list = () => (store.getState() as unknown as RootState).clientList;
  return {
    list,
    held: () => list().searchList.map(({ id }) => id),
    isLoading: () => list().isLoading || list().isRefeshing || list().isLoadingMore,
    requests: () => request.mock.calls.map(([{ searchTerm, view, start: from }]) => [searchTerm ?? view, from]),
    lastRequest: () => request.mock.lastCall?.[0],
    infos: () => seen.filter(({ type }) => type === 'SHOW_INFO').map(({ payload }) => payload.message),
    screen,
    send: async (...all: Action[]) => {
      for (const action of all) store.dispatch(action);
      await jest.advanceTimersByTimeAsync(600);
    },
  };
};

test('the newest request fills the list and has the loading indicator, whenever the older responses arrive', async () => {
  const answers: Subject<UserPage>[] = [];
  const { send, held, isLoading, requests } = start('trainer', () => {
    answers.push(new Subject());
    return answers[answers.length - 1];
  });
  const give = (index: number, id: number, total = 1) => {
    answers[index].next({ users: users(id, 1), total });
    answers[index].complete();
  };
  await send(actions.initClientFilter());
  await send(actions.searchClientByName('k'), actions.searchClientByName('knee'));
  await send(actions.applyClientTypeToClientList('pendingClient'));
  expect(requests()).toEqual([
    ['digitalClient', 0],
    ['knee', undefined],
    ['pendingClient', 0],
  ]);
  give(2, 30, 31);
  expect([held(), isLoading()]).toEqual([[30], false]);
  give(0, 10);
  give(1, 20);
  expect(held()).toEqual([30]);

  // A page that is still loading belongs to the previous list.
  await send(actions.fetchMoreFilterToClientList());
  await send(actions.searchClientByName('ann'));
  give(3, 40);
  expect([held(), isLoading()]).toEqual([[30], true]);
  give(4, 50);
  expect([held(), isLoading()]).toEqual([[50], false]);
});

test('pages load one at a time up to the last, and no client appears twice', async () => {
  const { send, held, requests, isLoading } = start('trainer', ({ start: from = 0 }) =>
    // One client has moved from the second page to the first meanwhile. The first page also contains a damaged record, which is
    // dropped.
    of({ users: from ? users(28, 5) : users(0, 29), total: 33 }),
  );
  await send(actions.initClientFilter());
  const more = actions.fetchMoreFilterToClientList();
  await send(more);
  await send(more, more);
  expect(requests().map(([, from]) => from)).toEqual([0, 29]);
  expect(held()).toEqual(users(0, 33).map(({ id }) => id));
  expect(isLoading()).toBe(false);
});

test('a refresh keeps the search and the number of rows, and a filter ends the search', async () => {
  const { send, held, list, lastRequest } = start('trainer', ({ start: from = 0, count = 30 }) =>
    of({ users: users(from, count), total: 90 }),
  );
  await send(actions.initClientFilter());
  await send(actions.searchClientByName('ann'));
  await send(actions.fetchMoreFilterToClientList());
  await send(actions.fetchFilterToClientList());
  expect(lastRequest()).toMatchObject({ searchTerm: 'ann', start: 0, count: 60 });
  expect([held().length, list().searchTerm]).toEqual([60, 'ann']);
  await send(actions.applyClientTypeToClientList('pendingClient'));
  expect(lastRequest()).toMatchObject({ view: 'pendingClient', start: 0, count: 30 });
  expect(list().searchTerm).toBe('');
});

test('an empty page doesn’t change the list, since the list would otherwise load without end', async () => {
  const { send, list } = start('trainer', ({ start: from = 0 }) => of({ users: from ? [] : users(0, 30), total: 31 }));
  await send(actions.initClientFilter());
  const { searchList } = list();
  await send(actions.fetchMoreFilterToClientList());
  expect(list().searchList).toBe(searchList);
});

test('a failure shows a message and ends the loading indicator, and without a connection nothing is requested', async () => {
  const { send, list, infos, isLoading, requests } = start('trainer', () => throwError(() => new Error('refused')));
  await send(actions.initClientFilter());
  expect([infos(), isLoading(), list().hasFailed]).toEqual([['Unable to retrieve data'], false, true]);
  online.mockReturnValue(false);
  await send(actions.searchClientByName('ann'));
  await send(actions.searchClientByName('   '));
  expect(infos()).toHaveLength(2);
  expect(requests()).toHaveLength(1);
});

test('staff who see all clients get their own coached ones without a request', async () => {
  const me = people.sharedTrainer.profile.id;
  const { send, list, requests, lastRequest } = start('sharedTrainer', () => of({ users: [], total: 0 }));
  await send(actions.initClientFilter());
  expect(list()).toMatchObject({ appliedFilter: { view: 'digitalClient', trainer: me }, onSearch: false });
  expect(requests()).toEqual([]);
  await send(actions.applyClientTypeToClientList('basicMember'));
  expect(lastRequest()).toEqual({ view: 'basicMember', filter: { role: 'basic' }, start: 0, count: 30 });
  await send(actions.applyClientTypeToClientList('pendingClient'));
  expect(lastRequest()).toMatchObject({ view: 'pendingClient', userID: me });
});

test('filters that are selected after "Clear All" apply to the shown type of client', async () => {
  const { send, list } = start('trainer', () => of({ users: [], total: 0 }));
  await send(actions.initClientFilter(), actions.applyClientTypeToClientList('deactivatedClient'));
  await send(actions.openClientFilter(), actions.clearFilter(), actions.addFilter('location', 4));
  await send(actions.applyFilterToClientList());
  const { appliedFilter } = list();
  expect(appliedFilter).toEqual({ view: 'deactivatedClient', location: 4 });
  // A new object would reset the header.
  await send(actions.applyFilterToClientList());
  expect(list().appliedFilter).toBe(appliedFilter);
});

test('without a response the list keeps its rows and adds the trainer’s own clients, also after a restart', async () => {
  let isBelow = false;
  const clients = users(0, 70).map((one) => ({ ...one, role: one.id % 10 ? ClientRole.FullAccess : ClientRole.Basic }));
  const answer = ({ view, start: from = 0, count = 30 }: FindRequest) =>
    isBelow
      ? throwError(() => new Error('no reception'))
      : of({ users: view === 'pendingClient' ? users(500, 2) : users(from, count), total: 70 });
  const above = start('trainer', answer, { clients });
  await above.send(actions.initClientFilter());
  await above.send(actions.applyClientTypeToClientList('pendingClient'));
  const { recent } = above.list();
  const onPersist = persist.transforms?.[0].onPersist(recent, 'recent', above.list()) as typeof recent;

  await above.send(actions.searchClientByName('ann'));
  isBelow = true;
  online.mockReturnValue(false);
  await above.send(actions.searchClientByName(''));
  expect([above.held(), above.list().searchTerm, above.infos()]).toEqual([[500, 501], '', []]);

  const below = start('trainer', answer, { clients, stored: { recent: onPersist } });
  await below.send(actions.applyClientTypeToClientList('pendingClient'));
  expect(below.held()).toEqual([500, 501]);
  // This list was never loaded before.
  await below.send(actions.applyClientTypeToClientList('basicMember'));
  expect(below.held()).toEqual([0, 10, 20, 30, 40, 50, 60]);
  await below.send(actions.applyClientTypeToClientList('digitalClient'));
  expect(below.held()).toHaveLength(30);
  await below.send(actions.fetchMoreFilterToClientList());
  expect(below.held()).toEqual(expect.arrayContaining([1, 39, 69]));
  expect([below.infos(), below.isLoading(), below.list().hasFailed]).toEqual([[], false, false]);

  // After a pull to refresh, a message reports the failure.
  await below.send(actions.showLoading(LOADINGTYPE.PULL_REFRESH), actions.fetchFilterToClientList());
  expect([below.infos(), below.isLoading()]).toEqual([['Unable to retrieve data'], false]);
  // Only the server knows the deactivated clients.
  await below.send(actions.applyClientTypeToClientList('deactivatedClient'));
  expect([below.held(), below.list().hasFailed]).toEqual([[], true]);
});

test('after a change, the active clients are covered until they are loaded again, and a message says if that fails', async () => {
  let answer = new Subject<UserPage>();
  const { send, isLoading, infos, list } = start('sharedTrainer', ({ searchTerm }) => {
    answer = new Subject();
    return searchTerm ? of({ users: users(1, 1), total: 1 }) : answer;
  });
  await send(actions.initClientFilter());
  expect(isLoading()).toBe(false);
  await send(refreshClientList());
  expect(isLoading()).toBe(true);
  answer.error(new Error('no response'));
  expect([isLoading(), infos()]).toEqual([false, ['Unable to retrieve data']]);

  // The same after a change of a client who was found by name.
  await send(actions.searchClientByName('ann'));
  await send(refreshClientList());
  expect(isLoading()).toBe(false);
  await send(actions.searchClientByName(''));
  expect([isLoading(), list().onSearch]).toEqual([true, false]);
  answer.next({ users: users(1, 2), total: 2 });
  answer.complete();
  expect(isLoading()).toBe(false);
  await send(actions.fetchFilterToClientList());
  expect([isLoading(), infos().length]).toEqual([false, 1]);

  // Pulling the list down changes no client. So if it fails, the stored clients can still be seen.
  await send(actions.refreshClientList());
  answer.error(new Error('no response'));
  await send(actions.fetchFilterToClientList());
  expect(isLoading()).toBe(false);
  // Unless a client was changed meanwhile.
  await send(actions.refreshClientList(), refreshClientList());
  answer.error(new Error('no response'));
  await send(actions.fetchFilterToClientList());
  expect(isLoading()).toBe(true);
});

test('after a client has changed, every other list shows a loading indicator, and a deleted client is in no list', async () => {
  let answer = new Subject<UserPage>();
  const { send, held, isLoading, infos } = start('trainer', () => {
    answer = new Subject();
    return answer;
  });
  const open = async (type: ClientType, ...ids: number[]) => {
    await send(actions.applyClientTypeToClientList(type));
    answer.next({ users: ids.map((id) => ({ id })), total: ids.length });
    answer.complete();
  };
  await send(actions.initClientFilter());
  await open('deactivatedClient', 8, 9);
  await open('digitalClient', 1, 2);
  await send(refreshClientList());
  await send(actions.applyClientTypeToClientList('deactivatedClient'));
  expect([held(), isLoading()]).toEqual([[8, 9], true]);
  answer.error(new Error('no response'));
  expect([held(), isLoading(), infos()]).toEqual([[8, 9], false, ['Unable to retrieve data']]);
  await open('digitalClient', 1, 2);
  await send(actions.applyClientTypeToClientList('deactivatedClient'));
  expect(isLoading()).toBe(true);

  await open('deactivatedClient', 8, 9);
  await send(deleteClientFromClientsList(9), actions.fetchMoreFilterToClientList());
  // The list is complete, so it doesn't load another page.
  expect([held(), isLoading()]).toEqual([[8], false]);
  await open('digitalClient', 1, 2);
  await send(actions.applyClientTypeToClientList('deactivatedClient'));
  expect([held(), isLoading()]).toEqual([[8], false]);
});
