import { firstValueFrom, from } from 'rxjs';
import type { BodystatUnit } from '@/common/user/requests/types';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Look, Result } from '@/core/server/types';
import { fmsPaths as paths } from '@/feature/progress/fms/paths';
import type { FmsRecord } from '@/feature/progress/fms/types';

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

export class FmsService {
  constructor(readonly service: RequestService) {}

  async get(userid: number, id: number) {
    const body = { userid, id, ...this.service.units() };
    return toRecord(await firstValueFrom(this.service.read$({ url: paths.get, body })));
  }

  /** Plans a movement screen, and gives its id. */
  add$(userid: number, date: string, look: Look<number>) {
    return this.service.add$({ url: paths.add, body: { userid, date } }, look, ({ id }: { id: number }) => id);
  }

  change$(id: number, change: { date: string } | { type: FmsRecord['type'] }) {
    return this.service.set$({ url: paths.set, body: { id, ...change }, record: records.movementScreen(id) });
  }

  /** With it the movement screen is done. */
  save$(edit: Edit<FmsRecord>, unitBodystats: BodystatUnit) {
    const { id, userID } = edit.seen;
    return this.service.set$({
      url: paths.set,
      record: records.movementScreen(id),
      read$: (own) => from(new FmsService(own).get(userID, id)),
      edit,
      keys: { exercises: 'type' },
      body: (record) => ({ ...record, status: 'tracked', unitBodystats }),
    });
  }

  delete$(id: number) {
    return this.service.remove$({ url: paths.delete, body: { id }, record: records.movementScreen(id) });
  }
}

declare module '@/core/store/state' {
  interface Services {
    fmsService: FmsService;
  }
}
