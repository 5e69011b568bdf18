import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { fmsPaths as paths } from '@/feature/fms/paths';

/** Movement screens. */
export class FmsService {
  constructor(readonly service: RequestService) {}

  /** Plans a movement screen, and gives its id. */
  add$(userid: number, date: string) {
    return this.service
      .fetch$<{ id: number }>({ url: paths.add, body: { userid, date } })
      .pipe(map(({ data }) => data.id));
  }

  /** Changes the fields that are given. */
  set(fields: { id: number; date: string }) {
    return this.service.fetch({ url: paths.set, body: fields });
  }

  delete(id: number) {
    return this.service.fetch({ url: paths.delete, body: { id } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    fmsService: FmsService;
  }
}
