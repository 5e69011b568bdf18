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

// Selectors for a single thread

export const getThreadById =
  (threadId: number) =>
  ({ messengerV4 }: RootState): StoredThread | null =>
    messengerV4.threads.threads[threadId] ?? null;
export const getCcUsersList = (threadId: number) => (state: RootState) =>
  getThreadById(threadId)(state)?.ccUsers ?? NONE;
/** Selects the private thread with this user only, if the app knows it. */
export const findPrivateThread =
  (userId: number) =>
  ({ messengerV4 }: RootState) =>
    Object.values(messengerV4.threads.threads).find(
      ({ ccUsers = NONE, threadType }) =>
        threadType === ThreadType.MainThread && ccUsers.length === 1 && ccUsers[0] === userId,
    )?.threadID;
/** True for the thread of a group. */
export const isGroup = (threadId: number) => (state: RootState) => {
  const thread = getThreadById(threadId)(state);
  return thread !== null && isUserGroup(thread);
};
/** True if the thread has several users who can be mentioned. */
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
/** Selects who gets a message in this thread: the other users, or the group. */
export const getAddressees =
  (threadId: number) =>
  (state: RootState): Named[] => {
    const group = getGroupOfThread(threadId)(state);
    return group ? [{ firstName: group.name }] : usersOf(threadId, state);
  };
/** Selects the title for lists, such as "Clara Hill, 2 more". */
export const getListTitle = (threadId: number) => (state: RootState) => createThreadTitle(usersOf(threadId, state));
/**
 * Selects the title for the thread's header and for the list of other threads. It contains all first names, or the full name of
 * the only other user.
 */
export const getThreadTitle =
  (threadId: number, short = false) =>
  (state: RootState) =>
    buildThreadTitle(usersOf(threadId, state), short);

// Selectors for lists of threads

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
/** True while a list of threads is loading: that of a client, or the user's own list if there is no `clientId`. */
export const threadProgressLoading = (state: RootState, clientId?: number) =>
  progressOf(state, clientId)?.loading ?? false;
export const threadProgressLoadingMore = (state: RootState, clientId?: number) =>
  progressOf(state, clientId)?.loadingMore ?? false;
export const getTrainerThreadsError = ({ messengerV4 }: RootState) => messengerV4.error.trainerThreadsError;

export const getTotalThreadsUnreadCount = ({ messengerV4 }: RootState) => messengerV4.threads.totalThreadsUnreadCount;
export const isThreadsUnread = (state: RootState) => getTotalThreadsUnreadCount(state).unread ?? false;

// Selectors for a client's thread with the main trainer

/** Selects the id of the signed-in user's main trainer. The settings contain it as a text or as a number. */
export const getTrainerIdFromUserSettings = (state: RootState) =>
  Number(User.settings(state, true).trainerID) || undefined;
export const isMainTrainerThread = (threadId: number) => (state: RootState) => {
  const trainerId = getTrainerIdFromUserSettings(state);
  const ccUsers = getCcUsersList(threadId)(state);
  return trainerId !== undefined && ccUsers.length === 1 && ccUsers[0] === trainerId;
};
export const getTrainerThreadId = (state: RootState) =>
  getThreadsList(state).find((id) => isMainTrainerThread(id)(state)) ?? null;

/** True if the client has a main trainer, also if they have no thread yet. */
export const hasMainTrainer = (state: RootState) => {
  if (User.isTrainer(state)) return false;
  const trainerId = getTrainerIdFromUserSettings(state);
  return getTrainerThreadId(state) !== null || (trainerId !== undefined && Boolean(User.profileById(state, trainerId)));
};

// Selectors for the header of a thread

export const isArchived = (threadId: number) => (state: RootState) => getThreadById(threadId)(state)?.archived ?? false;
/** True if the signed-in trainer may manage this client. False until the permission has been loaded. */
export const getManageUserPermission =
  (userId: number) =>
  ({ user }: RootState) =>
    user.userPermissions[userId]?.manageUser ?? false;
/** Selects the client of a trainer's private thread. `null` for all other threads. */
export const getClientId = (threadId: number) => (state: RootState) => {
  const thread = getThreadById(threadId)(state);
  const [user, ...others] = thread?.ccUsers ?? NONE;
  const isPrivate = thread?.threadType === ThreadType.MainThread && user !== undefined && !others.length;
  return isPrivate && User.isTrainer(state) && getUserById(user)(state)?.type === 'client' ? user : null;
};

/** Nobody can write to basic members in a private thread, and clients can only write if their trainer allows it. */
export const isReadOnlyThread = (threadId: number) => (state: RootState) => {
  const ccUsers = getCcUsersList(threadId)(state);
  if (ccUsers.length === 1 && User.profileById(state, ccUsers[0])?.role === ClientRole.Basic) return true;
  return !User.isTrainer(state) && !User.profileById(state, User.id(state, true))?.settings?.enableMessage;
};

export const isReadOnlyGroup = (groupId: number) => (state: RootState) =>
  !postPermission(getGroupById(groupId)(state), User.isTrainer(state));

/** True if the user can write in this thread, which may be private or belong to a group. */
export const mayWriteIn = (threadId: number) => (state: RootState) => {
  const group = getGroupOfThread(threadId)(state);
  return group ? !isReadOnlyGroup(group.id)(state) : !isReadOnlyThread(threadId)(state);
};
