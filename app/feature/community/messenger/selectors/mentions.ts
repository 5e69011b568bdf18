import isEqual from 'fast-deep-equal';
import { createSelector, weakMapMemoize } from 'reselect';
import { isFoundIn } from '@/common/search/plainSigns';
import type { RootState } from '@/core/store/state';
import { EVERYONE, getMentionUserName } from '@/feature/community/messenger/messengerHelpers';
import { getCcUsersList, isMentionAvailable } from '@/feature/community/messenger/selectors/threads';
import { getCurrentUserData } from '@/feature/community/messenger/selectors/users';

const threadUsers = ({ messengerV4 }: RootState) => messengerV4.threads.user;

/** Selects all possible mentions in a thread, with their "@". Returns the same array until a name changes. */
export const getMentionNames = weakMapMemoize((threadId: number) =>
  createSelector(
    [isMentionAvailable(threadId), getCcUsersList(threadId), threadUsers, getCurrentUserData],
    (isAvailable, ids, users, ownUser) => {
      if (!isAvailable) return [];
      const names = [ownUser, ...ids.map((id) => users[id])].flatMap(
        (user) => (user && getMentionUserName(user)) || [],
      );
      return [EVERYONE, ...names].map((name) => `@${name}`);
    },
    { memoizeOptions: { resultEqualityCheck: isEqual } },
  ),
);

/** Selects the users of a thread whose names contain the search value. */
export const filterMentions = weakMapMemoize((threadId: number, searchValue: string) =>
  createSelector([getCcUsersList(threadId), threadUsers], (ids, users) =>
    ids.filter((id) => {
      const name = users[id] && getMentionUserName(users[id]);
      return name && isFoundIn(name, searchValue);
    }),
  ),
);
