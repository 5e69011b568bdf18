import { catchError, map, mergeMap, type Observable, throwError } from 'rxjs';
import type { WatchedStats } from '@/common/watch/types';
import { alignDay, dayKeys } from '@/common/workouts/mergeWorkout';
import { readEntries, withSentTypes } from '@/common/workouts/readExercises';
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
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup, Read } from '@/core/server/types';
import { CalendarService } from '@/feature/schedule/calendar/service';
import { type CalendarItem, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { dailyWorkoutPaths as paths } from '@/feature/training/workoutTracker/paths';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/** A change of a day's workout. It is merged with changes by the client, by trainers and by a watch. */
export type DayChange = {
  /** Loads the current workout from the server, in the format in which it was edited. */
  read$: Read<WorkoutToSave>;
  edit: Edit<WorkoutToSave>;
  /** Converts the workout into the data to send. `merged` is the server's current workout with the user's edit. */
  toSent: (merged: WorkoutToSave) => SentWorkout;
};

/** The data with which a day's workout can be found if its id has changed. */
export type KnownWorkout = Pick<DailyWorkout, 'id' | 'workoutID' | 'date' | 'fromProgram'> & {
  userID: number;
  status?: WorkoutStatus;
};
/** A workout as the user has seen it. If they have seen only its row in the calendar, the results are missing. */
export type SeenWorkout = KnownWorkout & Partial<Pick<DailyWorkout, 'exercises'>>;

/** Tells whether a calendar item was created from this workout template. `isDone` selects finished or planned workouts. */
export const isWorkoutOf = (workoutID: number, isDone: boolean) => (item: CalendarItem) =>
  (item.status !== workoutStatus.scheduled) === isDone &&
  WORKOUT_KINDS.includes(item.type as (typeof WORKOUT_KINDS)[number]) &&
  (item.detail as { workoutID?: number }).workoutID === workoutID;

export const isDeleted = (failure: unknown) => getErrorType(getErrorResponseData(failure)) === ERRORS.ENTRY_DELETED;

/**
 * Returns only the exercises with entered results, so that two versions of a workout can be compared. Other fields,
 * such as the URLs of videos, change without an edit.
 */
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
/** The response to a save. The ids are in the order of the request, and can differ from those in the request. */
export type Saved = { dailyWorkoutIDs: number[]; brokenRecords?: BrokenRecord[]; milestoneWorkout?: number };

const toSaved = (saved: Saved) => {
  if (!saved.dailyWorkoutIDs?.length) throw new Error('The answer lacks the ids of what was saved');
  return saved;
};

/**
 * The ids of the new workouts. `arrived` is set if an earlier request had already created them but its response got
 * lost. These workouts may lack the user's later changes.
 */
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

  /** Loads workouts. Deleted workouts are missing in the response. */
  get$(userId: number, ids: number[]) {
    return this.send$<{ dailyWorkouts: DailyWorkout[] }>(paths.get, { userId, ids }).pipe(
      map(({ data }) => ({ data: { dailyWorkouts: readList(listIn(data, 'dailyWorkouts'), readWorkout, 'id') } })),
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
   * Loads a workout, even if its id has changed. A program's workout gets a new id when somebody completes it, and is
   * then found by its day and its template. Other workouts keep their id.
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

  /** Saves the client's note. Overwrites the old note without comparing them, because nobody else writes it. */
  saveNote$(id: number, note: string) {
    const change = { url: `/${paths.saveNote}`, body: { id, note }, record: records.workoutNote(id) };
    return this.service.set$({ ...change, isPlain: true });
  }

  /** Saves an edit. Two saves with equal edits count as duplicates, unless they have different `duplicateKey`s. */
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
      body: (merged: WorkoutToSave, own: RequestService) => ({
        dailyWorkouts: [withSentTypes(toSent(merged))],
        ...own.units(),
      }),
    };
  }

  /**
   * Saves an edit with comments, which the server adds to the existing ones. If an earlier request got no response,
   * `look` finds out whether it has succeeded.
   */
  setWithComments$(change: DayChange, look: Lookup<Saved, number> & { duplicateKey: NonNullable<unknown> }) {
    return this.service.add$(this.toChange(change), look, toSaved);
  }

  /** Creates workouts and returns their ids. */
  create$<Mark>(workouts: Omit<SentWorkout, 'id'>[], look: Lookup<Created, Mark>) {
    const dailyWorkouts = workouts.map((workout) => ({ ...withSentTypes(workout), id: 0 }));
    const body = { dailyWorkouts, ...this.service.units() };
    return this.service.add$(
      { url: `/${paths.set}`, body },
      look,
      (data: Saved): Created => ({
        ids: toSaved(data).dailyWorkoutIDs,
      }),
    );
  }

  /** Adds a workout to a day and returns the id of the new item. `workoutID` is the id of its template. */
  add$(workoutID: number, date: string, userID: number, look: Lookup<number>, messageID?: number) {
    const body = { dailyWorkouts: [{ id: 0, workoutID, date, userID, messageID }] };
    return this.service.add$({ url: `/${paths.set}`, body }, look, (data: Saved) => toSaved(data).dailyWorkoutIDs[0]);
  }

  /**
   * Returns request options that compare the results on the server with those that the user has `seen`. If the server
   * has others, the change isn't sent.
   */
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

  /** Deletes a workout. With a `date`, deletes it only if it is still on that day, because another user may have moved it. */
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
   * Marks a workout as done or planned. Returns its new id, or `undefined` if the response got lost. Also succeeds if
   * another user has already done the workout.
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
