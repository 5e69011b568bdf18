import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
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

/** Loads and saves the health data that phones, watches and other companies' apps have recorded. */
export class HealthDataService {
  constructor(readonly service: RequestService) {}

  /** Saves the data of a day. Replaces earlier data with the same type, day and source. */
  add$({ userID, type, date, source, data }: GeneralEntry) {
    const body = { userID, type, date, source, data };
    return this.service.set$({ url: paths.add, body, isPlain: true, record: records.healthDay(type, userID, date) });
  }

  /** Saves periods of sleep. They replace all sleep that they overlap. */
  addSleep$({ userID, source, data }: SleepEntry) {
    return this.service.set$({
      url: paths.addSleep,
      body: { userID, source, data },
      isPlain: true,
      record: records.sleep(userID),
    });
  }

  addBodyStatus$(body: BodyStatusEntry) {
    return this.service.set$({ url: paths.addBodyStatus, body, isPlain: true, record: records.bodyStats(body.userID) });
  }

  getList$(body: { userID: number; type: HealthDataType; startDate: string; endDate: string }) {
    return this.service.read$<{ healthData?: Partial<HealthEntry>[] }>({ url: paths.getList, body }).pipe(
      map(({ data: { healthData = [] } }) => ({
        healthData: readList(healthData, 'id', 'date', 'data') as HealthEntry[],
      })),
    );
  }

  /** Loads periods of sleep. All times are in UTC. */
  getListSleep$(body: { userID: number; startTime: string; endTime: string }) {
    return this.service
      .read$<{ sleep?: SleepPeriod[] }>({ url: paths.getListSleep, body })
      .pipe(map(({ data: { sleep = [] } }) => ({ sleep: readList(sleep, 'type', 'startTime', 'endTime') })));
  }
}

declare module '@/core/store/state' {
  interface Services {
    healthDataService: HealthDataService;
    HealthKitManager: HealthKitBridge;
  }
}
