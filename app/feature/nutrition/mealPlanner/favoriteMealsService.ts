import type { RequestService } from '@/core/server/RequestService';
import { favoriteMealPaths as paths } from '@/feature/nutrition/mealPlanner/paths';

/** The recipes and saved meals that a user has marked. */
export class FavoriteMealsService {
  constructor(readonly service: RequestService) {}

  getFavoriteMeal$(userId: number, mealTemplateId: number) {
    return this.service.fetch$<{ isFavorite?: boolean }>({ url: paths.get, body: { userId, mealTemplateId } });
  }

  addDiscoverToFavoriteMeal$(userId: number, mealTemplateId: number) {
    return this.service.fetch$({ url: paths.add, body: { userId, mealTemplateId } });
  }

  deleteFromFavoriteMeal$(userId: number, mealTemplateId: number) {
    return this.service.fetch$({ url: paths.delete, body: { userId, mealTemplateId } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    favoriteMealsService: FavoriteMealsService;
  }
}
