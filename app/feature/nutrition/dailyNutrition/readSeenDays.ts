import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';

/** Reloads the days on these `dates` after meals were added to them. Skips days that aren't in the store. */
export const readSeenDays = ({ dailyNutrition }: RootState, userID: number, dates: readonly string[]): Action[] =>
  [...new Set(dates)]
    .filter((date) => dailyNutrition.days[dayKey(userID, date)])
    .map((date) => fetchNutrition({ userID, date }));
