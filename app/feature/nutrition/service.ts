import { map } from 'rxjs';
import type { DailyNutrition } from '@/common/nutrition/types';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { nutritionPaths as paths } from '@/feature/nutrition/paths';

/** What users eat, by day. */
export class DailyNutritionService {
  constructor(readonly service: RequestService) {}

  /** The days on which something was written down. */
  getList$(userID: number, startDate: string, endDate: string) {
    return this.service
      .fetch$<{ nutrition?: DailyNutrition[] }>({ url: paths.getList, body: { userID, startDate, endDate } })
      .pipe(map(({ data: { nutrition = [] } }) => ({ nutrition: readList(nutrition, 'date') })));
  }
}

declare module '@/core/store/state' {
  interface Services {
    dailyNutritionService: DailyNutritionService;
  }
}
