import { map } from 'rxjs';
import type { WatchedStats } from '@/common/watch/types';
import { alignDay, dayKeys } from '@/common/workouts/layWorkout';
import { readEntries } from '@/common/workouts/readExercises';
import {
  type BrokenRecord,
  type DailyWorkout,
  type WorkoutExercise,
  type WorkoutStatus,
  workoutStatus,
} from '@/common/workouts/types';
import { NOT_FOUND_CODE } from '@/core/requests/helpers';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Look, Read } from '@/core/server/types';
import type { MoveItem } from '@/feature/schedule/calendar/types';
import { dailyWorkoutPaths as paths } from '@/feature/training/workoutTracker/paths';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/** What somebody changes of a workout that its client, trainers and a watch write. */
export type DayChange = {
  /** Gives it in the form in which it was edited. */
  read$: Read<WorkoutToSave>;
  edit: Edit<WorkoutToSave>;
  /** What is sent of it, once the edit lies over what is there. */
  toSent: (laid: WorkoutToSave) => SentWorkout;
};

type Planned = { date: string; status?: WorkoutStatus };
const planned = { status: workoutStatus.scheduled };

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

  getOne$(userID: number, id: number) {
    return this.get$(userID, [id]).pipe(
      map(({ data }) => {
        const [workout]: (DailyWorkout | undefined)[] = data.dailyWorkouts;
        if (workout) return workout;
        throw Object.assign(new Error('The workout has been deleted'), { response: { data: { code: 404 } } });
      }),
    );
  }

  /** What the client has noted down for a workout. */
  getNote$(id: number) {
    return this.send$<{ note?: string }>(paths.getNote, { id });
  }

  saveNote$(id: number, note: string) {
    return this.service.set$({ url: `/${paths.saveNote}`, body: { id, note }, record: records.workoutNote(id) });
  }

  /** `wish` is what the edit doesn't tell. */
  set$(change: DayChange, wish?: unknown) {
    return this.service
      .set$<Saved, WorkoutToSave>({ ...this.toChange(change), wish })
      .pipe(map(({ data }) => toSaved(data)));
  }

  private toChange({ read$, edit, toSent }: DayChange) {
    return {
      url: `/${paths.set}`,
      record: records.dailyWorkout(edit.seen.id),
      read$,
      edit,
      keys: dayKeys,
      align: alignDay,
      body: (laid: WorkoutToSave, own: RequestService) => ({ dailyWorkouts: [toSent(laid)], ...own.units() }),
    };
  }

  /** The same with comments, which the server adds to those that are there. `look` tells the wish from others. */
  setWithComments$(change: DayChange, look: Look<Saved, number> & { wish: NonNullable<unknown> }) {
    return this.service.add$(this.toChange(change), look, toSaved);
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

  /** One that `wasPlanned` when the user decided about it stays should it be done by now. */
  moveToDate$(userID: number, id: number, { date, newDate }: Pick<MoveItem, 'date' | 'newDate'>, wasPlanned: boolean) {
    return this.service.set$<unknown, Planned>({
      url: `/${paths.set}`,
      record: records.dailyWorkout(id),
      read$: (own) =>
        new DailyWorkoutService(own).getOne$(userID, id).pipe(map(({ date, status }) => ({ date, status }))),
      edit: { seen: { date }, edited: { date: newDate } },
      seen: wasPlanned ? planned : undefined,
      body: ({ date }) => ({ dailyWorkouts: [{ id, userID, date }] }),
    });
  }

  /** The same holds here. With a `date` it is only taken out of that day: somebody may have moved it. */
  delete$(id: number, userID: number, wasPlanned: boolean, date?: string) {
    const body = { ids: [id], userID };
    const change = { url: `/${paths.delete}`, record: records.dailyWorkout(id), isLastWord: true } as const;
    if (!wasPlanned) return this.service.remove$({ ...change, body, isPlain: true });
    return this.service.remove$({
      ...change,
      read$: (own) => new DailyWorkoutService(own).getOne$(userID, id),
      body,
      when: (latest) => date === undefined || latest.date === date,
      seen: planned,
    });
  }

  /** Gives the id that the workout has from then on, unless that came with an answer that got lost. */
  setStatus$(id: number, userID: number, status: 'scheduled' | 'tracked') {
    const change = { url: `/${paths.setStatus}`, body: { id, userID, status }, record: records.dailyWorkout(id) };
    return this.service
      .set$<{ id?: number }>({ ...change, doneCodes: [NOT_FOUND_CODE] })
      .pipe(map(({ data }) => data.id));
  }
}

declare module '@/core/store/state' {
  interface Services {
    dailyWorkoutService: DailyWorkoutService;
  }
}
