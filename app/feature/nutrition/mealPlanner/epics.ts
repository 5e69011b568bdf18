import { combineEpics } from '@/core/store/epics';
import { saveAteMealEpic } from '@/feature/nutrition/mealPlanner/epics/ateThis';
import { groceryListEpics } from '@/feature/nutrition/mealPlanner/epics/grocery';
import { openPdfDocEpic, restoredPdfEpic, uploadMealPlanFileEpic } from '@/feature/nutrition/mealPlanner/epics/pdf';
import { planEpics } from '@/feature/nutrition/mealPlanner/epics/plan';
import {
  fetchMealRecipeEpic,
  openMealPlannerRecipeEpic,
  reloadRecipeEpic,
} from '@/feature/nutrition/mealPlanner/epics/recipe';
import { swapEpics } from '@/feature/nutrition/mealPlanner/epics/swap';

export const mealPlannerEpic = combineEpics(
  planEpics,
  openPdfDocEpic,
  uploadMealPlanFileEpic,
  restoredPdfEpic,
  openMealPlannerRecipeEpic,
  fetchMealRecipeEpic,
  reloadRecipeEpic,
  saveAteMealEpic,
  swapEpics,
  groceryListEpics,
);
