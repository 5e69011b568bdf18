import type { Action } from '@/core/store/action';
import { getDailyNutritionData, updateNutritionTiles } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

/** What follows every change of a user's meals: the calendar, the home's nutrition and its tiles show it. */
export const refreshNutritionDataActions: readonly Action[] = [
  refreshCalendar(),
  getDailyNutritionData(),
  updateNutritionTiles(),
];
