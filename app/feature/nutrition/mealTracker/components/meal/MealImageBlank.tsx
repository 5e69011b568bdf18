import { MealThumbnail, type MealThumbnailProps } from '@/feature/nutrition/mealTracker/components/meal/MealThumbnail';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';

/** Shown if a meal has no photo. */
export const MealImageBlank = (props: Omit<MealThumbnailProps, 'source' | 'defaultSource'>) => (
  <MealThumbnail {...props} defaultSource={mealTrackerImages.mealThumbnailPlaceholder} />
);
