/*
 * Reads and saves workouts on a client's calendar. A workout has two parts: the calendar item with
 * title, date and status, and a stored day with exercises and results, which `dayOf` looks up.
 * `save` notes the personal bests and the number of completed workouts, lets `setDay` write both
 * parts, and then compares to find new records and milestones. `takeOut` may change a workout's id
 * on the way, so later steps use `item.id`. Results pass through `convertStats`, with `keep` for
 * storing and `read` for answering.
 */
import {
  type DailyWorkout,
  type WorkoutDef,
  type WorkoutExercise,
  type WorkoutSetStat,
  WorkoutType,
} from '@/common/workouts/types';
import { WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { type Api, type Call, type Handler, Refusal } from '../api';
import { notifyOfCalendarChange } from '../notices';
import { type PlannedItem, planOf } from '../seed/calendar';
import { dayOf, newID } from '../seed/dailyWorkouts';
import { estimate } from '../seed/workouts';
import { keep, read } from '../units';
import { brokenBy, convertStats } from '../workoutStats';
import { COUNTS } from './accomplishments';
import { add, findItem, ownerOf, remove } from './calendar';
import { keepComments } from './comments';
import { exercisesApi } from './exercises';
import { findManaged } from './user';

type Stats = WorkoutSetStat<number | null>[];
type SentExercise = Omit<WorkoutExercise, 'stats'> & { stats?: Stats };
type Sent = Omit<Partial<DailyWorkout>, 'exercises'> & {
  id: number;
  exercises?: SentExercise[] | null;
  comments?: { comment: string; rpe?: number }[];
};

/** Finds a workout by its id only, because `userID` in the request may be the trainer's. */
const findDay = (call: Call, id: number) => {
  const userID = ownerOf(call, WORKOUT_KINDS, id);
  return { userID, item: findItem(call, userID, WORKOUT_KINDS, id) };
};

const convertAll = (call: Call, exercises: WorkoutExercise[] = []) =>
  exercises.map((exercise) => ({ ...exercise, stats: convertStats(call, read, exercise.stats) }));

const toAnswer = (call: Call, userID: number, item: PlannedItem): DailyWorkout => {
  const { id, type, title = '', date, status, createdBy, fromProgram, numberOfComments, detail } = item;
  const day = dayOf(call.business, userID, item);
  const creator = createdBy && call.business.profiles[createdBy.id];
  // The stored day comes first, so that the calendar item's fields below win where both have one.
  return {
    ...day,
    exercises: convertAll(call, day.exercises),
    id,
    userID,
    workoutID: (detail as { workoutID: number }).workoutID,
    name: title,
    type: type as WorkoutType,
    date,
    status,
    createdBy: creator && { id: creator.id, firstName: creator.firstName, lastName: creator.lastName },
    fromProgram,
    numberOfComments,
  };
};

/** Rejects sets that already belong to another workout. */
const refuseForeign = ({ business }: Call, itemID: number, stats: Stats) => {
  // New sets have no id yet. `id ?? []` makes `flatMap` drop them, so they don't count as foreign.
  const ids = new Set(stats.flatMap(({ id }) => id ?? []));
  const isForeign = Object.entries(business.dailyWorkouts).some(
    ([other, { exercises = [] }]) =>
      Number(other) !== itemID &&
      exercises.some((exercise) => exercise.stats?.some(({ id }) => id !== undefined && ids.has(id))),
  );
  if (isForeign) throw new Refusal(406, 'These results belong to another workout', 406);
};

/** Stores sets. Each new set gets an id, and `null` removes a value. */
const keepStats = (call: Call, stats: Stats = [], before?: WorkoutSetStat[]) =>
  convertStats(
    call,
    keep,
    stats.map((stat) => {
      const values = Object.entries(stat).filter(([, value]) => value !== null);
      // The fresh id comes first, so an id that was sent replaces it and a known set keeps its
      // identity.
      return { id: newID(call.business), ...Object.fromEntries(values) } as WorkoutSetStat;
    }),
    before,
  );

/** Returns the fields that are stored in addition to the calendar's fields. New exercises get ids. */
const toKept = (call: Call, { exercises, ...sent }: Sent, before: WorkoutExercise[] = []) => {
  const { instructions, rounds, workDuration, startTime, endTime, intervalProgress, markAsComplete, hasOverride } =
    sent;
  const { trackingStats, style, tags, messageID } = sent;
  const fields = {
    ...{ instructions, rounds, workDuration, startTime, endTime, intervalProgress, markAsComplete, hasOverride },
    ...{ trackingStats, style, tags, messageID },
  };
  // Leaves out fields that were not sent, so that `Object.assign` in `setDay` and `addDay` keeps
  // their old values. A `null` is kept and overwrites.
  const given = Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));
  // Without `exercises` the old list stays. With `null` the code goes on and stores an empty list.
  if (exercises === undefined) return given;
  const stats = exercises?.flatMap((exercise) => exercise.stats ?? []) ?? [];
  refuseForeign(call, sent.id, stats);
  const statsBefore = before.flatMap((exercise) => exercise.stats ?? []);
  const entries = (exercises ?? []).map((exercise) => ({
    ...exercise,
    dailyExerciseID: exercise.dailyExerciseID || newID(call.business),
    stats: keepStats(call, exercise.stats, statsBefore),
  }));
  return { ...given, exercises: entries };
};

