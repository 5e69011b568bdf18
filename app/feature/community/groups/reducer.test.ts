import { afterRestart } from '@/core/persistence/testing/afterRestart';
import type { RootState } from '@/core/store/state';
import {
  fetchUsersProgress,
  getUserList,
  groupUpdateUnread,
  storeGroupAddons,
  userGroupsSave,
  userListSave,
} from './actions';
import { persist, userGroupsReducer } from './reducer';
import { areMembersLoading, getGroupMembers, getGroupSize } from './selectors';
import type { GroupPermission, UserGroup, UserGroupsState } from './types';

const after = (...actions: Parameters<typeof userGroupsReducer>[1][]) =>
  actions.reduce<UserGroupsState | undefined>(userGroupsReducer, undefined) as UserGroupsState;
const group = (
  id: number,
  lastSentTime: string | undefined,
  totalUnreadMessages = 0,
  unread = totalUnreadMessages > 0,
) => ({ id, threadID: id, lastSentTime, totalUnreadMessages, unread }) as UserGroup;

test('groups with the most unread messages come first, then those with the latest message', () => {
  const groups = [
    group(1, '2026-01-01 10:00:00'),
    group(2, '2026-03-01 10:00:00'),
    group(3, '2026-01-02 10:00:00', 1),
    group(4, '2025-01-01 10:00:00', 3),
    group(5, '2026-02-01 10:00:00'),
    group(6, undefined),
  ];
  const { data } = after(userGroupsSave({ userGroups: groups }));
  expect(data.map(({ id }) => id)).toEqual([4, 3, 6, 2, 5, 1]);
  const read = after(
    userGroupsSave({ userGroups: groups }),
    groupUpdateUnread({ threadID: 4, totalUnreadMessages: 0 }),
  );
  expect(read.data.map(({ id }) => id)).toEqual([3, 6, 2, 5, 1, 4]);
  // Live messages have a different time format than the server's list.
  const spoken = [group(1, '2026-01-01 10:00:00'), group(2, '2026-01-01T11:00:00.000Z')];
  expect(after(userGroupsSave({ userGroups: spoken })).data.map(({ id }) => id)).toEqual([2, 1]);
});

test('each group keeps its own members and settings, also without a connection after a restart', async () => {
  const members = (id: number) => userListSave({ id, users: [{ id }], total: 1 });
  const read = (userGroups: UserGroupsState, id: number) => {
    const state = { userGroups } as RootState;
    return [getGroupMembers(id)(state)?.map((one) => one.id), getGroupSize(id)(state), areMembersLoading(id)(state)];
  };
  const seen = after(
    ...[getUserList(1), members(1), storeGroupAddons({ id: 1, addons: { workout: { enabled: true } } })],
    ...[getUserList(2), fetchUsersProgress(true), storeGroupAddons({ id: 2 })],
  );
  const known = [[1], 1, false];
  expect([read(seen, 1), read(seen, 2)]).toEqual([known, [undefined, undefined, true]]);
  const stored = (await afterRestart(persist, seen)) as UserGroupsState;
  expect([read(stored, 1), read(stored, 2)]).toEqual([known, [undefined, undefined, true]]);
  expect(stored.groupAddons[1].addons).toEqual({ workout: { enabled: true } });
});

test('a new set of add-ons replaces the old one, and missing fields keep their old value', () => {
  const permission = { post: 'trainer' } as GroupPermission;
  const program = { masterProgram: { enabled: true, program: { id: 4 } } };
  const { groupAddons } = after(
    storeGroupAddons({ id: 1, addons: program, permission }),
    storeGroupAddons({ id: 1, addons: { masterProgram: {}, workout: { enabled: true } } }),
  );
  expect(groupAddons[1]).toEqual({ id: 1, addons: { masterProgram: {}, workout: { enabled: true } }, permission });
});
