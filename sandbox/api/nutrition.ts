import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { type DailyNutrition, type LoggedMeal, MealNames, type NutritionTargets } from '@/common/nutrition/types';
import { type CalendarItem, CalendarItemType } from '@/feature/calendar/types';
import { goalTypes } from '@/feature/goals/types';
import { nutritionPaths as paths } from '@/feature/nutrition/paths';
import type { Api, Call } from '../api';
import { planOf } from '../seed/calendar';
import { findManaged } from './user';

const TIMES = { breakfast: '07:30:00', lunch: '12:15:00', dinner: '18:45:00', snacks: '16:00:00' };

/** Nobody has had more than their breakfast when somebody looks at today. */
const mealsOf = (date: string): LoggedMeal[] =>
  Object.values(MealNames)
    .slice(0, date === getAPIFormattedDate() ? 1 : undefined)
    .map((name) => ({ mealGuid: name, name, mealTime: `${date} ${TIMES[name]}` }));

type Asked = { userID: number; startDate: string; endDate: string };

export const nutritionApi: Api = {
  /** The days on which something was written down, with what was eaten in all. */
  [paths.getList]: (call: Call<Asked>): { nutrition: DailyNutrition[] } => {
    const { userID, startDate, endDate } = call.body;
    const { id } = findManaged(call, userID);
    const goal = call.business.goals[id]?.find(({ type }) => type === goalTypes.nutrition) as NutritionTargets;
    const days = planOf(call.business, id)
      .filter((item) => item.type === CalendarItemType.Nutrition && item.date >= startDate && item.date <= endDate)
      .map((item: CalendarItem & { date: string }) => ({
        ...(item.detail as Partial<DailyNutrition>),
        id: Number(item.id),
        date: item.date,
        source: 'quillmoor' as const,
        meals: mealsOf(item.date),
        goal,
      }));
    return { nutrition: days };
  },
};