const addDay = (call: Call, { userID = call.account.id, ...sent }: Sent) => {
  const { business } = call;
  const { workoutID = 0, date = '', status = 'scheduled' } = sent;
  const definition: WorkoutDef | undefined = business.workoutDefs.get(workoutID);
  // Only a positive id has to be known. For 0 without a definition, type and name fall back to a
  // regular workout called 'Workout' unless the request sends them.
  if (workoutID > 0 && !definition) throw new Refusal(404, 'This workout has been deleted', 404);
  const type = sent.type ?? definition?.type ?? WorkoutType.WorkoutRegular;
  const title = sent.name ?? definition?.name ?? 'Workout';
  const id = add(call, userID, { type, title, date, detail: { workoutID } });
  const item = findItem(call, userID, WORKOUT_KINDS, id);
  // If the request contains only the id of a workout definition, the exercises come from it, without results.
  Object.assign(dayOf(business, userID, item), toKept(call, sent));
  item.status = status;
  return { userID, item };
};

/**
 * Gives a completed workout of a program a new id. From then on it belongs to the client, and changes to the program don't
 * affect it.
 */
const takeOut = ({ business }: Call, item: PlannedItem) => {
  // With item 12 and `nextItemID` 80, the workout becomes 81 and `newWorkoutIDs[12]` is 81, so
  // saving and commenting still work with 12. The entry in `dailyWorkouts` moves to the new key,
  // but the day object isn't copied, so `setDay` can go on writing to it.
  const { [item.id]: day, ...others } = business.dailyWorkouts;
  business.nextItemID += 1;
  business.newWorkoutIDs[item.id] = business.nextItemID;
  const { [`dailyWorkout_${item.id}`]: comments } = business.comments;
  if (comments) business.comments[`dailyWorkout_${business.nextItemID}`] = comments;
  item.id = business.nextItemID;
  business.dailyWorkouts = { ...others, [item.id]: day };
};

const setDay = (call: Call, sent: Sent) => {
  const { id, date, status, name, type, workoutID, comments = [] } = sent;
  const { userID, item } = id ? findDay(call, id) : addDay(call, sent);
  const day = dayOf(call.business, userID, item);
  if (id) {
    // A new workout was already filled by `addDay`. The old exercises are passed so that
    // `convertStats` gets the earlier results.
    Object.assign(day, toKept(call, sent, day.exercises));
    // Has to run before the next line, which overwrites the status that this condition tests. Only
    // the step from scheduled to tracked moves a program's workout to a new id.
    if (status === 'tracked' && item.status === 'scheduled' && item.fromProgram) takeOut(call, item);
    // Empty or missing values change nothing: a blank name keeps the title.
    Object.assign(item, date && { date }, status && { status }, name && { title: name }, type && { type });
    if (workoutID !== undefined) Object.assign(item.detail as object, { workoutID });
  }
  // If several comments have a rating, the last one counts. A rating of 0 is passed over.
  const rpe = comments.findLast((comment) => comment.rpe)?.rpe;
  if (rpe) Object.assign(item.detail as object, { rpe });
  // Uses `item.id`, not `id`, because `takeOut` may have changed it.
  keepComments(call, userID, item.id, comments);
  notifyOfCalendarChange(call, userID);
  // Estimated anew only if exercises were sent, and from the merged day, not from the request.
  if (sent.exercises) day.duration = estimate({ ...day, type: item.type as WorkoutType });
  return { userID, item };
};

/**
 * Calls the handler of the exercise API directly with a new body, so records are judged by the
 * same figures that a request for an exercise's bests returns.
 */
const bestsOf = (call: Call, userID: number, exerciseID: number) => {
  const getBestStats = exercisesApi[exercisePaths.getBestStats] as Handler;
  return (getBestStats({ ...call, body: { userID, exerciseID } }) as { bestStats: Record<string, number> }).bestStats;
};

const isWorkout = ({ type }: PlannedItem) => WORKOUT_KINDS.includes(type as WorkoutType);
const countDone = ({ business }: Call, userID: number) =>
  planOf(business, userID).filter((item) => isWorkout(item) && item.status === 'tracked').length;

