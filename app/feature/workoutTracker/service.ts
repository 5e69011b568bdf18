import { map } from 'rxjs';
import type { DailyWorkout } from '@/common/workouts/types';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { dailyWorkoutPaths as paths } from '@/feature/workoutTracker/paths';

/** The workouts that are planned for a day or were done on it. */
export class DailyWorkoutService {
  constructor(readonly service: RequestService) {}

  get$(userId: number, ids: number[]) {
    return this.service
      .fetch$<{ dailyWorkouts: DailyWorkout[] }>({ url: `/${paths.get}`, body: { userId, ids } })
      .pipe(map(({ data }) => ({ data: { dailyWorkouts: readList(data.dailyWorkouts, 'id') } })));
  }

  /** Creates those whose id is 0, and changes the fields that are given of the others. */
  set$(body: { dailyWorkouts: (Partial<DailyWorkout> & Pick<DailyWorkout, 'id' | 'userID'>)[] }) {
    return this.service.fetch$<{ dailyWorkoutIDs: number[] }>({
      url: `/${paths.set}`,
      body: { ...body, ...this.service.units() },
    });
  }

  /** Plans a definition for a day. */
  add$(workoutID: number, date: string, userID: number, messageID?: number) {
    const body = { dailyWorkouts: [{ id: 0, workoutID, date, userID, messageID }] };
    return this.service.fetch$<{ dailyWorkoutIDs: number[] }>({ url: `/${paths.set}`, body });
  }

  moveToDate$(id: number, userID: number, date: string) {
    return this.service.fetch$({ url: `/${paths.set}`, body: { dailyWorkouts: [{ id, userID, date }] } });
  }

  delete$(ids: number[], userID: number) {
    return this.service.fetch$({ url: `/${paths.delete}`, body: { ids, userID } });
  }

  setStatus$(id: number, userID: number, status: 'scheduled' | 'tracked') {
    return this.service.fetch$({ url: `/${paths.setStatus}`, body: { id, userID, status } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    dailyWorkoutService: DailyWorkoutService;
  }
}
