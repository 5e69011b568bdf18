import { applyMiddleware, combineReducers, createStore } from 'redux';
import { closeScreen } from '@/common/navigation/actions';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { reloadOpenScreens } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  addUsers,
  deleteGroup,
  deleteUser,
  getAddons,
  getUserList,
  handleSubscribeToProgram,
  joinUser,
  setAddons,
  setUserRole,
  subscribeToProgram,
  unsubscribeFromProgram,
  userGroupAdd,
  userGroupGetList,
} from '@/feature/community/groups/actions';
import { userGroupEpics } from '@/feature/community/groups/epics';
import { userGroupPaths as paths } from '@/feature/community/groups/paths';
import { toPermission } from '@/feature/community/groups/permission';
import { userGroupsReducer } from '@/feature/community/groups/reducer';
import { isGroupBusy } from '@/feature/community/groups/selectors';
import { UserGroupService } from '@/feature/community/groups/service';
import { areAddonsLoading } from '@/feature/community/groups/settingsSelectors';
import { type GroupAddons, type GroupProgram, SUBSCRIBE_TYPE } from '@/feature/community/groups/types';
import { network } from '@/platform/network/network';

type Answer = (body: any) => unknown;

/** `answers` has the server's responses by path. Other paths respond with the code 0. `open` has the open routes. */
const start = (answers: Record<string, Answer> = {}, open: object[] = []) => {
  const sent = fakeServer(async ({ url, body }) => {
    const answer = answers[url.replace(/^https:\/\/api.test\/+/, '')];
    return { data: answer ? await answer(body) : { code: 0, id: body.id } };
  });
  const notices: string[] = [];
  let screen = 'Main';
  const services: any = {
    userGroupService: new UserGroupService(new RequestService('https://api.test')),
    InfoBlock: new Proxy({}, { get: (_, name) => () => notices.push(String(name)) }),
    NavigationService: {
      selectors: {
        currentScreenName: () => 'Main',
        currentScreenKey: () => screen,
        getSnapshot: () => ({ routes: open }),
        mainTabsFocusedName: () => undefined,
        isScreenInRoutes: () => () => false,
      },
    },
    RouteNames: { MessengerSidePanelTrainer: 'MessengerSidePanelTrainer' },
    User,
  };
  const seen: Action[] = [];
  const library = { programs: { shared: [{ id: 7, name: 'Knee' }] }, searchedPrograms: [] } as object;
  const state = stateOf('trainer', { program: library as RootState['program'] });
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const record = () => (next: (action: unknown) => unknown) => (action: unknown) => {
    seen.push(action as Action);
    return next(action);
  };
  const store = createStore(
    combineReducers({ ...others, userGroups: userGroupsReducer }),
    state as any,
    applyMiddleware(record, middleware),
  );
  middleware.run(userGroupEpics);
  return {
    notices,
    openScreen: (key: string) => {
      screen = key;
    },
    paths: () => sent.map(({ url }) => url.replace(/^https:\/\/api.test\/+/, '')),
    types: () => seen.map(({ type }) => type),
    infos: () => seen.filter(({ type }) => type === 'SHOW_INFO' || type === 'SHOW_PROMT').map(({ payload }) => payload),
    groups: () => (store.getState() as unknown as RootState).userGroups,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

const connected = (isConnected: boolean) => jest.spyOn(network, 'isConnected').mockReturnValue(isConnected);
beforeEach(() => void connected(true));

test('an older list never replaces a newer one, and joining still shows its confirmation', async () => {
  const lists = [later<unknown>(), later<unknown>()];
  let asked = 0;
  const { send, groups, notices } = start({ [paths.getList]: () => lists[asked++].promise });
  await send(userGroupGetList('all', null, null, true), userGroupGetList());
  lists[1].give({ userGroups: [{ id: 2 }] });
  await send();
  lists[0].give({ userGroups: [{ id: 1 }] });
  await send();
  expect(groups().data.map(({ id }) => id)).toEqual([2]);
  expect(notices).toEqual(['showJoinedBlock']);
});

test('groups that couldn’t be loaded differ from an empty list, which the server may leave out', async () => {
  let answer: object = { code: 500 };
  const { send, groups } = start({ [paths.getList]: () => answer });
  await send(userGroupGetList());
  expect(groups().fetchStatus.status).toBe('error');
  answer = {};
  await send(userGroupGetList());
  expect(groups().fetchStatus.status).toBe('success');
});

test('a confirmation appears only after the server has made the change, and a second press sends nothing', async () => {
  const refused = () => ({ code: 7 });
  const changes = [paths.delete, paths.setAddons, paths.deleteUser, paths.addUser];
  const members = { [paths.getUserList]: () => ({ users: [] }) };
  const no = start({ ...members, ...Object.fromEntries(changes.map((path) => [path.replace(/^\//, ''), refused])) });
  await no.send(deleteGroup(1), unsubscribeFromProgram(1), deleteUser(1, 11), joinUser(1, null, 5));
  expect(no.notices).toEqual([]);
  expect(
    no
      .infos()
      .map(({ message }) => message)
      .sort(),
  ).toEqual(['Unable to delete', 'Unable to join', 'Unable to remove this member', 'Unable to save']);
  const yes = start({ ...members, [paths.getList]: () => ({ userGroups: [] }) });
  await yes.send(deleteGroup(1), deleteGroup(1), unsubscribeFromProgram(1), deleteUser(1, 11));
  expect(yes.notices.sort()).toEqual(['showDeletedBlock', 'showDetachedBlock', 'showDoneBlock']);
});

test('after a group is deleted its screens close, and another group’s thread below them stays open', async () => {
  const open = [{ groupId: 2 }, { groupId: 1 }, { groupID: 1 }].map((params, key) => ({ key, params }));
  const { send, types } = start({}, open);
  await send(deleteGroup(1));
  expect(types().filter((type) => type === closeScreen.type)).toHaveLength(2);
});

test.each([
  ['nothing', {}, true],
  ['a member who has left', { users: [] }, true],
  ['a new member', { users: [{ id: 5 }, { id: 6 }] }, false],
  ['an unread post', { unread: true }, false],
])(
  'with %s since a group was opened, a leader deletes no more than they have seen',
  async (_what, since, isDeleted) => {
    const now = { id: 1, users: [{ id: 5 }] };
    const group = start({ [paths.get]: () => now, [paths.getUserList]: () => now });
    await group.send(getUserList(1));
    Object.assign(now, since);
    await group.send(deleteGroup(1));
    expect(group.paths().includes(paths.delete)).toBe(isDeleted);
    expect(group.infos().map(({ message }) => message)).toEqual(isDeleted ? [] : [strings.dialogs.changedMeanwhile]);
  },
);

test('a group whose last member has left can be deleted', async () => {
  const { send, paths: sent } = start({ [paths.get]: () => ({ id: 1 }), [paths.getUserList]: () => ({}) });
  await send(getUserList(1));
  await send(deleteGroup(1));
  expect(sent()).toContain(paths.delete);
});

test('a program that another leader has selected meanwhile isn’t replaced, and a retry isn’t mistaken for that', async () => {
  let masterProgram: GroupProgram = { program: { id: 4 } };
  const {
    send,
    paths: sent,
    infos,
    notices,
  } = start({
    [paths.getAddons]: () => ({ addons: { masterProgram } }),
    [paths.setAddons]: ({ addons }) => {
      const isRepeat = masterProgram.program?.id === 5;
      ({ masterProgram } = addons);
      if (!isRepeat) throw new Error('The answer got lost');
      return { code: 0 };
    },
  });
  await send(getAddons(1));
  masterProgram = { program: { id: 9 } };
  await send(unsubscribeFromProgram(1));
  await send(subscribeToProgram(1, 7, '2026-05-01'));
  expect(sent()).not.toContain(paths.setAddons);
  expect(infos().map(({ message }) => message)).toEqual(Array(2).fill(strings.dialogs.changedMeanwhile));

  await send(getAddons(1));
  await send(subscribeToProgram(1, 5, '2026-05-01'));
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect([notices, infos().length]).toEqual([['showDoneBlock'], 2]);
});

test('a removed program disappears from its group, also if the group can’t be reloaded', async () => {
  let isLost = false;
  const { send, groups } = start({
    [paths.getAddons]: () => {
      if (isLost) throw new Error('No answer');
      return { addons: { masterProgram: { program: { id: 4 } }, workout: { enabled: true } } };
    },
    [paths.setAddons]: () => {
      isLost = true;
      return { code: 0 };
    },
  });
  await send(getAddons(1));
  await send(unsubscribeFromProgram(1));
  await send();
  expect(groups().groupAddons[1].addons).toEqual({ masterProgram: {}, workout: { enabled: true } });
});

test('a new program is shown in its group at once, also if the group can’t be reloaded', async () => {
  let isLost = false;
  const { send, groups } = start({
    [paths.getAddons]: () => {
      if (isLost) throw new Error('No answer');
      return { addons: { workout: { enabled: true } } };
    },
    [paths.setAddons]: () => {
      isLost = true;
      return { code: 0 };
    },
  });
  await send(getAddons(1));
  await send(subscribeToProgram(1, 7, '2026-05-01'));
  await send();
  expect(groups().groupAddons[1].addons).toMatchObject({
    masterProgram: { program: { id: 7, name: 'Knee' }, startDate: '2026-05-01' },
    workout: { enabled: true },
  });
});

test('adding several members waits for all of them, and after a lost response says that it may be done', async () => {
  const added: number[] = [];
  const { send, infos, types } = start({
    [paths.addUser.slice(1)]: ({ userID }) => {
      if (userID === 12) throw new Error('No answer');
      added.push(userID);
      return { code: 0 };
    },
  });
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  send(addUsers(1, null, [12, 13]));
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  expect(added).toEqual([13]);
  expect(infos().map(({ message }) => message)).toEqual([strings.dialogs.mayBeDone]);
  expect(types()).toContain(reloadOpenScreens.type);
});

test('a group without a response may exist, so a message says that and its form reopens', async () => {
  const { send, infos, types } = start({
    [paths.add]: () => {
      throw new Error('No answer');
    },
    [paths.getList]: () => ({ userGroups: [] }),
  });
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  send(userGroupAdd('Runners', 'ql-emoji-lion', 'trainingGroup', toPermission()));
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  const [{ message, onPress }] = infos();
  expect(message).toBe(strings.dialogs.mayBeDone);
  onPress();
  expect(types().some((type) => type.endsWith('NAVIGATE_TO_ROUTE'))).toBe(true);
});

test('two settings that are changed at the same time are both saved', async () => {
  const on = { enabled: true };
  let addons: GroupAddons = { workout: { enabled: false }, cardio: { enabled: false } };
  const { send, groups } = start({
    [paths.getAddons]: () => ({ addons }),
    [paths.setAddons]: (body) => {
      addons = { ...addons, ...body.addons };
      return { code: 0 };
    },
  });
  await send(getAddons(1));
  await send(setAddons(1, { ...addons, workout: on }), setAddons(1, { ...addons, cardio: on }));
  await send();
  expect(addons).toEqual({ workout: on, cardio: on });
  expect(groups().groupAddons[1].addons).toEqual(addons);
});

test('a saved setting stays if an older response arrives afterwards', async () => {
  const older = later<object>();
  const off = { workout: { enabled: false } };
  const responses: unknown[] = [{ addons: off }, older.promise];
  const { send, groups } = start({ [paths.getAddons]: () => responses.shift() ?? { addons: off } });
  await send(getAddons(1));
  await send(inPlace(getAddons(1)));
  await send(setAddons(1, { workout: { enabled: true } }));
  older.give({ addons: off });
  await send();
  expect(groups().groupAddons[1].addons).toEqual({ workout: { enabled: true } });
});

test('a group whose settings are loading neither shows nor hides its indicator for another group’s change', async () => {
  const [saved, loaded] = [later<object>(), later<object>()];
  const { send, groups } = start({
    [paths.getAddons]: ({ id }) => (id === 2 ? loaded.promise : { addons: {} }),
    [paths.setAddons]: () => saved.promise,
  });
  const look = () => {
    const state = { userGroups: groups() } as RootState;
    return { busy: [1, 2].map((id) => isGroupBusy(id)(state)), isLoading: areAddonsLoading(state, 2) };
  };
  await send(getAddons(1));
  await send(setAddons(1, { workout: { enabled: true } }));
  expect(look().busy).toEqual([true, false]);
  await send(getAddons(2));
  saved.give({ code: 0 });
  await send();
  expect(look()).toEqual({ busy: [false, true], isLoading: true });
  loaded.give({ addons: {} });
  await send();
  expect(look()).toEqual({ busy: [false, false], isLoading: false });
});

test('if a change of a group fails after another group was opened, the message names the changed one', async () => {
  const refusal = later<object>();
  const { send, infos, openScreen } = start({
    [paths.getList]: () => ({ userGroups: [{ id: 1, name: 'Runners' }] }),
    [paths.setAddons]: () => refusal.promise,
    [paths.setUserRole]: () => refusal.promise,
  });
  await send(userGroupGetList('all'));
  await send(setAddons(1, { workout: { enabled: true } }), unsubscribeFromProgram(1), setUserRole(1, 5, 'admin'));
  openScreen('another group');
  refusal.give({ code: 7 });
  await send();
  expect(infos().map(({ title }) => title)).toEqual(['Runners', 'Runners', 'Runners']);
});

test('a group can be used as soon as its program is detached, before the group is reloaded', async () => {
  let masterProgram: GroupProgram = { program: { id: 4 } };
  const { send, groups, notices } = start({
    [paths.get]: () => new Promise(() => undefined),
    [paths.getAddons]: () => ({ addons: { masterProgram } }),
    [paths.setAddons]: ({ addons }) => {
      ({ masterProgram } = addons);
      return { code: 0 };
    },
  });
  await send(getAddons(1));
  await send(unsubscribeFromProgram(1));
  await send();
  expect([notices, isGroupBusy(1)({ userGroups: groups() } as RootState)]).toEqual([['showDetachedBlock'], false]);
});

test('without a connection every change shows a message and sends nothing', async () => {
  connected(false);
  const { send, paths: sent, infos } = start();
  await send(deleteGroup(1), deleteUser(1, 11), joinUser(1, null, 5), unsubscribeFromProgram(1));
  expect(sent()).toEqual([]);
  expect(infos().map(({ message }) => message)).toEqual(Array(4).fill(strings.dialogs.errorNoConnection));
});

test('leaving a group returns to the first screen, unless the user has opened another one', async () => {
  const tara = User.id(stateOf('trainer'));
  const there = start({}, [{ name: 'TrainerMain' }, { name: 'GroupThreadV4', params: { groupId: 1 } }]);
  await there.send(getUserList(1), deleteUser(1, tara));
  expect(there.types().filter((type) => type === getUserList.type)).toHaveLength(1);
  expect(there.types().some((type) => type.endsWith('POP_TO_TOP'))).toBe(true);
  const elsewhere = start({}, [{ name: 'TrainerMain' }, { name: 'GroupThreadV4', params: { groupId: 2 } }]);
  await elsewhere.send(deleteUser(1, tara));
  expect(elsewhere.types().some((type) => type.endsWith('POP_TO_TOP'))).toBe(false);
});

test.each([
  ['one more program', SUBSCRIBE_TYPE.ADDON, 2, {}, false],
  ['a core program for one member', SUBSCRIBE_TYPE.CORE, 1, {}, false],
  ['a core program for two members', SUBSCRIBE_TYPE.CORE, 2, {}, true],
  ['another day for the core program', SUBSCRIBE_TYPE.CORE, 2, { program: { id: 4 }, subscribeType: 'core' }, false],
])('%s', async (_what, subscribeType, total, masterProgram, isAsked) => {
  const {
    send,
    infos,
    paths: sent,
  } = start({
    [paths.getUserList]: () => ({ users: [{ id: 5 }], total }),
    [paths.getAddons]: () => ({ addons: { masterProgram } }),
  });
  await send(getUserList(1), getAddons(1));
  await send(handleSubscribeToProgram(1, 4, '2026-05-01', subscribeType));
  expect([infos().length > 0, sent().includes(paths.setAddons)]).toEqual([isAsked, !isAsked]);
});