/** Saves a workout. Returns the new personal bests and milestones. */
const save = (call: Call, sent: Sent) => {
  // The bests and the count have to be read before `setDay`. Afterwards they would already include
  // this workout, and nothing would look new.
  const owner = sent.id ? findDay(call, sent.id).userID : (sent.userID ?? call.account.id);
  const bests = new Map(sent.exercises?.map(({ def }) => [def.id, bestsOf(call, owner, def.id)]));
  const done = countDone(call, owner);
  const { userID, item } = setDay(call, sent);
  if (item.status === 'scheduled') return { id: item.id, records: [] };

  const records = (dayOf(call.business, userID, item).exercises ?? []).flatMap(({ def, dailyExerciseID = 0 }) => {
    const before = bests.get(def.id);
    // An exercise may occur twice in the workout, but has only one record.
    if (!before || !bests.delete(def.id)) return [];
    const { id: exerciseID, name, recordType } = def;
    const bestStats = brokenBy(recordType, before, bestsOf(call, userID, exerciseID));
    return Object.keys(bestStats).length ? [{ dailyExerciseID, exerciseID, name, recordType, bestStats }] : [];
  });
  const total = countDone(call, userID);
  // `total > done` keeps a workout that was already completed from earning a milestone again. If
  // `COUNTS` holds 10, going from 9 to 10 reports 10, while saving again goes from 10 to 10 and
  // reports nothing.
  return { id: item.id, records, milestone: total > done && COUNTS.includes(total) ? total : undefined };
};

export const dailyWorkoutsApi: Api = {
  [dailyWorkoutPaths.get]: (call: Call<{ ids: number[] }>) => {
    // One unknown id fails the whole request, since the error leaves the `map`.
    const known = call.body.ids.map((id) => {
      try {
        return findDay(call, id);
      } catch (error) {
        // The real server reports this error with the HTTP status 200.
        throw error instanceof Refusal ? new Refusal(200, error.message, error.code) : error;
      }
    });
    return { dailyWorkouts: known.map(({ userID, item }) => toAnswer(call, userID, item)) };
  },
  [dailyWorkoutPaths.set]: (call: Call<{ dailyWorkouts: Sent[] }>) => {
    const { newWorkoutIDs } = call.business;
    // The id is looked up for each entry in turn, so an entry sees ids that an earlier one in the
    // same request has just changed.
    const saved = call.body.dailyWorkouts.map(({ id, ...sent }) =>
      save(call, { ...sent, id: newWorkoutIDs[id] ?? id }),
    );
    const brokenRecords = saved.flatMap(({ records }) => records);
    return {
      code: 0,
      dailyWorkoutIDs: saved.map(({ id }) => id),
      ...(brokenRecords.length && { brokenRecords }),
      milestoneWorkout: saved.find(({ milestone }) => milestone)?.milestone,
    };
  },
  [dailyWorkoutPaths.delete]: (call: Call<{ ids: number[] }>) => {
    for (const id of call.body.ids) {
      const { userID, item } = findDay(call, id);
      remove(call, userID, [item]);
    }
  },
  [dailyWorkoutPaths.setStatus]: (call: Call<{ id: number; status: PlannedItem['status'] }>) => {
    const { id, status } = call.body;
    const { userID, item } = findDay(call, id);
    const day = dayOf(call.business, userID, item);
    item.status = status;
    notifyOfCalendarChange(call, userID);
    if (status === 'scheduled') {
      // Takes the listed fields, which describe the performed workout, out of the day; `planned`
      // holds the rest. The rating in the item's `detail` is cleared as well.
      const { intervalProgress, markAsComplete, trackingStats, startTime, endTime, workDuration, ...planned } = day;
      call.business.dailyWorkouts[id] = planned;
      Object.assign(item.detail as object, { rpe: undefined });
    }
    return { code: 0, id };
  },
  [dailyWorkoutPaths.getNote]: (call: Call<{ id: number }>) => {
    const { userID, item } = findDay(call, call.body.id);
    return { code: 0, note: dayOf(call.business, userID, item).note };
  },
  [dailyWorkoutPaths.saveNote]: (call: Call<{ id: number; note: string }>) => {
    const { userID, item } = findDay(call, call.body.id);
    // Relies on `dayOf` returning the stored day itself; a copy would lose the note.
    dayOf(call.business, userID, item).note = call.body.note;
  },
  /** Returns the days for which a workout definition is planned. */
  [planWorkoutPaths.getDailyWorkoutList]: (call: Call<{ userID: number; workoutID: number }>) => {
    const { userID, workoutID } = call.body;
    findManaged(call, userID);
    // Completed workouts are left out, even if they use the same definition.
    const isPlanned = (item: PlannedItem) =>
      isWorkout(item) && item.status === 'scheduled' && (item.detail as { workoutID: number }).workoutID === workoutID;
    const days = planOf(call.business, userID).filter(isPlanned);
    return {
      dailyWorkouts: days.map(({ id, date, createdBy, fromProgram }) => ({ id, date, createdBy, fromProgram })),
    };
  },
};
