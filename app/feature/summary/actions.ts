import { createAction } from '@/core/store/action';
import type { HabitStreakResult } from '@/feature/habits/types';
import type { WeightGoal } from '@/feature/summary/types';

/** Celebrates that the goal for the body weight is reached. */
export const showSummaryBodyStats = createAction<WeightGoal>('SHOW_SUMMARY_BODYSTATS');
/** Celebrates that a goal which the client has set in words is reached. */
export const showSummaryCustomGoal = createAction('SHOW_SUMMARY_CUSTOM_GOAL');
/** Celebrates the streak that a day of a habit has added to. */
export const showSummaryHabit = createAction<HabitStreakResult>('SHOW_SUMMARY_HABIT');
