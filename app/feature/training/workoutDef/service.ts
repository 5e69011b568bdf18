import { firstValueFrom, map } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import { readEntries, withSentTypes } from '@/common/workouts/readExercises';
import type { WorkoutDef } from '@/common/workouts/types';
import { changesOf } from '@/core/server/mergeEdit';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup, RequestOptions } from '@/core/server/types';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { workoutDefPaths as paths } from '@/feature/training/workoutDef/paths';
import type { CopyType, ForceType, WorkoutListRequest } from '@/feature/training/workoutDef/types';

const readWorkout = (workout: WorkoutDef): WorkoutDef => ({
  ...workout,
  exercises: readEntries(workout.exercises),
});

/** The fields of a workout template that trainers edit. */
export type WorkoutContent = Partial<Pick<WorkoutDef, 'name' | 'rounds' | 'instructions' | 'exercises'>>;

/**
 * Adds the id from the exercise library to each exercise. When two versions of a workout template are merged, this id
 * identifies the exercises, because they have no id of their own.
 */
const withIds = ({ exercises, ...content }: WorkoutContent) => ({
  ...content,
  exercises: exercises?.map((entry) => ({ ...entry, exerciseID: entry.def.id })),
});

/**
 * Returns the content of a workout that trainers edit. Leaves out fields that can change without an edit, such as the URLs of
 * videos.
 */
const tasksOf = ({ instructions, exercises }: WorkoutContent) => ({
  instructions,
  exercises: exercises?.map(({ def: { id, sets, target, restTime, intervalTime } }) => ({
    ...{ id, sets, target, restTime, intervalTime },
  })),
});

type Summary = Omit<PlanWorkout, 'name'> & { title: string };

/** Loads and changes workout templates, which the code calls definitions. They belong to training plans and libraries. */
export class WorkoutDefService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(request: RequestOptions) {
    return this.service.read$<Data>(request).pipe(onlyAccepted);
  }

  /** Loads workout templates. Deleted ones are missing in the response. */
  get$(userId: number, ids: number[]) {
    return this.send$<{ workoutDef: WorkoutDef[] }>({ url: `/${paths.get}`, body: { userId, ids } }).pipe(
      map(({ data }) => ({ data: { workoutDef: readList(listIn(data, 'workoutDef'), readWorkout, 'id', 'type') } })),
    );
  }

  async get(userId: number, ids: number[]) {
    return (await firstValueFrom(this.get$(userId, ids))).data;
  }

  getOne$(userID: number, id: number) {
    return this.get$(userID, [id]).pipe(
      map(({ data }) => {
        const [workout]: (WorkoutDef | undefined)[] = data.workoutDef;
        if (workout) return workout;
        throw Object.assign(new Error('The workout has been deleted'), { response: { data: { code: 404 } } });
      }),
    );
  }

  /**
   * Saves a trainer's changes of a workout template. `toContent` converts the server's latest version into the format
   * that the trainer has edited, so that both can be compared.
   */
  set$(
    userID: number,
    id: number,
    { seen, edited }: Edit<WorkoutContent>,
    toContent: (latest: WorkoutDef) => WorkoutContent = (latest) => latest,
  ) {
    const changed = Object.keys(changesOf(seen, edited));
    return this.service.set$({
      url: `/${paths.set}`,
      record: records.workout(id),
      read$: (own) => new WorkoutDefService(own).getOne$(userID, id).pipe(map((latest) => withIds(toContent(latest)))),
      edit: { seen: withIds(seen), edited: withIds(edited) },
      texts: ['instructions', 'target'],
      keys: { exercises: 'exerciseID', stats: 'setID' },
      body: ({ exercises, ...merged }) => {
        const content = withSentTypes({ ...merged, exercises: exercises?.map(({ exerciseID, ...entry }) => entry) });
        const fields = Object.entries(content).filter(([name]) => changed.includes(name));
        return fields.length ? { workoutDef: { id, ...Object.fromEntries(fields) } } : undefined;
      },
    });
  }

  /** Deletes a workout template, but only if its content is still what the trainer has `seen`. */
  delete$(userID: number, workoutid: number, seen?: WorkoutContent) {
    return this.service.remove$({
      url: `/${paths.delete}`,
      body: { workoutid },
      record: records.workout(workoutid),
      replacesPending: true,
      read$: (own) => new WorkoutDefService(own).getOne$(userID, workoutid).pipe(map(tasksOf)),
      seen: seen && tasksOf(seen),
    });
  }

  /**
   * Copies a workout into a plan. Without a name, the copy gets the original's name. If the name is already used,
   * `forceType` determines whether the copy gets another name or replaces the existing workout.
   */
  copy$(
    workoutID: number,
    trainingPlanID: number,
    userID: number,
    name: string | null,
    look: Lookup<unknown, number[]>,
    forceType: ForceType | null = null,
  ) {
    const body = { workoutID, trainingPlanID, userID, name, tags: [], forceType, type: 'trainingPlan' };
    return this.service.add$({ url: `/${paths.copy}`, body }, look);
  }

  /** Tells whether the plan already has a workout with this name. */
  isExist$(name: string, trainingPlanID: number, userID: number, type: CopyType = 'trainingPlan') {
    const body = { type, userID, trainingPlanID, name };
    return this.send$<{ isExist: boolean }>({ url: `/${paths.isExist}`, body });
  }

  /** Loads a page of a library. `start` counts from 0. */
  getWorkoutList$({ view, userID, start = 0, count = 50, searchTerm, sort }: WorkoutListRequest) {
    const ask$ = (name?: string) => {
      const body = { view, userID, start, count, searchTerm: name, sort };
      return this.send$<{ workouts: Summary[]; total: number }>({ url: `/${paths.getList}`, body });
    };
    const found$ = searchTerm
      ? searchEither$(searchTerm, ask$, ({ data }) => data.total || data.workouts?.length || 0)
      : ask$();
    return found$.pipe(
      map(({ data }) => ({
        data: {
          workouts: readList(listIn(data, 'workouts'), 'id').map(
            ({ title, ...workout }): PlanWorkout => ({ ...workout, name: title }),
          ),
          total: data.total,
        },
      })),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    workoutDefService: WorkoutDefService;
  }
}
