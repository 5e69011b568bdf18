import type { Action } from '@/core/store/action';
import { refreshCalendar } from '@/feature/calendar/actions';
import { getDailyNutritionData, updateNutritionTiles } from '@/feature/clientDashboard/actions';

/** What follows every change of a user's meals: the calendar, the home's nutrition and its tiles show it. */
export const refreshNutritionDataActions: readonly Action[] = [
  refreshCalendar(),
  getDailyNutritionData(),
  updateNutritionTiles(),
];
