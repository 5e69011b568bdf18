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

/** A change of a workout that its client, trainers and a watch can change. */
export type DayChange = {
  /** Reads the workout in the form in which it was edited. */
  read$: Read<WorkoutToSave>;
  edit: Edit<WorkoutToSave>;
  /** Returns what to send, after the edit was merged into the current workout. */
  toSent: (merged: WorkoutToSave) => SentWorkout;
};

/** The data with which a day's workout can be found if its id has changed. */
export type KnownWorkout = Pick<DailyWorkout, 'id' | 'workoutID' | 'date' | 'fromProgram'> & {
  userID: number;
  status?: WorkoutStatus;
};
/** A workout as the user has seen it. A row of the calendar doesn't show the results. */
export type SeenWorkout = KnownWorkout & Partial<Pick<DailyWorkout, 'exercises'>>;

/** Whether an item is a workout with this definition, and is done or only planned. */
export const isWorkoutOf = (workoutID: number, isDone: boolean) => (item: CalendarItem) =>
  (item.status !== workoutStatus.scheduled) === isDone &&
  WORKOUT_KINDS.includes(item.type as (typeof WORKOUT_KINDS)[number]) &&
  (item.detail as { workoutID?: number }).workoutID === workoutID;

export const isDeleted = (failure: unknown) => getErrorType(getErrorResponseData(failure)) === ERRORS.ENTRY_DELETED;

/** The entered results by exercise. Other fields, such as the addresses of videos, change without an edit. */
const resultsOf = (exercises: DailyWorkout['exercises']) =>
  exercises
    ?.filter((entry) => hasEnteredStats({ exercises: [entry] }))
    .map(({ def, stats }) => ({ exerciseID: def.id, stats }));
type Latest = DailyWorkout & { results?: ReturnType<typeof resultsOf> };

export type SentWorkout = Omit<Partial<WorkoutToSave>, 'exercises' | 'trackingStats'> & {
  id: number;
  trackingStats?: { stats?: Partial<WatchedStats> };
  /** `null` removes all exercises. */
  exercises?: WorkoutExercise<number | null>[] | null;
  /** Comments to add to those of the workout. `rpe` says how hard the workout was. */
  comments?: { comment: string; rpe?: number }[];
};
/** The ids are in the order of the request. A save can give a workout a new id. */
export type Saved = { dailyWorkoutIDs: number[]; brokenRecords?: BrokenRecord[]; milestoneWorkout?: number };

const toSaved = (saved: Saved) => {
  if (!saved.dailyWorkoutIDs?.length) throw new Error('The answer lacks the ids of what was saved');
  return saved;
};

/** `arrived` has workouts that an earlier attempt has created, which may lack later changes. */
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

  /** Loads workouts. The response lacks deleted ones. */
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

  /** Loads the client's note about a workout. */
  getNote$(id: number) {
    return this.send$<{ note?: string }>(paths.getNote, { id });
  }

  /** Saves the client's note. Nobody else writes it, so it can be overwritten. */
  saveNote$(id: number, note: string) {
    const change = { url: `/${paths.saveNote}`, body: { id, note }, record: records.workoutNote(id) };
    return this.service.set$({ ...change, isPlain: true });
  }

  /** Saves an edit. `duplicateKey` has what the edit doesn't tell. */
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
      body: (merged: WorkoutToSave, own: RequestService) => ({ dailyWorkouts: [toSent(merged)], ...own.units() }),
    };
  }

  /**
   * Saves an edit with comments, which the server adds to the existing ones. `look` finds out whether an earlier attempt has
   * succeeded.
   */
  setWithComments$(change: DayChange, look: Lookup<Saved, number> & { duplicateKey: NonNullable<unknown> }) {
    return this.service.add$(this.toChange(change), look, toSaved);
  }

  /** Creates workouts and emits their ids. */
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

  /** Plans a definition for a day, and emits the id of the new workout. */
  add$(workoutID: number, date: string, userID: number, look: Lookup<number>, messageID?: number) {
    const body = { dailyWorkouts: [{ id: 0, workoutID, date, userID, messageID }] };
    return this.service.add$({ url: `/${paths.set}`, body }, look, (data: Saved) => toSaved(data).dailyWorkoutIDs[0]);
  }

  /** Lets a change fail if the workout has more results by then than the user has `seen`. */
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

  /** Deletes a workout. With a `date` it is only deleted from that day, since somebody may have moved it. */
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
   * Marks a workout as done or planned. Emits its new id, unless the response with that id got lost. If others have done it
   * meanwhile, this counts as a success.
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
