/*
 * Maps a summary's type to its badge picture and its animation, and holds the pictures for
 * sharing. The badge lookup can give `undefined`, so whoever draws a badge has to handle a type
 * without one. The three types without a badge are the same ones that get the thumb animation, so
 * the two lists need to be kept in step when a type is added.
 */
import { SUMMARY_TYPES, type SummaryType } from '@/feature/progress/celebration/types';
import { LottieFiles } from '@/platform/lottie/lottieFiles';

/**
 * Loaded once and used for both time records, the longest and the fastest.
 */
const time: number = require('@/assets/made/summary/summary_workout_time.png');
const custom: number = require('@/assets/made/summary/summary_goal_custom.png');

/** Types without a badge have no picture here. */
export const badgeImages: { [Type in SummaryType]?: number } = {
  milestoneWorkout: require('@/assets/made/summary/summary_workout_milestone.png'),
  milestoneCardio: require('@/assets/made/summary/summary_cardio_non_performance.png'),
  personalBest: require('@/assets/made/summary/summary_multi_personal_best.png'),
  heaviestWeight: require('@/assets/made/summary/summary_workout_weight.png'),
  fastestRun: require('@/assets/made/summary/summary_cardio_fastest_speed.png'),
  longestRun: require('@/assets/made/summary/summary_cardio_longest_distance.png'),
  goalWeight: require('@/assets/made/summary/summary_goal_weight.png'),
  goalHit: custom,
  milestoneStreak: require('@/assets/made/summary/summary_habit_streaks_milestone.png'),
  winningStreak: custom,
  maxReps: require('@/assets/made/summary/summary_workout_max_reps.png'),
  longestTime: time,
  fastestTime: time,
  challengeThreshold: require('@/assets/made/summary/summary_challenge_threshold.png'),
  challengeLeaderboardFirst: require('@/assets/made/summary/summary_challenge_leaderboard_first.png'),
  challengeLeaderboardSecond: require('@/assets/made/summary/summary_challenge_leaderboard_second.png'),
  challengeLeaderboardThird: require('@/assets/made/summary/summary_challenge_leaderboard_third.png'),
};

const { CompletedWorkout, StartStreak, RestartStreak } = SUMMARY_TYPES;
/**
 * The element type includes `undefined` only so that `includes` accepts the optional `type` of
 * `animationOf`. The list itself has no `undefined`, so a summary without a type gets `HighFive`.
 */
const withThumb: (SummaryType | undefined)[] = [CompletedWorkout, StartStreak, RestartStreak];
export const animationOf = (type?: SummaryType) =>
  withThumb.includes(type) ? LottieFiles.Thumb : LottieFiles.HighFive;

export const shareImage: number = require('@/assets/made/summary/share.png');
/**
 * Each path is written out in full, because the React Native bundler resolves `require` at build
 * time and can't follow a path put together from `name`.
 */
export const shareTargets: { name: string; image: number }[] = [
  { name: 'Facebook', image: require('@/assets/made/summary/facebook.png') },
  { name: 'Messenger', image: require('@/assets/made/summary/messenger.png') },
  { name: 'Twitter', image: require('@/assets/made/summary/twitter.png') },
  { name: 'Instagram', image: require('@/assets/made/summary/instagram.png') },
];
