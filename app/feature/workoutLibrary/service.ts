import type { RequestService } from '@/core/server/RequestService';
import type { PlanWorkout } from '@/feature/planWorkouts/types';
import { workoutLibraryPaths as paths } from '@/feature/workoutLibrary/paths';
import type { LibraryView } from '@/feature/workoutLibrary/types';

const PAGE = 20;

export class WorkoutDefService {
  constructor(readonly service: RequestService) {}

  getWorkoutList$(view: LibraryView, userID: number, start = 0) {
    return this.service.fetch$<{ workouts: PlanWorkout[]; total: number }>({
      url: `/${paths.getList}`,
      body: { view, userID, start, count: PAGE, sort: 'name' },
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    workoutDefService: WorkoutDefService;
  }
}
