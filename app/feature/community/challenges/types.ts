import type { FetchStatus, Status } from '@/core/requests/fetchStatus';
import type { Pages } from '@/core/requests/pages';

export const ChallengeType = { leaderBoard: 'leaderBoard', threshold: 'threshold' } as const;
export type ChallengeType = keyof typeof ChallengeType;

export const ChallengeStatus = {
  notStarted: 'notStarted',
  inProgress: 'inProgress',
  completed: 'completed',
  hidden: 'hidden',
} as const;
export type ChallengeStatus = keyof typeof ChallengeStatus;

/** The user's own challenges, or all challenges that the user can see. */
export const ChallengeListView = { mine: 'mine', all: 'all' } as const;
export type ChallengeListView = keyof typeof ChallengeListView;

/** The level of a participant in a threshold challenge. In a leaderboard, `level3` is the third place. */
export const LevelType = {
  level0: 'level0',
  level1: 'level1',
  level2: 'level2',
  level3: 'level3',
  level4: 'level4',
} as const;
export type LevelType = keyof typeof LevelType;

export const ChallengeRole = {
  challengeLeader: 'challengeLeader',
  challengeTrainer: 'challengeTrainer',
  challengeParticipant: 'challengeParticipant',
} as const;
export type ChallengeRole = keyof typeof ChallengeRole;

export const ChallengeThresholdThemes = {
  thresholdTheme1: 'thresholdTheme1',
  thresholdTheme2: 'thresholdTheme2',
  thresholdTheme3: 'thresholdTheme3',
} as const;
export const ChallengeLeaderboardThemes = { leaderboardTheme1: 'leaderboardTheme1' } as const;
export const ChallengeThemes = { ...ChallengeThresholdThemes, ...ChallengeLeaderboardThemes } as const;
export type ChallengeThemes = keyof typeof ChallengeThemes;

/** Loads the first page of a list, or the next one. */
export const ListRequestType = { initial: 'initial', more: 'more' } as const;
export type ListRequestType = keyof typeof ListRequestType;

/** The number of people on one page. */
export const ITEMS_PER_PAGE = 30;
/** How many participants of each level the overview contains. */
export const DEFAULT_PARTICIPANTS_TO_DISPLAY = 2;
/** Participants who reach this level have completed the challenge. */
export const THRESHOLD_TOP_LEVEL = 4;

/** The rules of a challenge: how many points each kind of activity earns, and two other settings. */
export type ChallengeRules = {
  /** How many points a participant needs to pass a threshold challenge. */
  completionThreshold?: number;
  /** How many activities a day earn points. 0 or no value means that there is no limit. */
  dailyCapItemCount?: number;
  [achievement: string]: number | null | undefined;
};

/** A challenge, as the server sends it. */
export type ChallengeRecord = {
  challengeID: number;
  challengeName: string;
  description?: string;
  /** The file with the challenge's picture. */
  icon?: { id: number };
  userCount?: number;
  /** The signed-in user's role in the challenge. Empty if they aren't in it. */
  singedInRole?: ChallengeRole | null;
  /** The signed-in participant's result. `level` is the place on a leaderboard. */
  challengeParticipant?: { level?: number; points?: number } | null;
  challengeType?: ChallengeType;
  challengeStatus?: ChallengeStatus;
  rules?: ChallengeRules;
  theme?: ChallengeThemes;
  /** The start time. It is in UTC, like `endDate`. */
  startDate?: string;
  endDate?: string;
};

export type ChallengeParticipant = {
  userID: number;
  name: string;
  profileIconUrl?: string | null;
  points: number;
  /** The place on a leaderboard. Participants with the same points share a place. */
  level?: number;
};

export type ChallengeLevel = {
  /** The first participants on this level, not all of them. The server sends them without their ids. */
  participants: Omit<ChallengeParticipant, 'userID' | 'level'>[];
  participantCount: number;
};
export type ChallengeLevels = Partial<Record<LevelType, ChallengeLevel>>;

/** A trainer who manages a challenge. */
export type ChallengeAdmin = {
  userID: number;
  name: string;
  profileIconUrl?: string | null;
  challengeRole: ChallengeRole;
};

/** The result of adding all clients who have a tag. */
export type AddByTagResult = {
  addedToChallengeCount: number;
  noAccessCount: number;
  overTheLimitCount: number;
  alreadyInChallengeCount: number;
  noAccessToUserGroupCount: number;
};

/**
 * The lists of a challenge's participants. The tab of a challenge shows `tab` (everybody) or `snapshot` (the participants
 * around the user). Separate screens show `all` or one level.
 */
export type ParticipantListName = 'tab' | 'snapshot' | 'all' | LevelType;

type Searched<Row> = Pages<Row> & { searchTerm: string };
/**
 * The loaded participants of a list. `isClosed` is true after the list's screen has closed. Only the first page is kept then,
 * to show it at once when the screen opens again.
 */
export type ParticipantPagesState = Searched<ChallengeParticipant> & { isClosed?: true };

type ChallengeListData = {
  /** The ids of the user's own challenges, in the server's order. `undefined` until they have been loaded. */
  mineIds?: number[];
  allIds: number[];
  /** The challenges of both lists and all opened challenges, by id. */
  challenges: Record<number, ChallengeRecord>;
};

/** Challenges and their participants. Every record except `challengeList` and `listStatus` is stored by the id of its challenge. */
export type GroupChallengesState = {
  challengeList: { data: ChallengeListData };
  /** The status of the last request for each of the two lists. */
  listStatus: Record<ChallengeListView, Status>;
  /** The opened challenges. They have more fields than those in the lists. */
  details: Record<number, ChallengeRecord>;
  participants: Record<number, Partial<Record<ParticipantListName, ParticipantPagesState>>>;
  overviews: Record<number, { levels: ChallengeLevels; status: FetchStatus }>;
  admins: Record<number, Searched<ChallengeAdmin>>;
  /** The challenge whose screen opens as soon as it has been loaded. */
  openingID?: number;
  /** By challenge: true while the user is joining, leaving or deleting it. */
  isChanging: Record<number, boolean>;
  /** True while the server checks whether the user may manage a trainer. */
  isLoadingAdminPermissions: boolean;
  /** True while the server checks whether the user may manage a participant. */
  isLoadingParticipantPermissions: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    groupChallenges: GroupChallengesState;
  }
}

/** The tabs on the screen of a challenge. */
export type ChallengeTab = 'ChallengeView' | 'ChallengeRulesAndSettings';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ChallengeList: undefined;
    ChallengeDetails: { challenge: number; screen?: ChallengeTab };
    ChallengeParticipantList: { challenge: number; level?: LevelType | null; focusSearch?: boolean };
    ChallengeAddParticipants: { challenge: number };
    ChallengeAddParticipantsByTag: { challenge: number };
    ChallengeAddTrainer: { challenge: number };
  }
}
