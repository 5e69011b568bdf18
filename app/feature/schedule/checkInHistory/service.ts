import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { checkInHistoryPaths } from '@/feature/schedule/checkInHistory/paths';
import type { CheckIn } from '@/feature/schedule/checkInHistory/types';

export class CheckInHistoryService {
  constructor(readonly service: RequestService) {}

  /** Loads the member's check-ins between two times in UTC. A `count` of 0 loads all. */
  fetchCheckInHistory$(startDateTimeUtc: string, endDateTimeUtc: string, start = 0, count = 0) {
    const body = { startDateTimeUtc, endDateTimeUtc, start, count };
    return this.service
      .read$<{ checkins?: CheckIn[] | null }>({ url: `/${checkInHistoryPaths.getHistory}`, body })
      .pipe(
        onlyAccepted,
        map(({ data }) => ({ checkins: readList(data.checkins ?? [], 'checkinDateTimeUtc') })),
      );
  }
}

declare module '@/core/store/state' {
  interface Services {
    checkInHistoryService: CheckInHistoryService;
  }
}
