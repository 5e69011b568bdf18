import { map } from 'rxjs';
import type { WatchedStats } from '@/common/watch/types';
import { readEntries } from '@/common/workouts/readExercises';
import { type BrokenRecord, type DailyWorkout, type WorkoutExercise, workoutStatus } from '@/common/workouts/types';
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
type Saved = { dailyWorkoutIDs: number[]; brokenRecords?: BrokenRecord[]; milestoneWorkout?: number };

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
    return this.service.fetch$<Data>({ url: `/${url}`, body }).pipe(onlyAccepted);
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

  private save$(body: { dailyWorkouts: SentWorkout[] }) {
    return this.send$<Saved>(paths.set, body).pipe(
      map(({ data }) => {
        if (!data.dailyWorkoutIDs?.length) throw new Error('The answer lacks the ids of what was saved');
        return { data };
      }),
    );
  }

  /** Creates those whose id is 0, and changes the fields that are given of the others. */
  set$(body: { dailyWorkouts: SentWorkout[] }) {
    return this.save$({ ...body, ...this.service.units() });
  }

  /** Plans a definition for a day. */
  add$(workoutID: number, date: string, userID: number, messageID?: number) {
    return this.save$({ dailyWorkouts: [{ id: 0, workoutID, date, userID, messageID }] });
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
