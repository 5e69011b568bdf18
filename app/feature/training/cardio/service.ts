import { catchError, map, of } from 'rxjs';
import type { TargetDetail } from '@/common/workouts/types';
import { getErrorResponseData, NOT_FOUND_CODE } from '@/core/requests/helpers';
import type { Look } from '@/core/server/additions';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService, Result } from '@/core/server/RequestService';
import type { ActivityEntry } from '@/feature/progress/healthSync/types';
import { cardioPaths as paths } from '@/feature/training/cardio/paths';
import type { CardioChange, CardioSaveResult, DailyCardio } from '@/feature/training/cardio/types';

const toEntry = (response: Result<Partial<DailyCardio>>): DailyCardio => {
  const { id, date, exerciseID, status = 'scheduled', name = '', ...rest } = response.data;
  if (!id || !date || !exerciseID) throw Object.assign(new Error('The answer holds no activity'), { response });
  return { ...rest, id, date, exerciseID, status, name };
};

export class CardioService {
  constructor(readonly service: RequestService) {}

  /** Plans an activity, and gives the new item's id. */
  add$(userID: number, exerciseID: number, date: string, targetDetail: TargetDetail | undefined, look: Look<number>) {
    const body = { userID, exerciseID, date, targetDetail, ...this.service.units() };
    return this.service.add$({ url: paths.add, body }, look, ({ id }: { id: number }) => id);
  }

  get$(userID: number, id: number) {
    const body = { userID, id, ...this.service.units() };
    return this.service.read$<Partial<DailyCardio>>({ url: paths.get, body }).pipe(onlyAccepted, map(toEntry));
  }

  /** Changes the fields that are given. */
  set$(userID: number, change: CardioChange) {
    const body = { userID, ...change, ...this.service.units() };
    const record = recordOf(change.id);
    return this.service
      .set$<Partial<CardioSaveResult>>({ url: `/${paths.set}`, body, record })
      .pipe(map(({ data }): CardioSaveResult => ({ ...data, id: data.id ?? change.id })));
  }

  /** The same with comments, which the server adds to those that are there. */
  setWithComments$(
    userID: number,
    change: CardioChange & { comments: { comment: string }[] },
    look: Look<CardioSaveResult>,
  ) {
    const body = { userID, ...change, ...this.service.units() };
    return this.service.add$({ url: `/${paths.set}`, body }, look, (data: Partial<CardioSaveResult>) => ({
      ...data,
      id: data.id ?? change.id,
    }));
  }

  /** Brings a workout of the phone's health store. One that the server knows is replaced. */
  sync$(body: ActivityEntry) {
    return this.service.set$({ url: paths.sync, body, record: `activities ${body.userID}` });
  }

  /** What others have deleted meanwhile is as gone as it should be. */
  delete$(userID: number, id: number) {
    return this.service.remove$({ url: paths.delete, body: { userID, id }, record: recordOf(id) }).pipe(
      catchError((failure) => {
        if (getErrorResponseData(failure)?.code === NOT_FOUND_CODE) return of(undefined);
        throw failure;
      }),
    );
  }
}

const recordOf = (id: number) => `cardio ${id}`;

declare module '@/core/store/state' {
  interface Services {
    cardioService: CardioService;
  }
}
