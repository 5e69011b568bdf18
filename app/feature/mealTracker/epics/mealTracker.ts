import { combineEpics } from '@/core/store/epics';
import { addMealEpics } from '@/feature/mealTracker/epics/add';
import { conflictEpics } from '@/feature/mealTracker/epics/conflicts';
import { editMealEpics } from '@/feature/mealTracker/epics/edit';
import { foodEpics } from '@/feature/mealTracker/epics/food';
import { mealListEpics } from '@/feature/mealTracker/epics/mealList';
import { partnerDiaryEpics } from '@/feature/mealTracker/epics/partnerDiary';
import { mealPhotoEpics } from '@/feature/mealTracker/epics/photos';
import { clientRecipesEpic } from '@/feature/mealTracker/epics/recipes';
import { savedMealsEpic } from '@/feature/mealTracker/epics/savedMeals';

/** All but the discovered meals. */
export const mealTrackerEpic = combineEpics(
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
