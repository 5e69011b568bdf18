import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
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

  deleteFromFavoriteMeal$(userId: number, mealTemplateId: number) {
    const record = records.mealTemplate(mealTemplateId);
    return this.service.remove$({ url: paths.delete, body: { userId, mealTemplateId }, record });
  }
}

declare module '@/core/store/state' {
  interface Services {
    favoriteMealsService: FavoriteMealsService;
  }
}
