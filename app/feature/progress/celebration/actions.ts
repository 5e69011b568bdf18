import { createAction } from '@/core/store/action';
import type { WeightGoal } from '@/feature/progress/celebration/types';
import type { HabitStreakResult } from '@/feature/progress/habits/types';

/** Celebrates the workout that was saved last, by the records and the milestone that are stored with it. */
export const showSummaryWorkout = createAction('SHOW_SUMMARY_WORKOUT');
/** The same for a cardio activity. */
export const showSummaryCardio = createAction('SHOW_SUMMARY_CARDIO', (id: number) => ({ payload: { id } }));
/** Celebrates that the goal for the body weight is reached. */
export const showSummaryBodyStats = createAction<WeightGoal>('SHOW_SUMMARY_BODYSTATS');
/** Celebrates that a goal which the client has set in words is reached. */
export const showSummaryCustomGoal = createAction('SHOW_SUMMARY_CUSTOM_GOAL');
/** Celebrates the streak that a day of a habit has added to. */
export const showSummaryHabit = createAction<HabitStreakResult>('SHOW_SUMMARY_HABIT');
/** Celebrates the top level of a challenge, and opens the challenge. */
export const showSummaryThresholdChallenge = createAction('SHOW_SUMMARY_THRESHOLD_CHALLENGE', (challenge: number) => ({
  payload: { challenge },
}));
/** Celebrates a place on a challenge's podium, and opens the challenge. */
export const showSummaryLeaderboardChallenge = createAction(
  'SHOW_SUMMARY_LEADERBOARD_CHALLENGE',
  (challenge: number, place: number) => ({ payload: { challenge, place } }),
);
