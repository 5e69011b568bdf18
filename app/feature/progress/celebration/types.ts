import type { BrokenRecordItem } from '@/common/workouts/personalBests';
import type { CardioMilestone } from '@/feature/training/cardio/types';

/** A client's goal for the body weight, in the units of whoever asked. */
export type WeightGoal = { weightGoal: number; startWeight: number; currentWeight: number; achieved?: boolean };

/** Which kind of item is celebrated. */
export const MODES = {
  Workout: 'workout',
  Cardio: 'cardio',
  Weight: 'weight',
  Custom: 'custom',
  Habit: 'habit',
  Challenge: 'challenge',
} as const;
export type SummaryMode = (typeof MODES)[keyof typeof MODES];

/** What usage events call the modes. */
export const SUMMARY_TYPE: Record<SummaryMode, string> = {
  workout: 'Workout',
  cardio: 'Cardio',
  weight: 'Weight goal',
  custom: 'Custom goal',
  habit: 'Habit',
  challenge: 'Challenge',
};

/** What is celebrated. */
export const SUMMARY_TYPES = {
  MilestoneWorkout: 'milestoneWorkout',
  MilestoneCardio: 'milestoneCardio',
  CompletedWorkout: 'completedWorkout',
  /** Several records at once, or one that no other type fits. */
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
  /** The first day after a longer streak has ended. */
  RestartStreak: 'restartStreak',
  MilestoneStreak: 'milestoneStreak',
  WinningStreak: 'winningStreak',
  ChallengeThreshold: 'challengeThreshold',
  ChallengeLeaderboardFirst: 'challengeLeaderboardFirst',
  ChallengeLeaderboardSecond: 'challengeLeaderboardSecond',
  ChallengeLeaderboardThird: 'challengeLeaderboardThird',
} as const;
export type SummaryType = (typeof SUMMARY_TYPES)[keyof typeof SUMMARY_TYPES];

/** A celebration, as the overlay shows it. It is never kept in the store. */
export type SummaryProps = {
  /** Missing when the client's totals don't tell what there is to celebrate. */
  summaryType?: SummaryType;
  mode: SummaryMode;
  title: string;
  subtitle: string;
  /** How many workouts, or cardio activities, the client has done so far. */
  total?: number;
  /** A number of workouts, or the days of a badge. 0 for none. */
  milestone?: number | CardioMilestone;
  brokenRecords?: BrokenRecordItem[];
  /** How many personal bests there are in them. */
  bestTotal?: number;
  /** The user's short units, of a cardio activity. */
  units?: { unitDistance: string };
  /** The cardio activity's, whose saving the overlay brings to its end. */
  id?: number;
};
