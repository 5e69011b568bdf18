import { combineEpics } from '@/core/store/epics';
import { groceryListEpics } from '@/feature/nutrition/mealPlanner/epics/grocery';
import { openPdfDocEpic, uploadMealPlanFileEpic } from '@/feature/nutrition/mealPlanner/epics/pdf';
import { planEpics, saveAteMealEpic } from '@/feature/nutrition/mealPlanner/epics/plan';
import { fetchMealRecipeEpic, openMealPlannerRecipeEpic } from '@/feature/nutrition/mealPlanner/epics/recipe';
import { swapEpics } from '@/feature/nutrition/mealPlanner/epics/swap';

export const mealPlannerEpic = combineEpics(
  planEpics,
  openPdfDocEpic,
  uploadMealPlanFileEpic,
  openMealPlannerRecipeEpic,
  fetchMealRecipeEpic,
  saveAteMealEpic,
  swapEpics,
  groceryListEpics,
);
