import { mapEntries } from '@/core/persistence/mapEntries';
import { pickNewest } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { changePages } from '@/core/requests/pages';
import { createReducer } from '@/core/store/reducer';
import {
  challengeGone,
  clearChallengeParticipants,
  getLeaderboardParticipantListAction,
  getLeaderboardParticipantSnapshotListAction,
  getThresholdParticipantListAction,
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
  setOpeningChallenge,
  updateChallengeAdminRole,
} from '@/feature/community/challenges/actions';
import {
  type ChallengeRecord,
  type GroupChallengesState,
  ITEMS_PER_PAGE,
  type ParticipantPagesState,
} from '@/feature/community/challenges/types';

const loaded = configFetchStatus(Status.Success);

/** Returns only the first page of a list. Returns `undefined` for search results, because they aren't kept. */
const keepFirst = <List extends ParticipantPagesState | GroupChallengesState['admins'][number]>(list?: List) =>
  list?.rows.length && !list.searchTerm
    ? {
        ...list,
        rows: list.rows.slice(0, ITEMS_PER_PAGE),
        hasMore: list.hasMore || list.rows.length > ITEMS_PER_PAGE,
        status: loaded,
      }
    : undefined;
const close = (list?: ParticipantPagesState) => {
  const first = keepFirst(list);
  return first && { ...first, isClosed: true as const };
};

const KEPT = 20;
/** Keeps only the newest challenges, which have the highest ids. */
const newest = <Entry>(byChallenge: Record<number, Entry>) => pickNewest(byChallenge, KEPT);

/** Stores the challenges on the device. After a restart, they are shown until they have been reloaded. */
export const persist: SlicePersistence<GroupChallengesState> = {
  copy: 'early',
  whitelist: ['challengeList', 'details', 'participants', 'overviews', 'admins'],
  transforms: [
    {
      branches: ['details'],
      onPersist: newest<ChallengeRecord>,
    },
    {
      branches: ['participants'],
      onPersist: (participants: GroupChallengesState['participants']) =>
        mapEntries(newest(participants), (lists) => mapEntries(lists, close)),
    },
    {
      branches: ['overviews'],
      onPersist: (overviews: GroupChallengesState['overviews']) =>
        mapEntries(newest(overviews), ({ levels }) => ({ levels, status: loaded })),
    },
    {
      branches: ['admins'],
      onPersist: (admins: GroupChallengesState['admins']) => mapEntries(newest(admins), keepFirst),
    },
  ],
};

const initialState: GroupChallengesState = {
  challengeList: { data: { allIds: [], challenges: {} } },
  listStatus: { mine: Status.Loading, all: Status.Loading },
  details: {},
  participants: {},
  overviews: {},
  admins: {},
  isChanging: {},
  isLoadingAdminPermissions: false,
  isLoadingParticipantPermissions: false,
};

/** Returns the records by their ids, and the ids in the order of the list. */
export const normalizeChallengeList = (list: ChallengeRecord[]) => ({
  challenges: Object.fromEntries(list.map((challenge) => [challenge.challengeID, challenge])),
  ids: list.map(({ challengeID }) => challengeID),
});

const reopen = (
  { participants }: GroupChallengesState,
  { payload: { challengeID, list } }: Pick<ReturnType<typeof getLeaderboardParticipantListAction>, 'payload'>,
) => {
  delete participants[challengeID]?.[list]?.isClosed;
};

/** Removes a user from a list of people, and lowers the total of this list. */
const leaveOut = (list: { rows: { userID: number }[]; total?: number }, userID: number) => {
  const index = list.rows.findIndex((row) => row.userID === userID);
  if (index < 0) return;
  list.rows.splice(index, 1);
  if (list.total) list.total -= 1;
};

export const groupChallengesReducer = createReducer(initialState, (on) => {
  on.addCase(setChallengeListStatus, ({ listStatus }, { payload: { view, status } }) => {
    listStatus[view] = status;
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
    .addCase(challengeGone, ({ challengeList: { data }, ...byChallenge }, { payload: { challengeID } }) => {
      data.mineIds = data.mineIds?.filter((id) => id !== challengeID);
      data.allIds = data.allIds.filter((id) => id !== challengeID);
      delete data.challenges[challengeID];
      for (const field of ['details', 'participants', 'overviews', 'admins'] as const) {
        delete byChallenge[field][challengeID];
      }
    })
    .addCase(getLeaderboardParticipantListAction, reopen)
    .addCase(getLeaderboardParticipantSnapshotListAction, reopen)
    .addCase(getThresholdParticipantListAction, reopen)
    .addCase(setChallengeParticipants, ({ participants }, { payload }) => {
      const { challengeID, list, searchTerm, change } = payload;
      participants[challengeID] ??= {};
      participants[challengeID][list] = { ...changePages(participants[challengeID][list], change), searchTerm };
    })
    .addCase(clearChallengeParticipants, ({ participants }, { payload: { challengeID, list } }) => {
      const lists = participants[challengeID] ?? {};
      const first = close(lists[list]);
      if (first) lists[list] = first;
      else delete lists[list];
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
    .addCase(setChallengeAdmins, ({ admins }, { payload: { challengeID, searchTerm, change } }) => {
      admins[challengeID] = { ...changePages(admins[challengeID], change), searchTerm };
    })
    .addCase(updateChallengeAdminRole, ({ admins }, { payload: { challengeID, userID, challengeRole } }) => {
      const admin = admins[challengeID]?.rows.find((one) => one.userID === userID);
      if (admin) admin.challengeRole = challengeRole;
    })
    .addCase(removeChallengeAdmin, ({ admins }, { payload: { challengeID, userID } }) => {
      if (admins[challengeID]) leaveOut(admins[challengeID], userID);
    })
    .addCase(setOpeningChallenge, (state, { payload: { challengeID, isOpening } }) => {
      // If the user has already started to open another challenge, that challenge keeps its loading indicator.
      if (isOpening) state.openingID = challengeID;
      else if (state.openingID === challengeID) delete state.openingID;
    })
    .addCase(setChangingChallenge, (state, { payload: { challengeID, isChanging } }) => {
      state.isChanging[challengeID] = isChanging;
    })
    .addCase(setLoadingAdminPermissions, (state, { payload }) => {
      state.isLoadingAdminPermissions = payload;
    })
    .addCase(setLoadingParticipantPermissions, (state, { payload }) => {
      state.isLoadingParticipantPermissions = payload;
    });
});
