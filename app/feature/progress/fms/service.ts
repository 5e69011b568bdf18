import { map } from 'rxjs';
import type { BodystatUnit } from '@/common/user/requests/types';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup, Result } from '@/core/server/types';
import { fmsPaths as paths } from '@/feature/progress/fms/paths';
import type { FmsRecord } from '@/feature/progress/fms/types';
import type { SeenItem } from '@/feature/schedule/calendar/types';

type SeenFms = SeenItem & Partial<Pick<FmsRecord, 'exercises'>>;

/**
 * Returns the movement screening in a response. Throws if there is none, because even a successful response can contain a
 * refusal.
 */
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

  get$(userid: number, id: number) {
    const body = { userid, id, ...this.service.units() };
    return this.service.read$({ url: paths.get, body }).pipe(map(toRecord));
  }

  /** Plans a movement screening, and emits its id. */
  add$(userid: number, date: string, look: Lookup<number>) {
    return this.service.add$({ url: paths.add, body: { userid, date } }, look, ({ id }: { id: number }) => id);
  }

  private whileSeen(userid: number, id: number, seen: SeenFms) {
    return {
      record: records.movementScreen(id),
      read$: (own: RequestService) => new FmsService(own).get$(userid, id),
      seen,
    };
  }

  change$(userid: number, id: number, change: { date: string } | { type: FmsRecord['type'] }, seen: SeenItem) {
    const body = { id, ...change };
    const guard = this.whileSeen(userid, id, seen);
    return this.service.set$<unknown, FmsRecord>({ ...guard, url: paths.set, body, isPlain: true });
  }

  /** Saves the scores, and marks the movement screening as tracked. */
  save$(edit: Edit<FmsRecord>, unitBodystats: BodystatUnit) {
    const { id, userID } = edit.seen;
    return this.service.set$({
      url: paths.set,
      record: records.movementScreen(id),
      read$: (own) => new FmsService(own).get$(userID, id),
      edit,
      keys: { exercises: 'type' },
      texts: ['notes'],
      body: (record) => ({ ...record, status: 'tracked', unitBodystats }),
    });
  }

  delete$(userid: number, id: number, seen: SeenFms) {
    const guard = this.whileSeen(userid, id, seen);
    return this.service.remove$<unknown, FmsRecord>({ ...guard, url: paths.delete, body: { id } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    fmsService: FmsService;
  }
}
