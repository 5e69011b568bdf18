import { map } from 'rxjs';
import { FetchCount } from '@/common/programs/types';
import type { WorkoutDef } from '@/common/workouts/types';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { planWorkoutPaths as paths } from '@/feature/planWorkouts/paths';
import type { PlannedDay, PlanWorkout } from '@/feature/planWorkouts/types';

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

  /** Creates the workout in the phase. */
  addWorkout$(body: { trainingPlanID: number; workoutDef: Omit<WorkoutDef, 'id' | 'userID'> }) {
    return this.service.fetch$({ url: `/${paths.addWorkout}`, body });
  }

  /** The days that a workout is planned for. */
  getDailyWorkoutList$(userID: number, workoutID: number) {
    return this.service
      .fetch$<{ dailyWorkouts: PlannedDay[] }>({ url: `/${paths.getDailyWorkoutList}`, body: { userID, workoutID } })
      .pipe(map(({ data }) => ({ data: { dailyWorkouts: readList(data.dailyWorkouts, 'id', 'date') } })));
  }
}

declare module '@/core/store/state' {
  interface Services {
    trainingPlanService: TrainingPlanService;
  }
}
