import { map } from 'rxjs';
import { MealTemplateType, type SavedMealListItem } from '@/common/nutrition/types';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { toSeenTemplate } from '@/feature/nutrition/dailyNutrition/seen';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { favoriteMealPaths as paths } from '@/feature/nutrition/mealPlanner/paths';

/** The recipes and saved meals that a user has marked. */
export class FavoriteMealsService {
  constructor(readonly service: RequestService) {}

  getFavoriteMeal$(userId: number, mealTemplateId: number) {
    return this.service.read$<{ isFavorite?: boolean }>({ url: paths.get, body: { userId, mealTemplateId } });
  }

  addDiscoverToFavoriteMeal$(userId: number, mealTemplateId: number) {
    const record = records.mealTemplate(mealTemplateId);
    return this.service.set$({ url: paths.add, body: { userId, mealTemplateId }, record });
  }

  /** A meal that the user has saved is nowhere else: it stays should it be another one by now than they have `seen` in a list. */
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
