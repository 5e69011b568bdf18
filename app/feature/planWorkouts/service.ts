import { FetchCount } from '@/common/programs/types';
import type { RequestService } from '@/core/server/RequestService';
import { planWorkoutPaths as paths } from '@/feature/planWorkouts/paths';
import type { PlanWorkout } from '@/feature/planWorkouts/types';

export class TrainingPlanService {
  constructor(readonly service: RequestService) {}

  /** One page of a phase's workouts, by name. */
  getWorkoutDefList$(userid: number, planId: number, start = 0, count: number = FetchCount.Initial) {
    const filter = { equipments: [], duration: null };
    return this.service.fetch$<{ workouts: PlanWorkout[]; total: number }>({
      url: `/${paths.getWorkoutDefList}`,
      body: { planId, userid, start, count, filter, sort: 'name' },
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    trainingPlanService: TrainingPlanService;
  }
}
