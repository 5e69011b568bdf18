import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup } from '@/core/server/types';
import { waterTrackerPaths as paths } from '@/feature/nutrition/waterTracker/paths';
import type {
  WaterAddRequest,
  WaterDayAnswer,
  WaterDayRequest,
  WaterDaysAnswer,
  WaterDaysRequest,
  WaterEntry,
  WaterUpdateRequest,
} from '@/feature/nutrition/waterTracker/types';

type WaterEntries = Pick<WaterUpdateRequest, 'entries'>;

/** Requests for the water that clients drink. */
export class WaterTrackerService {
  constructor(readonly service: RequestService) {}

  getWaterTrackerList$(body: WaterDaysRequest) {
    return this.service.read$<WaterDaysAnswer>({ url: paths.getList, body }).pipe(map(({ data }) => data));
  }

  getWaterTrackerDay$(body: WaterDayRequest) {
    return this.service.read$<WaterDayAnswer>({ url: paths.get, body }).pipe(map(({ data }) => data));
  }

  /** Adds an entry and returns the updated day. */
  waterTrackerAdd$<Mark>(body: WaterAddRequest, look: Lookup<WaterDayAnswer, Mark>) {
    return this.service.add$<WaterDayAnswer, WaterDayAnswer, Mark>(
      { url: paths.add, body, record: records.water(body.userId, body.date) },
      look,
    );
  }

  /**
   * Saves the entries of a day and returns the updated day. The server deletes missing entries, so merges the edit with entries
   * that others have added.
   */
  waterTrackerUpdateDay$(day: WaterDayRequest, { seen, edited }: Edit<WaterEntry[]>) {
    return this.service
      .set$<WaterDayAnswer, WaterEntries>({
        url: paths.updateDay,
        record: records.water(day.userId, day.date),
        read$: (own) =>
          new WaterTrackerService(own)
            .getWaterTrackerDay$(day)
            .pipe(map((latest) => ({ entries: readList(latest.entries) }))),
        edit: { seen: { entries: seen }, edited: { entries: edited } },
        keys: { entries: 'waterEntryId' },
        texts: [],
        body: ({ entries }): WaterUpdateRequest => ({ ...day, entries }),
      })
      .pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    waterTrackerService: WaterTrackerService;
  }
}
