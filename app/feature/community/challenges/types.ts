import type { FetchStatus } from '@/core/requests/fetchStatus';

/** The challenges that the user takes part in, or all that the user may see. */
export const ChallengeListView = { mine: 'mine', all: 'all' } as const;
export type ChallengeListView = keyof typeof ChallengeListView;

export const ChallengeRole = {
  challengeLeader: 'challengeLeader',
  challengeTrainer: 'challengeTrainer',
  challengeParticipant: 'challengeParticipant',
} as const;
export type ChallengeRole = keyof typeof ChallengeRole;

/** A challenge, as the server's lists hold it. */
export type ChallengeRecord = {
  challengeID: number;
  challengeName: string;
  /** The picture's file. */
  icon?: { id: number };
  userCount?: number;
  /** What the signed-in user is in it. Nothing for who is not in it. */
  singedInRole?: ChallengeRole;
  challengeType?: string;
  challengeStatus?: string;
  /** In UTC. */
  startDate?: string;
  endDate?: string;
};

export type ChallengeListData = {
  /** In the server's order. */
  mineIds: number[];
  allIds: number[];
  /** Those of both lists, by id. */
  challenges: Record<number, ChallengeRecord>;
};

export type GroupChallengesState = { challengeList: FetchStatus & { data: ChallengeListData } };

declare module '@/core/store/state' {
  interface RootState {
    groupChallenges: GroupChallengesState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ChallengeDetails: { challenge: number };
    ChallengeRulesAndSettings: { challenge: number };
  }
}
