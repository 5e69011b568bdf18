import { strings } from '@/core/strings/strings';
import type { UploadActions } from '@/core/uploads/types';
import { uploadMessengerMedia } from '@/feature/community/messenger/actions/media';
import { uploadMealPlanFile } from '@/feature/nutrition/mealPlanner/actions/plan';
import { uploadClientRecipePhoto } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { uploadMealPhoto } from '@/feature/nutrition/mealTracker/actions/photos';
import { uploadSavedMealPhoto } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { MealUploadType } from '@/feature/nutrition/mealTracker/types';
import { uploadAttachmentFile } from '@/feature/people/attachments/actions';
import { MEAL_PLAN_PDF, USER_ATTACHMENT } from '@/feature/people/attachments/types';
import { uploadProfileIcon } from '@/feature/people/profile/actions';
import { PROFILE_ICON } from '@/feature/people/profile/types';
import { uploadProfileVideo } from '@/feature/people/trainerVideos/actions/profileVideo';
import { uploadWelcomeVideo } from '@/feature/people/trainerVideos/actions/welcomeVideo';
import { uploadExerciseVideo } from '@/feature/training/exerciseLibrary/edit/actions';

/** The action that uploads a file, for each type of upload. Features that upload files are listed here. */
export const uploadActions: UploadActions = {
  [strings.manageExercise.videoType]: uploadExerciseVideo,
  [strings.welcomeVideo.videoType]: uploadWelcomeVideo,
  [strings.profileVideo.videoType]: uploadProfileVideo,
  [PROFILE_ICON]: uploadProfileIcon,
  [USER_ATTACHMENT]: uploadAttachmentFile,
  [MEAL_PLAN_PDF]: uploadMealPlanFile,
  messengerV4: uploadMessengerMedia,
  [MealUploadType.meal]: uploadMealPhoto,
  [MealUploadType.savedMeal]: uploadSavedMealPhoto,
  [MealUploadType.recipe]: uploadClientRecipePhoto,
};
