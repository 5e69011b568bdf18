import { map } from 'rxjs';
import type { TargetDetail } from '@/common/workouts/types';
import type { RequestService } from '@/core/server/RequestService';
import { cardioPaths as paths } from '@/feature/cardio/paths';

export class CardioService {
  constructor(readonly service: RequestService) {}

  /** Plans an activity, and gives the new item's id. */
  add$(userID: number, exerciseID: number, date: string, targetDetail?: TargetDetail) {
    const body = { userID, exerciseID, date, targetDetail, ...this.service.units() };
    return this.service.fetch$<{ id: number }>({ url: paths.add, body }).pipe(map(({ data }) => data.id));
  }

  /** Changes the fields that are given. */
  set$(userID: number, fields: { id: number; date?: string; status?: 'scheduled' | 'tracked' }) {
    return this.service.fetch$({ url: `/${paths.set}`, body: { userID, ...fields, ...this.service.units() } });
  }

  delete(userID: number, id: number) {
    return this.service.fetch({ url: paths.delete, body: { userID, id } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    cardioService: CardioService;
  }
}
