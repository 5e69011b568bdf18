import { combineEpics } from '@/core/store/epics';
import { addMealEpics } from '@/feature/nutrition/mealTracker/epics/add';
import { conflictEpics } from '@/feature/nutrition/mealTracker/epics/conflicts';
import { editMealEpics } from '@/feature/nutrition/mealTracker/epics/edit';
import { followTimeEpic } from '@/feature/nutrition/mealTracker/epics/followTime';
import { foodEpics } from '@/feature/nutrition/mealTracker/epics/food';
import { mealListEpics } from '@/feature/nutrition/mealTracker/epics/mealList';
import { partnerDiaryEpics } from '@/feature/nutrition/mealTracker/epics/partnerDiary';
import { mealPhotoEpics } from '@/feature/nutrition/mealTracker/epics/photos';
import { clientRecipesEpic } from '@/feature/nutrition/mealTracker/epics/recipes';
import { savedMealsEpic } from '@/feature/nutrition/mealTracker/epics/savedMeals';

/** All epics of the meal tracker except `discoverMealsEpic`. */
export const mealTrackerEpic = combineEpics(
  followTimeEpic,
  addMealEpics,
  editMealEpics,
  mealListEpics,
  mealPhotoEpics,
  conflictEpics,
  foodEpics,
  savedMealsEpic,
  clientRecipesEpic,
  partnerDiaryEpics,
);
