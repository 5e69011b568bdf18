import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { mealPlanPaths as paths } from '@/feature/mealPlanner/paths';
import type { MealPlanRecord } from '@/feature/mealPlanner/types';

export class MealPlanService {
  constructor(readonly service: RequestService) {}

  /** A client's meal plan. It is empty when there is none. */
  get$(userid: number) {
    return this.service.fetch$<MealPlanRecord>({ url: paths.get, body: { userid } }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    mealPlanService: MealPlanService;
  }
}
