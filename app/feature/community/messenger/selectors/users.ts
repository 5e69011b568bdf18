import { lruMemoize, weakMapMemoize } from 'reselect';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import type { RootState } from '@/core/store/state';
import type { MessengerUser } from '@/feature/community/messenger/types';

/** The id of the signed-in user, also while a trainer is working in a client's account. */
export const getCurrentUserId = (state: RootState) => User.id(state, true);

const toMessengerUser = lruMemoize((id: number, profile?: UserProfile): MessengerUser => {
  const { firstName, lastName, profileIconUrl, type, profileName } = profile ?? {};
  return { id: profile?.id ?? id, userID: id, firstName, lastName, profileIconUrl, type, profileName };
});
/** The signed-in user as the sender of messages. */
export const getCurrentUserData = (state: RootState) => {
  const id = getCurrentUserId(state);
  return toMessengerUser(id, User.profileById(state, id));
};

export const getThreadUserById =
  (userId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.threads.user[userId] ?? null;
/** Selects a user who has written or reacted, or who is in one of the threads. */
export const getMessageUserById =
  (userId: number) =>
  (state: RootState): MessengerUser | null =>
    state.messengerV4.messages.user[userId] ?? getThreadUserById(userId)(state);
export const getUserById = getMessageUserById;
export const userProfileImageUrl = (userId: number) => (state: RootState) =>
  getMessageUserById(userId)(state)?.profileIconUrl;

/** Selects a user's name. Clients only see the first letter of each other's last names. */
export const getName =
  ({ id, type, firstName = '', lastName = '' }: Pick<MessengerUser, 'id' | 'type' | 'firstName' | 'lastName'>) =>
  (state: RootState) => {
    const isShownInFull = User.isTrainer(state) || type === 'trainer' || id === getCurrentUserId(state);
    if (isShownInFull || !lastName) return `${firstName} ${lastName}`;
    return `${firstName} ${lastName[0]}.`;
  };

const infoOf = weakMapMemoize((name: string, profileIconUrl?: string) => ({ name, profileIconUrl }));
/** Selects the name and picture of a user for the list of reactions. */
export const selectUserInfo = (userId: number) => (state: RootState) => {
  const user = getMessageUserById(userId)(state);
  return infoOf(user ? getName(user)(state) : '', user?.profileIconUrl);
};
