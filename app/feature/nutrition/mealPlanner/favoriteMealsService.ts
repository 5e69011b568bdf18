import { map } from 'rxjs';
import { MealTemplateType, type SavedMealListItem } from '@/common/nutrition/types';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { toSeenTemplate } from '@/feature/nutrition/dailyNutrition/seen';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { favoriteMealPaths as paths } from '@/feature/nutrition/mealPlanner/paths';

/** Requests for a client's favourite recipes and saved meals. */
export class FavoriteMealsService {
  constructor(readonly service: RequestService) {}

  getFavoriteMeal$(userId: number, mealTemplateId: number) {
    return this.service.read$<{ isFavorite?: boolean }>({ url: paths.get, body: { userId, mealTemplateId } });
  }

  addDiscoverToFavoriteMeal$(userId: number, mealTemplateId: number) {
    const record = records.mealTemplate(mealTemplateId);
    return this.service.set$({ url: paths.add, body: { userId, mealTemplateId }, record });
  }

  /**
   * Removes a favourite. A meal that the user has saved exists only as a favourite, so this deletes it. Fails if the meal has
   * changed since the user has `seen` it in a list.
   */
  deleteFromFavoriteMeal$(userId: number, mealTemplateId: number, seen?: SavedMealListItem) {
    const request = {
      url: paths.delete,
      record: records.mealTemplate(mealTemplateId),
      body: { userId, mealTemplateId },
    };
    if (seen?.templateType !== MealTemplateType.user) return this.service.remove$(request);
    return this.service.remove$({
      ...request,
      read$: (own) =>
        new DailyNutritionService(own).getSavedMeal$(mealTemplateId).pipe(map(({ data }) => toSeenTemplate(data))),
      seen: toSeenTemplate(seen),
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    favoriteMealsService: FavoriteMealsService;
  }
}
