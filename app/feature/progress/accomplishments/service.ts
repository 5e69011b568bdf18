import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { accomplishmentPaths as paths } from '@/feature/progress/accomplishments/paths';
import type {
  AccomplishmentRecord,
  AccomplishmentStat,
  AccomplishmentStatsPage,
  StatsCategory,
} from '@/feature/progress/accomplishments/types';

type Sent<Item> = Partial<Item>;

export class AccomplishmentsService {
  constructor(readonly service: RequestService) {}

  /** Loads a user's accomplishments, the newest first. */
  getAccomplishmentsList$(userID: number, start: number, count: number) {
    return this.service
      .read$<{ accomplishments?: Sent<AccomplishmentRecord>[] }>({
        url: paths.getList,
        body: { userID, start, count },
      })
      .pipe(
        map(({ data }) => ({
          accomplishments: readList(listIn(data, 'accomplishments'), 'accomplishmentID', 'type', 'dateTime').map(
            (record) => ({ ...record, data: record.data ?? {} }) as AccomplishmentRecord,
          ),
        })),
      );
  }

  /** Loads the badges of a category, or without one the newest badges of all types. */
  getAccomplishmentStatsList$(userID: number, start: number, count: number, category?: StatsCategory) {
    return this.service
      .read$<Sent<AccomplishmentStatsPage>>({ url: paths.getStatsList, body: { userID, start, count, category } })
      .pipe(
        map(({ data }): AccomplishmentStatsPage => {
          const stats = readList<AccomplishmentStat>(listIn(data, 'stats'), 'accomplishmentID', 'type');
          return { ...data, stats, total: data.total ?? 0 };
        }),
      );
  }
}

declare module '@/core/store/state' {
  interface Services {
    accomplishmentsService: AccomplishmentsService;
  }
}
