import { strings } from '@/core/strings/strings';
import type { UploadActions } from '@/core/uploads/types';
import { uploadAttachmentFile } from '@/feature/attachments/actions';
import { MEAL_PLAN_PDF, USER_ATTACHMENT } from '@/feature/attachments/types';
import { uploadExerciseVideo } from '@/feature/manageExercise/edit/actions';
import { uploadMealPlanFile } from '@/feature/mealPlanner/actions/plan';
import { uploadClientRecipePhoto } from '@/feature/mealTracker/actions/clientRecipes';
import { uploadMealPhoto } from '@/feature/mealTracker/actions/photos';
import { uploadSavedMealPhoto } from '@/feature/mealTracker/actions/savedMeals';
import { MealUploadType } from '@/feature/mealTracker/types';
import { uploadMessengerMedia } from '@/feature/messenger/actions/media';
import { uploadProfileIcon } from '@/feature/profile/actions';
import { PROFILE_ICON } from '@/feature/profile/types';

/** What sends a waiting file, by its kind. Each feature that uploads adds its line. */
export const uploadActions: UploadActions = {
  [strings.manageExercise.videoType]: uploadExerciseVideo,
  [PROFILE_ICON]: uploadProfileIcon,
  [USER_ATTACHMENT]: uploadAttachmentFile,
  [MEAL_PLAN_PDF]: uploadMealPlanFile,
  messengerV4: uploadMessengerMedia,
  [MealUploadType.meal]: uploadMealPhoto,
  [MealUploadType.savedMeal]: uploadSavedMealPhoto,
  [MealUploadType.recipe]: uploadClientRecipePhoto,
};
