import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';

/** Follows where meals are put into days from elsewhere: those that were opened before would be shown without them. */
export const readSeenDays = ({ dailyNutrition }: RootState, userID: number, dates: readonly string[]): Action[] =>
  [...new Set(dates)]
    .filter((date) => dailyNutrition.days[dayKey(userID, date)])
    .map((date) => inPlace(fetchNutrition({ userID, date })));
