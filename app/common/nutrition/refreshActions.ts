import type { Action } from '@/core/store/action';
import { getDailyNutritionData, updateNutritionTiles } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

/** Dispatched after every change of a user's meals: reloads the calendar, the day's nutrition and the nutrition tiles. */
export const refreshNutritionDataActions: readonly Action[] = [
  refreshCalendar(),
  getDailyNutritionData(),
  updateNutritionTiles(),
];
