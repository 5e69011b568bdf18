import type { FetchStatus } from '@/core/requests/fetchStatus';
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

/** The challenges that the user takes part in, or all that the user may see. */
export const ChallengeListView = { mine: 'mine', all: 'all' } as const;
export type ChallengeListView = keyof typeof ChallengeListView;

/** How far somebody has come in a threshold challenge. Of a leaderboard, `level3` is the third place. */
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

/** The first page of a list, or its next one. */
export const ListRequestType = { initial: 'initial', more: 'more' } as const;
export type ListRequestType = keyof typeof ListRequestType;

/** How many a page of people holds. */
export const ITEMS_PER_PAGE = 30;
/** How many of each level the overview names. */
export const DEFAULT_PARTICIPANTS_TO_DISPLAY = 2;
/** Who reaches it has completed the challenge. */
export const THRESHOLD_TOP_LEVEL = 4;

/** Points by what earns them, and two numbers of another kind. */
export type ChallengeRules = {
  /** The points that pass a threshold challenge. */
  completionThreshold?: number;
  /** How many activities a day earn points. Nothing or 0: all of them. */
  dailyCapItemCount?: number;
  [achievement: string]: number | null | undefined;
};

/** A challenge, as the server's lists hold it. */
export type ChallengeRecord = {
  challengeID: number;
  challengeName: string;
  description?: string;
  /** The picture's file. */
  icon?: { id: number };
  userCount?: number;
  /** What the signed-in user is in it. Nothing for who is not in it. */
  singedInRole?: ChallengeRole | null;
  /** How the signed-in user stands, as a participant. `level` is the place on a leaderboard. */
  challengeParticipant?: { level?: number; points?: number } | null;
  challengeType?: ChallengeType;
  challengeStatus?: ChallengeStatus;
  rules?: ChallengeRules;
  theme?: ChallengeThemes;
  /** In UTC. */
  startDate?: string;
  endDate?: string;
};

export type ChallengeParticipant = {
  userID: number;
  name: string;
  profileIconUrl?: string | null;
  points: number;
  /** The place on a leaderboard. Who has as many points has the same. */
  level?: number;
};

export type ChallengeLevel = {
  /** The first of them. */
  participants: ChallengeParticipant[];
  participantCount: number;
};
export type ChallengeLevels = Partial<Record<LevelType, ChallengeLevel>>;

/** One of those who lead a challenge. */
export type ChallengeAdmin = {
  userID: number;
  name: string;
  profileIconUrl?: string | null;
  challengeRole: ChallengeRole;
};

/** What came of adding everybody who has a tag. */
export type AddByTagResult = {
  addedToChallengeCount: number;
  noAccessCount: number;
  overTheLimitCount: number;
  alreadyInChallengeCount: number;
  noAccessToUserGroupCount: number;
};

/**
 * The lists of a challenge's participants, each with its own pages and search: what the challenge's own tab shows, which is
 * `tab` for everybody or `snapshot` for the user and those around, and the list screens of everybody or of one level.
 */
export type ParticipantListName = 'tab' | 'snapshot' | 'all' | LevelType;

type Searched<Row> = Pages<Row> & { searchTerm: string };
/** Its first page stays when its screen has closed, so that it is there when that opens again. */
export type ParticipantPagesState = Searched<ChallengeParticipant> & { isClosed?: true };

type ChallengeListData = {
  /** In the server's order. Nothing before it has said which ones the user is in. */
  mineIds?: number[];
  allIds: number[];
  /** Those of both lists, by id, and those that were opened. */
  challenges: Record<number, ChallengeRecord>;
};

/** All but the lists of challenges is by challenge. */
export type GroupChallengesState = {
  challengeList: FetchStatus & { data: ChallengeListData };
  /** As they were last opened. They hold more than the lists do. */
  details: Record<number, ChallengeRecord>;
  participants: Record<number, Partial<Record<ParticipantListName, ParticipantPagesState>>>;
  overviews: Record<number, { levels: ChallengeLevels; status: FetchStatus }>;
  admins: Record<number, Searched<ChallengeAdmin>>;
  /** The user is joining a challenge, leaving or deleting it. */
  isChanging: boolean;
  /** Whether the user may manage a trainer, or a participant, is being asked. */
  isLoadingAdminPermissions: boolean;
  isLoadingParticipantPermissions: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    groupChallenges: GroupChallengesState;
  }
}

/** The tabs of a challenge. */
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
