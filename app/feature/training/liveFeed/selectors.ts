import { createSelector } from 'reselect';
import type { RootState } from '@/core/store/state';
import type { MessengerUser, WorkoutStatusPage, WorkoutStatusType } from '@/feature/community/messenger/types';

type Page = WorkoutStatusPage<number>;

const getUsersData =
  (status: WorkoutStatusType) =>
  (messageID: number) =>
  ({ messengerV4 }: RootState): Page | undefined =>
    messengerV4.wodStatus[status][messageID];
export const getStartedUsersData = getUsersData('started');
export const getFinishedUsersData = getUsersData('finished');

const users = ({ messengerV4 }: RootState) => messengerV4.wodStatus.user;
export const getUserById =
  (userId: number) =>
  (state: RootState): MessengerUser | undefined =>
    users(state)[userId];

export type FeedGroup = { total: number; users: MessengerUser[] };
const nobody: FeedGroup = { total: 0, users: [] };

const toGroup = (page: Page | undefined, known: Record<number, MessengerUser>): FeedGroup =>
  page ? { total: page.total, users: page.users.flatMap((id) => known[id] ?? []) } : nobody;

/** Returns the users who are doing the workout of a message, and those who have finished it. */
export const selectUserData = createSelector(
  [
    (messageID: number | undefined, state: RootState) => messageID && getStartedUsersData(messageID)(state),
    (messageID: number | undefined, state: RootState) => messageID && getFinishedUsersData(messageID)(state),
    (_messageID: number | undefined, state: RootState) => users(state),
  ],
  (started, finished, known) => ({
    startedUserData: toGroup(started || undefined, known),
    finishedUserData: toGroup(finished || undefined, known),
  }),
);
