import { map } from 'rxjs';
import { FetchCount, type PlanDurationType, type TrainingPlanPhase } from '@/common/programs/types';
import type { WorkoutDef } from '@/common/workouts/types';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { planWorkoutPaths as paths } from '@/feature/training/programs/phases/paths';
import type { PlannedDay, PlanWorkout, PlanWorkoutFilter } from '@/feature/training/programs/phases/types';

type NewPhase = Omit<TrainingPlanPhase, 'id'>;

/** The phases of the program that is a client's alone, and the workouts of any phase. */
export class TrainingPlanService {
  constructor(readonly service: RequestService) {}

  getAll$(userid: number) {
    return this.service
      .fetch$<{ plans: TrainingPlanPhase[] }>({ url: `/${paths.getList}`, body: { userid } })
      .pipe(map(({ data }) => ({ plans: readList(data.plans, 'id') })));
  }

  get$(planID: number, userID: number) {
    return this.send$(paths.get, { planID, userID, view: 'current' });
  }

  /** With `pushNextPlan` the phases that follow make room. */
  set$(plan: TrainingPlanPhase, pushNextPlan = false) {
    return this.send$(`/${paths.set}`, { plan, pushNextPlan });
  }

  add$(userid: number, plan: NewPhase) {
    return this.send$<{ id: number }>(paths.add, { userid, plan });
  }

  /** Copies the phase of this id, workouts and all. */
  saveAs$(id: number, plan: NewPhase) {
    return this.send$<{ id: number }>(paths.saveAs, { id, plan });
  }

  extend$(userID: number, id: number, duration: number, durationType: PlanDurationType) {
    const plan = { id, duration, durationType };
    return this.send$(`/${paths.extend}`, { userIDs: [userID], extendType: 'duration', plan });
  }

  /** Phase 0 stands for none: only the gap before `nextPlanID` is closed. */
  delete$(planid: number, closeGap: boolean, nextPlanID?: number) {
    return this.send$(`/${paths.delete}`, { planid, closeGap, nextPlanID });
  }

  /** One page of a phase's workouts. */
  getWorkoutDefList$(
    userid: number,
    planId: number,
    start = 0,
    count: number = FetchCount.Initial,
    filter?: Partial<Pick<PlanWorkoutFilter, 'equipments' | 'duration'>>,
    sort?: PlanWorkoutFilter['sort'],
  ) {
    return this.service
      .fetch$<{ workouts: PlanWorkout[]; total: number }>({
        url: `/${paths.getWorkoutDefList}`,
        body: { planId, userid, start, count, filter, sort },
      })
      .pipe(
        map(({ data }) => {
          const workouts = readList(data.workouts, 'id');
          return { data: { workouts, total: data.total ?? start + workouts.length } };
        }),
      );
  }

  /** Creates the workout in the phase. */
  addWorkout$(body: { trainingPlanID: number; workoutDef: Omit<WorkoutDef, 'id' | 'userID'> }) {
    return this.service.fetch$({ url: paths.addWorkout, body });
  }

  /** The days that a workout is planned for. */
  getDailyWorkoutList$(userID: number, workoutID: number) {
    return this.service
      .fetch$<{ dailyWorkouts: PlannedDay[] }>({ url: paths.getDailyWorkoutList, body: { userID, workoutID } })
      .pipe(map(({ data }) => ({ data: { dailyWorkouts: readList(data.dailyWorkouts, 'id', 'date') } })));
  }

  private send$<Answer>(url: string, body: object) {
    return this.service.fetch$<Answer>({ url, body }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    trainingPlanService: TrainingPlanService;
  }
}
