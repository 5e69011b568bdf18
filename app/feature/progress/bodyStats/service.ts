import { map } from 'rxjs';
import { NOT_FOUND_CODE } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import type { Lookup, Result } from '@/core/server/types';
import { bodyStatsPaths as paths } from '@/feature/progress/bodyStats/paths';
import { type BodyStatEntry, type BodyStatsToSave, CaliperSite } from '@/feature/progress/bodyStats/types';
import type { WeightGoal } from '@/feature/progress/celebration/types';
import type { SeenItem } from '@/feature/schedule/calendar/types';

type SeenStats = SeenItem & Partial<Pick<BodyStatEntry, 'bodyMeasures'>>;

type Sent = Partial<Omit<BodyStatEntry, 'bodyMeasures'>> & {
  bodyMeasures?: Partial<BodyStatEntry['bodyMeasures']>;
  /** An error code that tells why there is no entry. Even a successful response can contain it. */
  code?: number;
};

const toEntry = (response: Result<Sent>): BodyStatEntry => {
  const { id, date, status = 'scheduled', from, bodyMeasures, numberOfComments = 0 } = response.data;
  if (!id || !date) throw Object.assign(new Error('The answer holds no body stats'), { response });
  const caliperMode = bodyMeasures?.caliperMode === CaliperSite.Seven ? CaliperSite.Seven : CaliperSite.Three;
  // The server may add a time to the day.
  const day = date.slice(0, 10);
  return { id, date: day, status, from, numberOfComments, bodyMeasures: { ...bodyMeasures, caliperMode } };
};

/**
 * The response to a change of an entry. It contains the weight goal, because even a change to an old entry can achieve the
 * goal.
 */
type Changed = { goal?: WeightGoal };

export class BodyStatsService {
  constructor(readonly service: RequestService) {}

  /** Adds an empty entry to a day, and emits its id. */
  add$(userid: number, date: string, look: Lookup<number>) {
    const body = { userid, date, status: 'scheduled' };
    return this.service.add$({ url: paths.add, body }, look, ({ bodyStatsID }: { bodyStatsID: number }) => bodyStatsID);
  }

  /** Loads a day's entry. Emits `undefined` if there is none. */
  getByDate$(userid: number, date: string) {
    return this.service
      .read$<Sent>({
        url: paths.get,
        body: { userid, date, ...this.service.units() },
        validateStatus: (status) => (status >= 200 && status < 300) || status === NOT_FOUND_CODE,
      })
      .pipe(
        map(({ data, status }) =>
          data.code === NOT_FOUND_CODE ? undefined : toEntry({ data: { ...data, date }, status }),
        ),
      );
  }

  getByID$(userid: number, id: number) {
    return this.service
      .read$<Sent>({ url: paths.get, body: { userid, id, ...this.service.units() } })
      .pipe(map(toEntry));
  }

  /**
   * Saves the given measures. Sends the date of the server's current entry, because somebody else may have moved it to another
   * day.
   */
  set$(userid: number, { date: _, ...changes }: BodyStatsToSave) {
    const units = this.service.units();
    return this.service
      .set$<Changed, BodyStatEntry>({
        url: paths.set,
        record: records.bodyStats(userid),
        duplicateKey: changes,
        edit: (latest) => latest,
        read$: (own) => new BodyStatsService(own).getByID$(userid, changes.id),
        body: ({ date }) => ({ userid, ...changes, date, status: 'tracked', ...units }),
      })
      .pipe(map(({ data }) => data));
  }

  private whileSeen(userid: number, id: number, seen: SeenStats) {
    return {
      record: records.bodyStats(userid),
      read$: (own: RequestService) => new BodyStatsService(own).getByID$(userid, id),
      seen,
    };
  }

  move$(userid: number, id: number, date: string, seen: SeenItem) {
    const body = { userid, id, date, ...this.service.units() };
    return this.service
      .set$<Changed, BodyStatEntry>({ ...this.whileSeen(userid, id, seen), url: paths.set, body, isPlain: true })
      .pipe(map(({ data }) => data));
  }

  delete$(userid: number, date: string, id: number, seen: SeenStats) {
    const body = { userid, date, id };
    return this.service
      .remove$<Changed, BodyStatEntry>({ ...this.whileSeen(userid, id, seen), url: paths.delete, body })
      .pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    bodyStatsService: BodyStatsService;
  }
}
