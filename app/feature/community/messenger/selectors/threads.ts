import * as User from '@/common/user/selectors';
import { ClientRole } from '@/common/user/types';
import type { RootState } from '@/core/store/state';
import { getGroupById, getUserGroups } from '@/feature/community/groups/selectors';
import { isGroupAdmin, postPermission } from '@/feature/community/groups/userGroupHelpers';
import {
  buildThreadTitle,
  createThreadTitle,
  isUserGroup,
  type Named,
} from '@/feature/community/messenger/messengerHelpers';
import { getThreadUserById, getUserById } from '@/feature/community/messenger/selectors/users';
import { type MessengerUser, type StoredThread, ThreadType } from '@/feature/community/messenger/types';

const NONE: number[] = [];

// One thread

export const getThreadById =
  (threadId: number) =>
  ({ messengerV4 }: RootState): StoredThread | null =>
    messengerV4.threads.threads[threadId] ?? null;
export const getCcUsersList = (threadId: number) => (state: RootState) =>
  getThreadById(threadId)(state)?.ccUsers ?? NONE;
/** The thread in which the user talks with that one alone, if it is known. */
export const findPrivateThread =
  (userId: number) =>
  ({ messengerV4 }: RootState) =>
    Object.values(messengerV4.threads.threads).find(
      ({ ccUsers = NONE, threadType }) =>
        threadType === ThreadType.MainThread && ccUsers.length === 1 && ccUsers[0] === userId,
    )?.threadID;
/** Is it a group's thread? */
export const isGroup = (threadId: number) => (state: RootState) => {
  const thread = getThreadById(threadId)(state);
  return thread !== null && isUserGroup(thread);
};
/** There are others to choose from. */
export const isMentionAvailable = (threadId: number) => (state: RootState) =>
  getCcUsersList(threadId)(state).length > 1 || isGroup(threadId)(state);
export const getGroupOfThread = (threadId: number) => (state: RootState) =>
  getUserGroups(state).find(({ threadID }) => threadID === threadId);
export const isGroupAdminByThreadId = (threadId: number) => (state: RootState) =>
  isGroupAdmin(getGroupOfThread(threadId)(state));

const usersOf = (threadId: number, state: RootState) =>
  getCcUsersList(threadId)(state)
    .map((id) => getThreadUserById(id)(state))
    .filter((user): user is MessengerUser => user !== null);
/** To whom a message there goes: to the others of the thread, or to the group that it belongs to. */
export const getAddressees =
  (threadId: number) =>
  (state: RootState): Named[] => {
    const group = getGroupOfThread(threadId)(state);
    return group ? [{ firstName: group.name }] : usersOf(threadId, state);
  };
/** The title in lists: "Clara Hill, 2 more". */
export const getListTitle = (threadId: number) => (state: RootState) => createThreadTitle(usersOf(threadId, state));
/** The title above the thread and where one is picked: everyone's first name, or the name of the only other. */
export const getThreadTitle =
  (threadId: number, short = false) =>
  (state: RootState) =>
    buildThreadTitle(usersOf(threadId, state), short);

// Lists

export const getThreadsList = ({ messengerV4 }: RootState) => messengerV4.threads.allThreadIds;
export const getThreadsTotal = ({ messengerV4 }: RootState) => messengerV4.threads.total ?? 0;
export const getThreadsViewFilter = ({ messengerV4 }: RootState) => messengerV4.threads.view;
export const getClientsThreadList =
  (clientId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.threads.clientThreadsIds[clientId]?.list ?? NONE;
export const getClientsThreadsTotal =
  (clientId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.threads.clientThreadsIds[clientId]?.total ?? 0;

const progressOf = ({ messengerV4: { threadListProgress } }: RootState, clientId?: number) =>
  clientId === undefined ? threadListProgress.trainerView : threadListProgress.clientView[clientId];
/** Without a client they are about the signed-in user's own list. */
export const threadProgressLoading = (state: RootState, clientId?: number) =>
  progressOf(state, clientId)?.loading ?? false;
export const threadProgressLoadingMore = (state: RootState, clientId?: number) =>
  progressOf(state, clientId)?.loadingMore ?? false;
export const getTrainerThreadsError = ({ messengerV4 }: RootState) => messengerV4.error.trainerThreadsError;

export const getTotalThreadsUnreadCount = ({ messengerV4 }: RootState) => messengerV4.threads.totalThreadsUnreadCount;
export const isThreadsUnread = (state: RootState) => getTotalThreadsUnreadCount(state).unread ?? false;

// The thread of a client with the main trainer

/** Settings hold it as a text or as a number. */
export const getTrainerIdFromUserSettings = (state: RootState) => Number(User.settings(state).trainerID) || undefined;
export const isMainTrainerThread = (threadId: number) => (state: RootState) => {
  const trainerId = getTrainerIdFromUserSettings(state);
  const ccUsers = getCcUsersList(threadId)(state);
  return trainerId !== undefined && ccUsers.length === 1 && ccUsers[0] === trainerId;
};
export const getTrainerThreadId = (state: RootState) =>
  getThreadsList(state).find((id) => isMainTrainerThread(id)(state)) ?? null;

/** Is there a main trainer to write to, be there a thread or not? */
export const hasMainTrainer = (state: RootState) => {
  if (User.isTrainer(state)) return false;
  const trainerId = getTrainerIdFromUserSettings(state);
  return getTrainerThreadId(state) !== null || (trainerId !== undefined && Boolean(User.profileById(state, trainerId)));
};

// Of the header

export const isArchived = (threadId: number) => (state: RootState) => getThreadById(threadId)(state)?.archived ?? false;
/** May the signed-in trainer manage this client? Nobody knows before it was asked. */
export const getManageUserPermission =
  (userId: number) =>
  ({ user }: RootState) =>
    user.userPermissions[userId]?.manageUser ?? false;
/** The client with whom a trainer talks alone. */
export const getClientId = (threadId: number) => (state: RootState) => {
  const thread = getThreadById(threadId)(state);
  const [user, ...others] = thread?.ccUsers ?? NONE;
  const isPrivate = thread?.threadType === ThreadType.MainThread && user !== undefined && !others.length;
  return isPrivate && User.isTrainer(state) && getUserById(user)(state)?.type === 'client' ? user : null;
};

/** Nobody writes to basic members alone, and clients write only if their trainer lets them. */
export const isReadOnlyThread = (threadId: number) => (state: RootState) => {
  const ccUsers = getCcUsersList(threadId)(state);
  if (ccUsers.length === 1 && User.profileById(state, ccUsers[0])?.role === ClientRole.Basic) return true;
  return !User.isTrainer(state) && !User.profileById(state, User.id(state, true))?.settings?.enableMessage;
};

export const isReadOnlyGroup = (groupId: number) => (state: RootState) =>
  !postPermission(getGroupById(groupId)(state), User.isTrainer(state));

/** May the user write there? The thread can be a group's or a private one. */
export const mayWriteIn = (threadId: number) => (state: RootState) => {
  const group = getGroupOfThread(threadId)(state);
  return group ? !isReadOnlyGroup(group.id)(state) : !isReadOnlyThread(threadId)(state);
};
