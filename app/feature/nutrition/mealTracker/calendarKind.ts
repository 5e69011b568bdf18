import { strings } from '@/core/strings/strings';
import { openNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { prepareMealPhotosForRender } from '@/feature/nutrition/mealTracker/mealPhotos';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';

/**
 * Describes how the calendar shows a day's meals. The calendar has one entry for all meals of a day. Single meals are added and
 * deleted on the day's own screen.
 */
export const nutritionKind: CalendarKind<'nutrition'> = {
  label: strings.thingsToDo.nutrition,
  status: calendarImages.meals,
  getTarget: () => calendarImages.targetIcons.meals,
  getSubtitle({ detail: { calories = 0, proteinGrams = 0, carbsGrams = 0, fatGrams = 0 } }) {
    const amounts = [calories, proteinGrams, carbsGrams, fatGrams];
    const [energy, protein, carbs, fat] = amounts.map(Math.round);
    return amounts.some((amount) => amount > 0) ? [strings.calendar.nutrition(energy, protein, carbs, fat)] : [];
  },
  getPhotos({ detail: { mealPhoto, meals } }, { getMealPhoto }) {
    if (!mealPhoto?.id || !meals?.length) return undefined;
    const { photosToRender, placeholderNumber } = prepareMealPhotosForRender(meals);
    const photos = photosToRender.map(({ mealGuid, modifiedAt }) =>
      getMealPhoto(mealPhoto.id, mealGuid, 'thumbnail', modifiedAt),
    );
    return { photos, more: placeholderNumber };
  },
  open: ({ id, date }) => openNutrition({ id, date, openVertical: true }),
};
