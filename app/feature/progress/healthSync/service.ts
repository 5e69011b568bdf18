import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { healthDataPaths as paths } from '@/feature/progress/healthSync/paths';
import type { HealthDataType, HealthEntry, SleepPeriod } from '@/feature/progress/healthSync/types';

/** What phones, watches and partners have recorded of a user. */
export class HealthDataService {
  constructor(readonly service: RequestService) {}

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
  }
}
