import type { FetchStatus, Status } from '@/core/requests/fetchStatus';
import type { PagesChange } from '@/core/requests/pages';
import { createAction } from '@/core/store/action';
import type {
  ChallengeAdmin,
  ChallengeLevels,
  ChallengeListView,
  ChallengeParticipant,
  ChallengeRecord,
  ChallengeRole,
  LevelType,
  ListRequestType,
  ParticipantListName,
} from '@/feature/community/challenges/types';

// Actions on whole challenges

/** Loads the challenges of a view. */
export const getListChallengeAction = createAction(
  'GROUP_CHALLENGES_GET_LIST',
  (view: ChallengeListView, role?: ChallengeRole) => ({ payload: { view, role } }),
);

export const setChallengeListStatus = createAction<{ view: ChallengeListView; status: Status }>(
  'GROUP_CHALLENGES_LIST_STATUS',
);
export const setChallengeList = createAction<{ data: ChallengeRecord[]; view: ChallengeListView }>(
  'GROUP_CHALLENGES_SET_LIST',
);

const forChallenge = (type: string) => createAction(type, (challengeID: number) => ({ payload: { challengeID } }));

export const addChallengeAction = createAction<Partial<ChallengeRecord>>('GROUP_CHALLENGES_ADD');
export const setChallengeAction = createAction<Partial<ChallengeRecord> & { challengeID: number }>(
  'GROUP_CHALLENGES_SET',
);
export const deleteChallengeAction = forChallenge('GROUP_CHALLENGES_DELETE');
/** Reloads a challenge. */
export const getChallengeAction = forChallenge('GROUP_CHALLENGES_GET');
export const joinChallengeAction = forChallenge('GROUP_CHALLENGES_JOIN');
export const leaveChallengeAction = forChallenge('GROUP_CHALLENGES_LEAVE');
export const setChallengeDetails = createAction<ChallengeRecord>('GROUP_CHALLENGES_SET_DETAILS');
/** Removes a challenge that the server no longer has. */
export const challengeGone = forChallenge('GROUP_CHALLENGES_GONE');

// Actions that open a challenge

const ofChallenge = (type: string) => createAction(type, (challenge: number) => ({ payload: { challenge } }));

/** Loads a challenge and opens it. */
export const openChallengeScreen = ofChallenge('GROUP_CHALLENGES_OPEN');
/** Loads a challenge and opens it on the tab with its rules. */
export const openChallengeRulesTab = ofChallenge('GROUP_CHALLENGES_OPEN_RULES');
/** Loads and opens a finished challenge. If the user is among the first three, also shows a summary with their place. */
export const handleChallengeFinishNotification = createAction(
  'GROUP_CHALLENGES_OPEN_FINISHED',
  (challenge: number, currentPosition: number) => ({ payload: { challenge, currentPosition } }),
);
/** Loads and opens a challenge. If the user has reached its last level, also shows a summary. */
export const handleChallengeThresholdNotification = createAction(
  'GROUP_CHALLENGES_OPEN_THRESHOLD',
  (challenge: number, levelReached: number) => ({ payload: { challenge, levelReached } }),
);

export const setOpeningChallenge = createAction(
  'GROUP_CHALLENGES_OPENING',
  (challengeID: number, isOpening: boolean) => ({ payload: { challengeID, isOpening } }),
);

// Actions on the participants of a challenge

export const getParticipantOverviewAction = createAction<{ challengeID: number; participantsToDisplay: number }>(
  'GROUP_CHALLENGES_GET_OVERVIEW',
);
export const setChallengeOverview = createAction<{ challengeID: number; levels: ChallengeLevels }>(
  'GROUP_CHALLENGES_SET_OVERVIEW',
);
export const setChallengeOverviewFetchStatus = createAction<{ challengeID: number; status: FetchStatus }>(
  'GROUP_CHALLENGES_OVERVIEW_STATUS',
);

type ListRequest = {
  challengeID: number;
  requestType: ListRequestType;
  searchTerm: string;
  list: ParticipantListName;
};
const requestList = (request: ListRequest) => ({ payload: request });

