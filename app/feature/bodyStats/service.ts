import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { bodyStatsPaths as paths } from '@/feature/bodyStats/paths';

export class BodyStatsService {
  constructor(readonly service: RequestService) {}

  /** Plans an entry, and gives its id. */
  add$(userid: number, date: string) {
    const body = { userid, date, status: 'scheduled' };
    return this.service
      .fetch$<{ bodyStatsID: number }>({ url: paths.add, body })
      .pipe(map(({ data }) => data.bodyStatsID));
  }

  /** Changes the fields that are given. */
  set(fields: { userid: number; id: number; date: string }) {
    return this.service.fetch({ url: paths.set, body: { ...fields, ...this.service.units() } });
  }

  /** Deletes the day's entry when no id is given. */
  delete(userid: number, date: string, id?: number) {
    return this.service.fetch({ url: paths.delete, body: { userid, date, id } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    bodyStatsService: BodyStatsService;
  }
}
