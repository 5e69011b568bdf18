import { combineEpics } from '@/core/store/epics';
import { groceryListEpics } from '@/feature/mealPlanner/epics/grocery';
import { openPdfDocEpic, uploadMealPlanFileEpic } from '@/feature/mealPlanner/epics/pdf';
import { planEpics, saveAteMealEpic } from '@/feature/mealPlanner/epics/plan';
import { fetchMealRecipeEpic, openMealPlannerRecipeEpic } from '@/feature/mealPlanner/epics/recipe';
import { swapEpics } from '@/feature/mealPlanner/epics/swap';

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
