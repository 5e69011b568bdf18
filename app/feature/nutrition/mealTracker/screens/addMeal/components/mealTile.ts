import { formatDate } from '@/common/dates/dayTitles';
import { MAX_CALORIES_PER_MEAL, sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import type { LoggedMeal, SavedMealListItem, SelectedMeal } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import { getMealUri, getSavedMealPhotoUri } from '@/feature/nutrition/mealTracker/mealPhotos';
import type { CachedSource } from '@/ui/images/ImageCache';

/** A logged meal with details of its day. */
export type PastMeal = LoggedMeal & { id: number; fromDate: string; mealPhotoId: number | null };
/** A meal that can be logged again: a meal of a past day, or a meal template. */
export type TileMeal = PastMeal | SavedMealListItem;

export const isPastMeal = (meal: TileMeal): meal is PastMeal => 'mealGuid' in meal;

/** The key of the meal's local photo, which is used until the upload is done. */
export const getPhotoKey = (meal: TileMeal) => (isPastMeal(meal) ? meal.mealGuid : meal.mealTemplateId);

export const getMealTitle = (meal: TileMeal) =>
  isPastMeal(meal) ? (mealNames[meal.name]?.label ?? meal.name) : meal.mealName;

const countCalories = (meal: TileMeal, multiplier: number) =>
  (isPastMeal(meal) ? sumCaloriesOfMealFoods(meal.foods ?? []) : (meal.caloriesSummary ?? 0)) * multiplier;

/** Whether a selected meal has more calories than the server accepts. */
export const hasTooManyCalories = (
  selected: readonly SelectedMeal[],
  findMeal: (id: SelectedMeal['id']) => TileMeal | undefined,
) =>
  selected.some(({ id, multiplier }) => {
    const meal = findMeal(id);
    return meal && countCalories(meal, multiplier) > MAX_CALORIES_PER_MEAL;
  });

/** "Yesterday · 450 Cal", with the calories for the selected number of servings. */
export const getMealSubtitle = (meal: TileMeal, multiplier: number) => {
  const calories = countCalories(meal, multiplier);
  return [
    isPastMeal(meal) && formatDate(meal.fromDate),
    calories > 0 && `${formatNumber(calories, 0)} ${strings.mealTrackerStrings.caloriesShortenText}`,
  ]
    .filter(Boolean)
    .join(' · ');
};

/** The description or the foods of a past meal, because it has no name. */
export const getMealContent = (meal: TileMeal) =>
  isPastMeal(meal) ? meal.description || (meal.foods ?? []).map(({ name }) => name).join(', ') : undefined;

export const getMealImageSource = (meal: TileMeal, headers: Record<string, string>): CachedSource | undefined => {
  if (isPastMeal(meal)) {
    const { hasImage, mealPhotoId, mealGuid, modifiedAt } = meal;
    return hasImage && mealPhotoId
      ? { uri: getMealUri(mealPhotoId, mealGuid, 'thumbnail', modifiedAt), headers }
      : undefined;
  }
  const { id, mediaType, modified, thumbnailUrl } = meal.media ?? {};
  if (mediaType === 'image' && id) return { uri: getSavedMealPhotoUri(id, modified), headers };
  const uri = thumbnailUrl?.sd ?? thumbnailUrl?.hd;
  return uri ? { uri } : undefined;
};
