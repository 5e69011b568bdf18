import { map, type Observable } from 'rxjs';
import { Ticks } from '@/common/workouts/ticks';
import type { TargetDetail } from '@/common/workouts/types';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import type { Lookup, Result } from '@/core/server/types';
import type { ActivityEntry } from '@/feature/progress/healthSync/types';
import { cardioPaths as paths } from '@/feature/training/cardio/paths';
import type { CardioChange, CardioSaveResult, DailyCardio, SeenCardio } from '@/feature/training/cardio/types';

const toEntry = (response: Result<Partial<DailyCardio>>): DailyCardio => {
  const { id, date, exerciseID, status = 'scheduled', name = '', ...rest } = response.data;
  if (!id || !date || !exerciseID) throw Object.assign(new Error('The answer holds no activity'), { response });
  return { ...rest, id, date, exerciseID, status, name };
};

type CardioFields = Omit<CardioChange, 'id'>;
type Changed = {
  seen?: CardioFields;
  edited: CardioChange;
  complete?: Complete;
  /** What the user has seen of the activity. If the server has more results by now, the change isn't sent. */
  known?: SeenCardio;
};
/**
 * A function that can adjust the user's change before it is sent. `latest` is the server's current version of the
 * activity.
 */
export type Complete = (change: CardioFields, latest: CardioFields) => CardioFields;

const toResult = (data: Partial<CardioSaveResult>, id: number): CardioSaveResult => ({ ...data, id: data.id ?? id });

export class CardioService {
  private readonly ticks = new Ticks();

  constructor(readonly service: RequestService) {}

  /** Adds a planned activity and returns the id of the new item. */
  add$(userID: number, exerciseID: number, date: string, targetDetail: TargetDetail | undefined, look: Lookup<number>) {
    const body = { userID, exerciseID, date, targetDetail, ...this.service.units() };
    return this.service.add$({ url: paths.add, body }, look, ({ id }: { id: number }) => id);
  }

  get$(userID: number, id: number) {
    const body = { userID, id, ...this.service.units() };
    return this.service.read$<Partial<DailyCardio>>({ url: paths.get, body }).pipe(onlyAccepted, map(toEntry));
  }

  /**
   * Returns request options that compare the results on the server with `known`, the results that the user has seen. If
   * the server has more, the change isn't sent.
   */
  private whileKnown(userID: number, id: number, known: SeenCardio = {}) {
    const { status, ...stats } = known;
    return {
      record: records.cardio(id),
      read$: (own: RequestService): Observable<CardioFields> => new CardioService(own).get$(userID, id),
      seen: this.ticks.has(id) ? stats : known,
    };
  }

  private makeChange(userID: number, { seen, edited, complete = (change) => change, known }: Changed) {
    const { id, ...fields } = edited;
    const names = Object.entries(fields).flatMap(([name, value]) => (value === undefined ? [] : [name]));
    const pick = (merged: CardioFields) =>
      Object.fromEntries(names.map((name) => [name, merged[name as keyof CardioFields] ?? null]));
    // Leave out the old status, so that the new one always counts as a change. New results then mark the activity as
    // completed, even if another user has just changed it back to "scheduled".
    const before = { ...seen, status: undefined };
    return {
      url: `/${paths.set}`,
      ...this.whileKnown(userID, id, known),
      edit: { seen: before, edited: { ...before, ...fields } },
      // Merge the text of the target if another user has also edited it.
      texts: ['text'] as const,
      body: (merged: CardioFields, own: RequestService) => ({
        userID,
        id,
        ...complete(pick(merged), merged),
        ...own.units(),
      }),
    };
  }

  private follow({ edited: { id, status } }: Changed) {
    return this.ticks.follow(id, status, this.service);
  }

  /**
   * Changes the given fields of an activity. Merges them into the server's current version, because another user may
   * have changed the activity too.
   */
  set$(userID: number, changed: Changed) {
    return this.service.set$<Partial<CardioSaveResult>, CardioFields>(this.makeChange(userID, changed)).pipe(
      map(({ data }) => toResult(data, changed.edited.id)),
      this.follow(changed),
    );
  }

  /** Saves a change like `set$`, together with comments. */
  setWithComments$(
    userID: number,
    changed: Changed,
    comments: { comment: string }[],
    look: Pick<Lookup<CardioSaveResult>, 'find$'>,
  ) {
    const { body, ...change } = this.makeChange(userID, changed);
    return this.service
      .add$(
        { ...change, body: (merged: CardioFields, own: RequestService) => ({ ...body(merged, own), comments }) },
        { ...look, duplicateKey: [changed.edited, comments] },
        (data: Partial<CardioSaveResult>) => toResult(data, changed.edited.id),
      )
      .pipe(this.follow(changed));
  }

  /** Sends a workout from the phone's health store. Replaces it if the server already has it. */
  sync$(body: ActivityEntry) {
    return this.service.set$({ url: paths.sync, body, isPlain: true, record: records.activities(body.userID) });
  }

  delete$(userID: number, id: number, known: SeenCardio) {
    return this.service.remove$({
      ...this.whileKnown(userID, id, known),
      url: paths.delete,
      body: { userID, id },
      replacesPending: true,
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    cardioService: CardioService;
  }
}
