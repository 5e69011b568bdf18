import { map } from 'rxjs';
import type { WatchedStats } from '@/common/watch/types';
import { readEntries } from '@/common/workouts/readExercises';
import { type BrokenRecord, type DailyWorkout, type WorkoutExercise, workoutStatus } from '@/common/workouts/types';
import type { Look } from '@/core/server/additions';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { dailyWorkoutPaths as paths } from '@/feature/training/workoutTracker/paths';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

export type SentWorkout = Omit<Partial<WorkoutToSave>, 'exercises' | 'trackingStats'> & {
  id: number;
  trackingStats?: { stats?: Partial<WatchedStats> };
  /** `null` takes them all out. */
  exercises?: WorkoutExercise<number | null>[] | null;
  /** To be added to those that the workout has; `rpe` says how hard it felt. */
  comments?: { comment: string; rpe?: number }[];
};
/** In the order sent. A saved workout can get a new id. */
export type Saved = { dailyWorkoutIDs: number[]; brokenRecords?: BrokenRecord[]; milestoneWorkout?: number };

const toSaved = (saved: Saved) => {
  if (!saved.dailyWorkoutIDs?.length) throw new Error('The answer lacks the ids of what was saved');
  return saved;
};

/** With those that had arrived before, which may lack what was changed since. */
export type Created = { ids: number[]; arrived?: DailyWorkout[] };

const readWorkout = ({
  name = '',
  status = workoutStatus.scheduled,
  exercises,
  ...workout
}: DailyWorkout): DailyWorkout => ({ ...workout, name, status, exercises: readEntries(exercises) });

/** The workouts that are planned for a day or were done on it. */
export class DailyWorkoutService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(url: string, body: object) {
    return this.service.read$<Data>({ url: `/${url}`, body }).pipe(onlyAccepted);
  }

  /** Those of the workouts that there still are. */
  get$(userId: number, ids: number[]) {
    return this.send$<{ dailyWorkouts: DailyWorkout[] }>(paths.get, { userId, ids }).pipe(
      map(({ data }) => ({ data: { dailyWorkouts: readList(data.dailyWorkouts, readWorkout, 'id') } })),
    );
  }

  /** What the client has noted down for a workout. */
  getNote$(id: number) {
    return this.send$<{ note?: string }>(paths.getNote, { id });
  }

  saveNote$(id: number, note: string) {
    return this.service.set$({ url: `/${paths.saveNote}`, body: { id, note }, record: `workout note ${id}` });
  }

  /** Changes the fields that are given of workouts that there are. */
  set$([workout, ...more]: (SentWorkout & { comments?: undefined })[]) {
    const body = { dailyWorkouts: [workout, ...more], ...this.service.units() };
    return this.service
      .set$<Saved>({ url: `/${paths.set}`, body, record: recordOf(workout.id) })
      .pipe(map(({ data }) => toSaved(data)));
  }

  /** The same with comments, which the server adds to those that are there. */
  setWithComments$(workout: SentWorkout, look: Look<Saved, number>) {
    const body = { dailyWorkouts: [workout], ...this.service.units() };
    return this.service.add$({ url: `/${paths.set}`, body }, look, toSaved);
  }

  /** Creates workouts, and gives their ids. */
  create$<Mark>(workouts: Omit<SentWorkout, 'id'>[], look: Look<Created, Mark>) {
    const dailyWorkouts = workouts.map((workout) => ({ ...workout, id: 0 }));
    const body = { dailyWorkouts, ...this.service.units() };
    return this.service.add$(
      { url: `/${paths.set}`, body },
      look,
      (data: Saved): Created => ({
        ids: toSaved(data).dailyWorkoutIDs,
      }),
    );
  }

  /** Plans a definition for a day, and gives the id. */
  add$(workoutID: number, date: string, userID: number, look: Look<number>, messageID?: number) {
    const body = { dailyWorkouts: [{ id: 0, workoutID, date, userID, messageID }] };
    return this.service.add$({ url: `/${paths.set}`, body }, look, (data: Saved) => toSaved(data).dailyWorkoutIDs[0]);
  }

  moveToDate$(id: number, userID: number, date: string) {
    const body = { dailyWorkouts: [{ id, userID, date }] };
    return this.service.set$({ url: `/${paths.set}`, body, record: recordOf(id) });
  }

  delete$(ids: number[], userID: number) {
    return this.service.remove$({ url: `/${paths.delete}`, body: { ids, userID }, record: recordOf(ids[0]) });
  }

  /** The workout can get a new id by it, too. */
  setStatus$(id: number, userID: number, status: 'scheduled' | 'tracked') {
    const body = { id, userID, status };
    return this.service.set$<{ id: number }>({ url: `/${paths.setStatus}`, body, record: recordOf(id) });
  }
}

const recordOf = (id: number) => `daily workout ${id}`;

declare module '@/core/store/state' {
  interface Services {
    dailyWorkoutService: DailyWorkoutService;
  }
}
