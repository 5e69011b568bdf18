import type { BrokenRecordItem } from '@/common/workouts/personalBests';
import type { CardioMilestone } from '@/feature/training/cardio/types';

/** A client's weight goal, in the units that the request asked for. */
export type WeightGoal = { weightGoal: number; startWeight: number; currentWeight: number; achieved?: boolean };

/** The types of items that have a summary. */
export const MODES = {
  Workout: 'workout',
  Cardio: 'cardio',
  Weight: 'weight',
  Custom: 'custom',
  Habit: 'habit',
  Challenge: 'challenge',
} as const;
export type SummaryMode = (typeof MODES)[keyof typeof MODES];

/** The name of each of these item types in the usage statistics. */
export const SUMMARY_TYPE: Record<SummaryMode, string> = {
  workout: 'Workout',
  cardio: 'Cardio',
  weight: 'Weight goal',
  custom: 'Custom goal',
  habit: 'Habit',
  challenge: 'Challenge',
};

/** The types of summaries. */
export const SUMMARY_TYPES = {
  MilestoneWorkout: 'milestoneWorkout',
  MilestoneCardio: 'milestoneCardio',
  CompletedWorkout: 'completedWorkout',
  /** Several personal bests, or one whose type has no summary of its own. */
  PersonalBest: 'personalBest',
  HeaviestWeight: 'heaviestWeight',
  MaxReps: 'maxReps',
  LongestTime: 'longestTime',
  FastestTime: 'fastestTime',
  FastestRun: 'fastestRun',
  LongestRun: 'longestRun',
  GoalWeight: 'goalWeight',
  GoalHit: 'goalHit',
  StartStreak: 'startStreak',
  /** The first day of a new streak, after a longer one has ended. */
  RestartStreak: 'restartStreak',
  MilestoneStreak: 'milestoneStreak',
  WinningStreak: 'winningStreak',
  ChallengeThreshold: 'challengeThreshold',
  ChallengeLeaderboardFirst: 'challengeLeaderboardFirst',
  ChallengeLeaderboardSecond: 'challengeLeaderboardSecond',
  ChallengeLeaderboardThird: 'challengeLeaderboardThird',
} as const;
export type SummaryType = (typeof SUMMARY_TYPES)[keyof typeof SUMMARY_TYPES];

/** The content of a summary. It isn't stored in Redux. */
export type SummaryProps = {
  /** `undefined` if the client's totals aren't known. */
  summaryType?: SummaryType;
  mode: SummaryMode;
  title: string;
  subtitle: string;
  /** How many workouts or cardio activities the client has completed so far. */
  total?: number;
  /** A number of workouts, a cardio milestone, or the length of a streak in days. 0 if there is none. */
  milestone?: number | CardioMilestone;
  brokenRecords?: BrokenRecordItem[];
  /** The number of personal bests in `brokenRecords`. */
  bestTotal?: number;
  /** The user's units, only for a cardio activity. */
  units?: { unitDistance: string };
  /** The id of a cardio activity. Its save is completed when the summary is shown. */
  id?: number;
};
