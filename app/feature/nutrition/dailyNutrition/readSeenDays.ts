import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import { getTodoNutrition } from '@/feature/progress/progressTiles/selectors';

/**
 * Reloads the days on these `dates` after meals were added to them. Skips days that are neither in the store nor on the home. The
 * home's days count, too, because a day's screen shows the home's version until the day is loaded.
 */
export const readSeenDays = (state: RootState, userID: number, dates: readonly string[]): Action[] => {
  const onHome = User.id(state) === userID ? getTodoNutrition(state).map(({ date }) => date) : [];
  return [...new Set(dates)]
    .filter((date) => state.dailyNutrition.days[dayKey(userID, date)] || onHome.includes(date))
    .map((date) => fetchNutrition({ userID, date }));
};
