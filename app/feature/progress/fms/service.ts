import { map } from 'rxjs';
import type { RequestService, Result } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { fmsPaths as paths } from '@/feature/progress/fms/paths';
import type { FmsRecord } from '@/feature/progress/fms/types';

const SUCCESS = 0;

/** A successful request can bring a refusal, or nothing. */
const toRecord = (response: Result<Partial<FmsRecord>>): FmsRecord => {
  const { id, userID, date, type, status = 'scheduled', score, exercises = [] } = response.data;
  if (!id || !userID || !date) throw Object.assign(new Error('The answer holds no movement screen'), { response });
  return {
    id,
    userID,
    date,
    type: type === 'modified' ? 'modified' : 'full',
    status,
    score,
    exercises: readList(exercises, 'type'),
  };
};

type Changes = Pick<FmsRecord, 'id'> & Partial<FmsRecord> & { unitBodystats?: string };

export class FmsService {
  constructor(readonly service: RequestService) {}

  async get(userid: number, id: number) {
    return toRecord(await this.service.fetch({ url: paths.get, body: { userid, id, ...this.service.units() } }));
  }

  /** Plans a movement screen, and gives its id. */
  add$(userid: number, date: string) {
    return this.service
      .fetch$<{ id: number }>({ url: paths.add, body: { userid, date } })
      .pipe(map(({ data }) => data.id));
  }

  /** Changes the fields that are given. */
  async set(changes: Changes) {
    const response = await this.service.fetch<{ code?: number }>({ url: paths.set, body: changes });
    if (response.data.code !== SUCCESS) {
      throw Object.assign(new Error('The movement screen has not been saved'), { response });
    }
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
