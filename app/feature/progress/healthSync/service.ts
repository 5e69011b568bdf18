import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { healthDataPaths as paths } from '@/feature/progress/healthSync/paths';
import type {
  BodyStatusEntry,
  GeneralEntry,
  HealthDataType,
  HealthEntry,
  SleepEntry,
  SleepPeriod,
} from '@/feature/progress/healthSync/types';
import type { HealthKitBridge } from '@/platform/health/types';

/** What phones, watches and partners have recorded of a user. */
export class HealthDataService {
  constructor(readonly service: RequestService) {}

  /** Takes the place of what this source has told of the kind and day before. */
  add$({ userID, type, date, source, data }: GeneralEntry) {
    return this.service.fetch$({ url: paths.add, body: { userID, type, date, source, data } }).pipe(onlyAccepted);
  }

  /** Takes the place of the sleep that it overlaps. */
  addSleep$({ userID, source, data }: SleepEntry) {
    return this.service.fetch$({ url: paths.addSleep, body: { userID, source, data } }).pipe(onlyAccepted);
  }

  addBodyStatus$(body: BodyStatusEntry) {
    return this.service.fetch$({ url: paths.addBodyStatus, body }).pipe(onlyAccepted);
  }

  getList$(body: { userID: number; type: HealthDataType; startDate: string; endDate: string }) {
    return this.service.fetch$<{ healthData?: Partial<HealthEntry>[] }>({ url: paths.getList, body }).pipe(
      map(({ data: { healthData = [] } }) => ({
        healthData: readList(healthData, 'id', 'date', 'data') as HealthEntry[],
      })),
    );
  }

  /** Times are in UTC. */
  getListSleep$(body: { userID: number; startTime: string; endTime: string }) {
    return this.service
      .fetch$<{ sleep?: SleepPeriod[] }>({ url: paths.getListSleep, body })
      .pipe(map(({ data: { sleep = [] } }) => ({ sleep: readList(sleep, 'type', 'startTime', 'endTime') })));
  }
}

declare module '@/core/store/state' {
  interface Services {
    healthDataService: HealthDataService;
    HealthKitManager: HealthKitBridge;
  }
}
