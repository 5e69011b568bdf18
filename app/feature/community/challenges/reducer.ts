import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { changePages } from '@/core/requests/pages';
import { createReducer } from '@/core/store/reducer';
import {
  clearChallengeParticipants,
  removeChallengeAdmin,
  removeChallengeParticipant,
  setChallengeAdmins,
  setChallengeDetails,
  setChallengeList,
  setChallengeListStatus,
  setChallengeOverview,
  setChallengeOverviewFetchStatus,
  setChallengeParticipants,
  setChangingChallenge,
  setLoadingAdminPermissions,
  setLoadingParticipantPermissions,
  updateChallengeAdminRole,
} from '@/feature/community/challenges/actions';
import type { ChallengeRecord, GroupChallengesState } from '@/feature/community/challenges/types';

/** What is stored is shown until the list is loaded anew. */
export const persist: SlicePersistence<GroupChallengesState> = {
  whitelist: ['challengeList'],
  transforms: [
    {
      branches: ['challengeList'],
      onPersist: ({ data }: GroupChallengesState['challengeList']) => ({ data, status: Status.Success }),
    },
  ],
};

const initialState: GroupChallengesState = {
  challengeList: { data: { mineIds: [], allIds: [], challenges: {} }, ...defaultFetchStatus },
  details: {},
  participants: {},
  overviews: {},
  admins: {},
  isChanging: false,
  isLoadingAdminPermissions: false,
  isLoadingParticipantPermissions: false,
};

/** The records by their ids, and the ids in the order of the list. */
export const normalizeChallengeList = (list: ChallengeRecord[]) => ({
  challenges: Object.fromEntries(list.map((challenge) => [challenge.challengeID, challenge])),
  ids: list.map(({ challengeID }) => challengeID),
});

/** The list without that person, whom it no longer counts either. */
const leaveOut = (list: { rows: { userID: number }[]; total?: number }, userID: number) => {
  const index = list.rows.findIndex((row) => row.userID === userID);
  if (index < 0) return;
  list.rows.splice(index, 1);
  if (list.total) list.total -= 1;
};

export const groupChallengesReducer = createReducer(initialState, (on) => {
  on.addCase(setChallengeListStatus, ({ challengeList }, { payload }) => {
    challengeList.status = payload;
  })
    .addCase(setChallengeList, ({ challengeList: { data } }, { payload }) => {
      const { challenges, ids } = normalizeChallengeList(payload.data);
      Object.assign(data.challenges, challenges);
      data[payload.view === 'all' ? 'allIds' : 'mineIds'] = ids;
    })
    .addCase(setChallengeDetails, ({ challengeList, details }, { payload }) => {
      details[payload.challengeID] = payload;
      challengeList.data.challenges[payload.challengeID] = payload;
    })
    .addCase(setChallengeParticipants, ({ participants }, { payload }) => {
      const { challengeID, list, searchTerm, change } = payload;
      participants[challengeID] ??= {};
      participants[challengeID][list] = { ...changePages(participants[challengeID][list], change), searchTerm };
    })
    .addCase(clearChallengeParticipants, ({ participants }, { payload: { challengeID, list } }) => {
      delete participants[challengeID]?.[list];
    })
    .addCase(removeChallengeParticipant, ({ participants }, { payload: { challengeID, userID } }) => {
      for (const list of Object.values(participants[challengeID] ?? {})) leaveOut(list, userID);
    })
    .addCase(setChallengeOverview, ({ overviews }, { payload: { challengeID, levels } }) => {
      overviews[challengeID] = { levels, status: configFetchStatus(Status.Success) };
    })
    .addCase(setChallengeOverviewFetchStatus, ({ overviews }, { payload: { challengeID, status } }) => {
      overviews[challengeID] = { levels: overviews[challengeID]?.levels ?? {}, status };
    })
    .addCase(setChallengeAdmins, ({ admins }, { payload: { challengeID, change } }) => {
      admins[challengeID] = changePages(admins[challengeID], change);
    })
    .addCase(updateChallengeAdminRole, ({ admins }, { payload: { challengeID, userID, challengeRole } }) => {
      const admin = admins[challengeID]?.rows.find((one) => one.userID === userID);
      if (admin) admin.challengeRole = challengeRole;
    })
    .addCase(removeChallengeAdmin, ({ admins }, { payload: { challengeID, userID } }) => {
      if (admins[challengeID]) leaveOut(admins[challengeID], userID);
    })
    .addCase(setChangingChallenge, (state, { payload }) => {
      state.isChanging = payload;
    })
    .addCase(setLoadingAdminPermissions, (state, { payload }) => {
      state.isLoadingAdminPermissions = payload;
    })
    .addCase(setLoadingParticipantPermissions, (state, { payload }) => {
      state.isLoadingParticipantPermissions = payload;
    });
});
