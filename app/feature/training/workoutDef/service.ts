import { firstValueFrom, map } from 'rxjs';
import { readEntries } from '@/common/workouts/readExercises';
import type { WorkoutDef } from '@/common/workouts/types';
import type { Look } from '@/core/server/additions';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestOptions, RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { workoutDefPaths as paths } from '@/feature/training/workoutDef/paths';
import type { CopyType, ForceType, WorkoutListRequest } from '@/feature/training/workoutDef/types';

const readWorkout = (workout: WorkoutDef): WorkoutDef => ({
  ...workout,
  exercises: readEntries(workout.exercises),
});

type Summary = Omit<PlanWorkout, 'name'> & { title: string };

/** The definitions of workouts: in training plans and in libraries. */
export class WorkoutDefService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(request: RequestOptions) {
    return this.service.read$<Data>(request).pipe(onlyAccepted);
  }

  /** Those of the definitions that there still are. */
  get$(userId: number, ids: number[]) {
    return this.send$<{ workoutDef: WorkoutDef[] }>({ url: `/${paths.get}`, body: { userId, ids } }).pipe(
      map(({ data }) => ({ data: { workoutDef: readList(data.workoutDef, readWorkout, 'id', 'type') } })),
    );
  }

  async get(userId: number, ids: number[]) {
    return (await firstValueFrom(this.get$(userId, ids))).data;
  }

  /** Changes the fields that are given. */
  set$(workoutDef: Pick<WorkoutDef, 'id'> & Partial<WorkoutDef>) {
    return this.service.set$({ url: `/${paths.set}`, body: { workoutDef }, record: recordOf(workoutDef.id) });
  }

  delete$(workoutid: number) {
    return this.service.remove$({ url: `/${paths.delete}`, body: { workoutid }, record: recordOf(workoutid) });
  }

  /** Without a name the copy takes the original's. Where that is taken, `forceType` says what becomes of the other one. */
  copy$(
    workoutID: number,
    trainingPlanID: number,
    userID: number,
    name: string | null,
    look: Look<unknown, number[]>,
    forceType: ForceType | null = null,
  ) {
    const body = { workoutID, trainingPlanID, userID, name, tags: [], forceType, type: 'trainingPlan' };
    return this.service.add$({ url: `/${paths.copy}`, body }, look);
  }

  /** Is the name taken in the plan? */
  isExist$(name: string, trainingPlanID: number, userID: number, type: CopyType = 'trainingPlan') {
    const body = { type, userID, trainingPlanID, name };
    return this.send$<{ isExist: boolean }>({ url: `/${paths.isExist}`, body });
  }

  /** One page of a library, counted from 0. */
  getWorkoutList$({ view, userID, start = 0, count = 50, searchTerm, sort }: WorkoutListRequest) {
    const body = { view, userID, start, count, searchTerm, sort };
    return this.send$<{ workouts: Summary[]; total: number }>({ url: `/${paths.getList}`, body }).pipe(
      map(({ data: { workouts, total } }) => ({
        data: {
          workouts: readList(workouts, 'id').map(({ title, ...workout }): PlanWorkout => ({ ...workout, name: title })),
          total,
        },
      })),
    );
  }
}

const recordOf = (id: number) => `workout ${id}`;

declare module '@/core/store/state' {
  interface Services {
    workoutDefService: WorkoutDefService;
  }
}
