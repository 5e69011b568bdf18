import type { RequestService } from '@/core/server/RequestService';
import { dailyWorkoutPaths as paths } from '@/feature/workoutTracker/paths';

/** The workouts that are planned for a day or were done on it. */
export class DailyWorkoutService {
  constructor(readonly service: RequestService) {}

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