export const getLeaderboardParticipantListAction = createAction(
  'GROUP_CHALLENGES_GET_LEADERBOARD',
  (challengeID: number, requestType: ListRequestType, searchTerm = '', list: 'tab' | 'all' = 'all') =>
    requestList({ challengeID, requestType, searchTerm, list }),
);
/** Loads the part of the leaderboard around the signed-in participant. */
export const getLeaderboardParticipantSnapshotListAction = createAction(
  'GROUP_CHALLENGES_GET_SNAPSHOT',
  (challengeID: number) => requestList({ challengeID, requestType: 'initial', searchTerm: '', list: 'snapshot' }),
);
export const getThresholdParticipantListAction = createAction(
  'GROUP_CHALLENGES_GET_THRESHOLD_LIST',
  (challengeID: number, requestType: ListRequestType, searchTerm = '', level?: LevelType | null) =>
    requestList({ challengeID, requestType, searchTerm, list: level ?? 'all' }),
);
export const setChallengeParticipants = createAction<{
  challengeID: number;
  list: ParticipantListName;
  searchTerm: string;
  change: PagesChange<ChallengeParticipant>;
}>('GROUP_CHALLENGES_SET_PARTICIPANTS');
/** Dispatched when a screen with a list of participants closes. */
export const clearChallengeParticipants = createAction(
  'GROUP_CHALLENGES_CLEAR_PARTICIPANTS',
  (challengeID: number, list: ParticipantListName) => ({ payload: { challengeID, list } }),
);

export const addChallengeParticipantsAction = createAction(
  'GROUP_CHALLENGES_ADD_PARTICIPANTS',
  (challengeID: number, userIDs: number[]) => ({ payload: { challengeID, userIDs } }),
);
/** Adds clients to a challenge: everybody who has at least one of the tags. */
export const addParticipantsByTagAction = createAction<{ challengeID: number; userTags: string[] }>(
  'GROUP_CHALLENGES_ADD_PARTICIPANTS_BY_TAG',
);
type Member = { challengeID: number; userID: number };
export const removeChallengeParticipantAction = createAction<Member>('GROUP_CHALLENGES_REMOVE_PARTICIPANT');
/** Removes the participant from the stored lists, after the server has removed them. */
export const removeChallengeParticipant = createAction<Member>('GROUP_CHALLENGES_PARTICIPANT_REMOVED');

// Actions on the trainers who manage a challenge

export const getChallengeAdminListAction = createAction(
  'GROUP_CHALLENGES_GET_ADMINS',
  (challengeID: number, requestType: ListRequestType = 'initial', searchTerm = '') => ({
    payload: { challengeID, requestType, searchTerm },
  }),
);
export const setChallengeAdmins = createAction<{
  challengeID: number;
  searchTerm: string;
  change: PagesChange<ChallengeAdmin>;
}>('GROUP_CHALLENGES_SET_ADMINS');
export const addChallengeAdminAction = createAction<Member[]>('GROUP_CHALLENGES_ADD_ADMIN');
export const removeChallengeAdminAction = createAction<Member>('GROUP_CHALLENGES_REMOVE_ADMIN');
/** Removes the trainer from the stored list, after the server has removed them. */
export const removeChallengeAdmin = createAction<Member>('GROUP_CHALLENGES_ADMIN_REMOVED');
export const setChallengeAdminRoleAction = createAction<Member & { challengeRole: ChallengeRole }>(
  'GROUP_CHALLENGES_SET_ADMIN_ROLE',
);
export const updateChallengeAdminRole = createAction<Member & { challengeRole: ChallengeRole }>(
  'GROUP_CHALLENGES_ADMIN_ROLE_SET',
);

/** Checks whether the user may manage a person in the challenge: a trainer if `isAdmin` is true, otherwise a participant. */
export const checkManageUserPermissionAction = createAction<{ userID: number; isAdmin: boolean }>(
  'GROUP_CHALLENGES_CHECK_PERMISSION',
);
export const setChangingChallenge = createAction<{ challengeID: number; isChanging: boolean }>(
  'GROUP_CHALLENGES_CHANGING',
);
export const setLoadingAdminPermissions = createAction<boolean>('GROUP_CHALLENGES_LOADING_ADMIN_PERMISSIONS');
export const setLoadingParticipantPermissions = createAction<boolean>(
  'GROUP_CHALLENGES_LOADING_PARTICIPANT_PERMISSIONS',
);
