import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { waterTrackerPaths as paths } from '@/feature/nutrition/waterTracker/paths';
import type {
  WaterAddRequest,
  WaterDayAnswer,
  WaterDayRequest,
  WaterDaysAnswer,
  WaterDaysRequest,
  WaterUpdateRequest,
} from '@/feature/nutrition/waterTracker/types';

/** What clients drink in a day. */
export class WaterTrackerService {
  constructor(readonly service: RequestService) {}

  getWaterTrackerList$(body: WaterDaysRequest) {
    return this.service.fetch$<WaterDaysAnswer>({ url: paths.getList, body }).pipe(map(({ data }) => data));
  }

  getWaterTrackerDay$(body: WaterDayRequest) {
    return this.service.fetch$<WaterDayAnswer>({ url: paths.get, body }).pipe(map(({ data }) => data));
  }

  /** Gives the day as it is then, like `waterTrackerUpdateDay$`. */
  waterTrackerAdd$(body: WaterAddRequest) {
    return this.service.fetch$<WaterDayAnswer>({ url: paths.add, body }).pipe(map(({ data }) => data));
  }

  waterTrackerUpdateDay$(body: WaterUpdateRequest) {
    return this.service.fetch$<WaterDayAnswer>({ url: paths.updateDay, body }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    waterTrackerService: WaterTrackerService;
  }
}
