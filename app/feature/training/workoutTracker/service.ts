import { catchError, map, mergeMap, type Observable, throwError } from 'rxjs';
import type { WatchedStats } from '@/common/watch/types';
import { alignDay, dayKeys } from '@/common/workouts/mergeWorkout';
import { readEntries } from '@/common/workouts/readExercises';
import { hasEnteredStats } from '@/common/workouts/stats';
import { Ticks } from '@/common/workouts/ticks';
import {
  type BrokenRecord,
  type DailyWorkout,
  type WorkoutExercise,
  type WorkoutStatus,
  workoutStatus,
} from '@/common/workouts/types';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData, NOT_FOUND_CODE, SUCCESS_CODE } from '@/core/requests/helpers';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup, Read } from '@/core/server/types';
import { CalendarService } from '@/feature/schedule/calendar/service';
import { type CalendarItem, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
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

/** What finds a day's workout again when it has got another id. */
export type KnownWorkout = Pick<DailyWorkout, 'id' | 'workoutID' | 'date' | 'fromProgram'> & {
  userID: number;
  status?: WorkoutStatus;
};
/** A workout as its user sees it. A row of the calendar doesn't tell what was written down. */
export type SeenWorkout = KnownWorkout & Partial<Pick<DailyWorkout, 'exercises'>>;

/** Is it a workout of this definition that is done, or else one that is merely planned? */
export const isWorkoutOf = (workoutID: number, isDone: boolean) => (item: CalendarItem) =>
  (item.status !== workoutStatus.scheduled) === isDone &&
  WORKOUT_KINDS.includes(item.type as (typeof WORKOUT_KINDS)[number]) &&
  (item.detail as { workoutID?: number }).workoutID === workoutID;

export const isDeleted = (failure: unknown) => getErrorType(getErrorResponseData(failure)) === ERRORS.ENTRY_DELETED;

/** What was written down, by exercise. Its videos' addresses, for one, change by themselves. */
const resultsOf = (exercises: DailyWorkout['exercises']) =>
  exercises
    ?.filter((entry) => hasEnteredStats({ exercises: [entry] }))
    .map(({ def, stats }) => ({ exerciseID: def.id, stats }));
type Latest = DailyWorkout & { results?: ReturnType<typeof resultsOf> };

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
  private readonly ticks = new Ticks();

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
        const response = { status: SUCCESS_CODE, data: { code: NOT_FOUND_CODE } };
        throw Object.assign(new Error('The workout has been deleted'), { response });
      }),
    );
  }

  /**
   * Reads a workout that others may have done since. A program's workout gets a new id when it is done, and is found by its day
   * and definition. Any other workout with that definition is a different one: a save would replace its results.
   */
  getLatest$({ userID, id, workoutID, date, fromProgram = true, status = workoutStatus.scheduled }: KnownWorkout) {
    return this.getOne$(userID, id).pipe(
      catchError((failure) => {
        const mayHaveNewID = fromProgram && workoutID > 0 && status === workoutStatus.scheduled;
        if (!isDeleted(failure) || !mayHaveNewID) throw failure;
        return new CalendarService(this.service).getDay$(userID, date).pipe(
          mergeMap((day) => {
            const done = day?.items.find(isWorkoutOf(workoutID, true));
            return done ? this.getOne$(userID, done.id) : throwError(() => failure);
          }),
        );
      }),
    );
  }

  /** What the client has noted down for a workout. */
  getNote$(id: number) {
    return this.send$<{ note?: string }>(paths.getNote, { id });
  }

  /** Nobody but the client writes it. */
  saveNote$(id: number, note: string) {
    const change = { url: `/${paths.saveNote}`, body: { id, note }, record: records.workoutNote(id) };
    return this.service.set$({ ...change, isPlain: true });
  }

  /** `wish` is what the edit doesn't tell. */
  set$(change: DayChange, duplicateKey?: unknown) {
    return this.service
      .set$<Saved, WorkoutToSave>({ ...this.toChange(change), duplicateKey })
      .pipe(map(({ data }) => toSaved(data)));
  }

  private toChange({ read$, edit, toSent }: DayChange) {
    return {
      url: `/${paths.set}`,
      record: records.dailyWorkout(edit.seen.id),
      read$,
      edit,
      texts: ['instructions', 'target'] as const,
      keys: dayKeys,
      align: alignDay,
      body: (laid: WorkoutToSave, own: RequestService) => ({ dailyWorkouts: [toSent(laid)], ...own.units() }),
    };
  }

  /** The same with comments, which the server adds to those that are there. `look` tells the wish from others. */
  setWithComments$(change: DayChange, look: Lookup<Saved, number> & { duplicateKey: NonNullable<unknown> }) {
    return this.service.add$(this.toChange(change), look, toSaved);
  }

  /** Creates workouts, and gives their ids. */
  create$<Mark>(workouts: Omit<SentWorkout, 'id'>[], look: Lookup<Created, Mark>) {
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
  add$(workoutID: number, date: string, userID: number, look: Lookup<number>, messageID?: number) {
    const body = { dailyWorkouts: [{ id: 0, workoutID, date, userID, messageID }] };
    return this.service.add$({ url: `/${paths.set}`, body }, look, (data: Saved) => toSaved(data).dailyWorkoutIDs[0]);
  }

  /** A workout stays as it is should it hold more by then than was `seen`. */
  private whileSeen({ exercises, ...workout }: SeenWorkout) {
    const status = this.ticks.has(workout.id) ? workoutStatus.tracked : workout.status;
    return {
      record: records.dailyWorkout(workout.id),
      read$: (own: RequestService): Observable<Latest> =>
        new DailyWorkoutService(own)
          .getLatest$(workout)
          .pipe(map((latest) => ({ ...latest, results: resultsOf(latest.exercises) }))),
      seen: {
        ...(status === workoutStatus.scheduled && { status }),
        ...(exercises && { results: resultsOf(exercises) }),
      },
    };
  }

  moveToDate$(workout: SeenWorkout, newDate: string) {
    const { userID } = workout;
    return this.service.set$({
      ...this.whileSeen(workout),
      url: `/${paths.set}`,
      edit: (latest: Latest) => ({ ...latest, date: newDate }),
      duplicateKey: newDate,
      body: ({ id, date }: Latest) => ({ dailyWorkouts: [{ id, userID, date }] }),
    });
  }

  /** With a `date` it is only taken out of that day: somebody may have moved it. */
  delete$(workout: SeenWorkout, date?: string) {
    const { userID } = workout;
    return this.service.remove$({
      ...this.whileSeen(workout),
      url: `/${paths.delete}`,
      replacesPending: true,
      when: (latest: Latest) => date === undefined || latest.date === date,
      edit: (latest: Latest) => latest,
      duplicateKey: date ?? 'any day',
      body: ({ id }: Latest) => ({ ids: [id], userID }),
    });
  }

  /**
   * Gives the id that the workout has from then on, unless that came with an answer that got lost. Others may have done it
   * meanwhile: then it is as was wished.
   */
  setStatus$(workout: KnownWorkout, status: 'scheduled' | 'tracked') {
    const { id, userID } = workout;
    const change = { url: `/${paths.setStatus}`, body: { id, userID, status }, record: records.dailyWorkout(id) };
    return this.service.set$<{ id?: number }>({ ...change, alreadyDoneCodes: [NOT_FOUND_CODE] }).pipe(
      map(({ data }) => data.id),
      catchError((failure) => {
        if (status !== workoutStatus.tracked || !isDeleted(failure)) throw failure;
        return this.getLatest$(workout).pipe(map((latest) => latest.id));
      }),
      this.ticks.follow(id, status, this.service),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    dailyWorkoutService: DailyWorkoutService;
  }
}
