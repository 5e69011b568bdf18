import type { SlicePersistence } from '@/core/persistence/types';
import { defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { setChallengeList, setChallengeListStatus } from '@/feature/community/challenges/actions';
import type { ChallengeRecord, GroupChallengesState } from '@/feature/community/challenges/types';

/** What is stored is shown until the list is loaded anew. */
export const persist: SlicePersistence<GroupChallengesState> = {
  transforms: [
    {
      branches: ['challengeList'],
      onPersist: ({ data }: GroupChallengesState['challengeList']) => ({ data, status: Status.Success }),
    },
  ],
};

const initialState: GroupChallengesState = {
  challengeList: { data: { mineIds: [], allIds: [], challenges: {} }, ...defaultFetchStatus },
};

/** The records by their ids, and the ids in the order of the list. */
export const normalizeChallengeList = (list: ChallengeRecord[]) => ({
  challenges: Object.fromEntries(list.map((challenge) => [challenge.challengeID, challenge])),
  ids: list.map(({ challengeID }) => challengeID),
});

export const groupChallengesReducer = createReducer(initialState, (on) => {
  on.addCase(setChallengeListStatus, ({ challengeList }, { payload }) => {
    challengeList.status = payload;
  }).addCase(setChallengeList, ({ challengeList: { data } }, { payload }) => {
    const { challenges, ids } = normalizeChallengeList(payload.data);
    Object.assign(data.challenges, challenges);
    data[payload.view === 'all' ? 'allIds' : 'mineIds'] = ids;
  });
});
