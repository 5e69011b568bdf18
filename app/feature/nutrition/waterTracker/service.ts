import { map } from 'rxjs';
import type { Look } from '@/core/server/additions';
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
    return this.service.read$<WaterDaysAnswer>({ url: paths.getList, body }).pipe(map(({ data }) => data));
  }

  getWaterTrackerDay$(body: WaterDayRequest) {
    return this.service.read$<WaterDayAnswer>({ url: paths.get, body }).pipe(map(({ data }) => data));
  }

  /** Gives the day as it is then, like `waterTrackerUpdateDay$`. */
  waterTrackerAdd$<Mark>(body: WaterAddRequest, look: Look<WaterDayAnswer, Mark>) {
    return this.service.add$<WaterDayAnswer, WaterDayAnswer, Mark>({ url: paths.add, body }, look);
  }

  waterTrackerUpdateDay$(body: WaterUpdateRequest) {
    const record = `water of ${body.userId} on ${body.date}`;
    return this.service.set$<WaterDayAnswer>({ url: paths.updateDay, body, record }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    waterTrackerService: WaterTrackerService;
  }
}
