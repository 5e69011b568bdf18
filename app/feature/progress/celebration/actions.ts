import { createAction } from '@/core/store/action';
import type { WeightGoal } from '@/feature/progress/celebration/types';
import type { HabitStreakResult } from '@/feature/progress/habits/types';

/**
 * Shows the summary of the last saved workout, with the personal bests and the milestone that the store holds for it.
 */
export const showSummaryWorkout = createAction('SHOW_SUMMARY_WORKOUT');
/** Shows the summary of a cardio activity. */
export const showSummaryCardio = createAction('SHOW_SUMMARY_CARDIO', (id: number) => ({ payload: { id } }));
/** Shows the summary of a reached weight goal. */
export const showSummaryBodyStats = createAction<WeightGoal>('SHOW_SUMMARY_BODYSTATS');
/** Shows the summary of an achieved custom goal. */
export const showSummaryCustomGoal = createAction('SHOW_SUMMARY_CUSTOM_GOAL');
/** Shows the summary of a habit's streak, after a day was added to it. */
export const showSummaryHabit = createAction<HabitStreakResult>('SHOW_SUMMARY_HABIT');
/** Shows the summary for the highest level of a challenge, and opens the challenge. */
export const showSummaryThresholdChallenge = createAction('SHOW_SUMMARY_THRESHOLD_CHALLENGE', (challenge: number) => ({
  payload: { challenge },
}));
/** Shows the summary for one of the first three places in a challenge, and opens the challenge. */
export const showSummaryLeaderboardChallenge = createAction(
  'SHOW_SUMMARY_LEADERBOARD_CHALLENGE',
  (challenge: number, place: number) => ({ payload: { challenge, place } }),
);
