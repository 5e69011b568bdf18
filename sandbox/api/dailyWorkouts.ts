import {
  type DailyWorkout,
  type StatName,
  type WorkoutDef,
  type WorkoutExercise,
  type WorkoutSetStat,
  WorkoutType,
} from '@/common/workouts/types';
import { WORKOUT_KINDS } from '@/feature/calendar/types';
import { planWorkoutPaths } from '@/feature/planWorkouts/paths';
import { dailyWorkoutPaths } from '@/feature/workoutTracker/paths';
import { type Api, type Call, Refusal } from '../api';
import { type PlannedItem, planOf } from '../seed/calendar';
import { dayOf, toDay } from '../seed/dailyWorkouts';
import { estimate } from '../seed/workouts';
import { keep, read, unitsOf } from '../units';
import { add, findItem, remove } from './calendar';
import { findManaged } from './user';

type Sent = Partial<DailyWorkout> & Pick<DailyWorkout, 'id' | 'userID'>;
type Convert = typeof keep;

/** Weights and distances are kept in the business's units, and told in those of whoever asks. */
export const convertStats = (call: Call, convert: Convert, stats: WorkoutSetStat[] = []) => {
  const { unitWeight, unitDistance } = unitsOf(call);
  const units: Partial<Record<StatName, typeof unitWeight | typeof unitDistance>> = {
    weight: unitWeight,
    distance: unitDistance,
    speed: unitDistance,
  };
  return stats.map((stat) => {
    const measured = Object.entries(units).flatMap(([name, unit]) => {
      const value = stat[name as StatName];
      return typeof value === 'number' ? [[name, convert(value, unit)]] : [];
    });
    return { ...stat, ...Object.fromEntries(measured) } as WorkoutSetStat;
  });
};
const convertAll = (call: Call, convert: Convert, exercises: WorkoutExercise[] = []) =>
  exercises.map((exercise) => ({ ...exercise, stats: convertStats(call, convert, exercise.stats) }));

const toAnswer = (call: Call, userID: number, item: PlannedItem): DailyWorkout => {
  const { id, type, title = '', date, status, createdBy, fromProgram, numberOfComments, detail } = item;
  const day = dayOf(call.business, userID, item);
  const creator = createdBy && call.business.profiles[createdBy.id];
  return {
    ...day,
    exercises: convertAll(call, read, day.exercises),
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

/** What is sent beside the calendar's own fields. Entries that are new to the day get their ids. */
const toKept = (call: Call, { exercises, ...sent }: Sent) => {
  const { instructions, rounds, workDuration, startTime, endTime, intervalProgress, markAsComplete, hasOverride } =
    sent;
  const { trackingStats, style, tags, messageID } = sent;
  const fields = {
    ...{ instructions, rounds, workDuration, startTime, endTime, intervalProgress, markAsComplete, hasOverride },
    ...{ trackingStats, style, tags, messageID },
  };
  const given = Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));
  if (exercises === undefined) return given;
  const entries = convertAll(call, keep, exercises ?? []).map((exercise) =>
    exercise.dailyExerciseID ? exercise : toDay(call.business, [exercise])[0],
  );
  return { ...given, exercises: entries };
};

const addDay = (call: Call, sent: Sent) => {
  const { business } = call;
  const { userID, workoutID = 0, date = '', status = 'scheduled' } = sent;
  const definition: WorkoutDef | undefined = business.workoutDefs.get(workoutID);
  if (workoutID > 0 && !definition) throw new Refusal(404, 'This workout has been deleted', 404);
  const type = sent.type ?? definition?.type ?? WorkoutType.WorkoutRegular;
  const title = sent.name ?? definition?.name ?? 'Workout';
  const id = add(call, userID, { type, title, date, detail: { workoutID }, status });
  const item = findItem(call, userID, WORKOUT_KINDS, id);
  // One that is only named by its definition is filled from it.
  Object.assign(dayOf(business, userID, item), toKept(call, sent));
  return item;
};

const setDay = (call: Call, sent: Sent) => {
  const { id, userID, date, status, name, type, workoutID } = sent;
  const item = id ? findItem(call, userID, WORKOUT_KINDS, id) : addDay(call, sent);
  const day = dayOf(call.business, userID, item);
  if (id) {
    Object.assign(item, date && { date }, status && { status }, name && { title: name }, type && { type });
    if (workoutID !== undefined) Object.assign(item.detail as object, { workoutID });
    Object.assign(day, toKept(call, sent));
  }
  if (sent.exercises) day.duration = estimate({ ...day, type: item.type as WorkoutType });
  return item.id;
};

export const dailyWorkoutsApi: Api = {
  [dailyWorkoutPaths.get]: (call: Call<{ userId: number; ids: number[] }>) => {
    const { userId, ids } = call.body;
    return { dailyWorkouts: ids.map((id) => toAnswer(call, userId, findItem(call, userId, WORKOUT_KINDS, id))) };
  },
  [dailyWorkoutPaths.set]: (call: Call<{ dailyWorkouts: Sent[] }>) => ({
    code: 0,
    dailyWorkoutIDs: call.body.dailyWorkouts.map((workout) => setDay(call, workout)),
  }),
  [dailyWorkoutPaths.delete]: (call: Call<{ ids: number[]; userID: number }>) => {
    const { ids, userID } = call.body;
    const items = ids.map((id) => findItem(call, userID, WORKOUT_KINDS, id));
    remove(call, userID, items);
  },
  [dailyWorkoutPaths.setStatus]: (call: Call<{ id: number; userID: number; status: PlannedItem['status'] }>) => {
    const { id, userID, status } = call.body;
    findItem(call, userID, WORKOUT_KINDS, id).status = status;
    return { code: 0, id };
  },
  /** The days that a definition is planned for. */
  [planWorkoutPaths.getDailyWorkoutList]: (call: Call<{ userID: number; workoutID: number }>) => {
    const { userID, workoutID } = call.body;
    findManaged(call, userID);
    const isPlanned = ({ type, status, detail }: PlannedItem) =>
      WORKOUT_KINDS.includes(type as WorkoutType) &&
      status === 'scheduled' &&
      (detail as { workoutID: number }).workoutID === workoutID;
    const days = planOf(call.business, userID).filter(isPlanned);
    return {
      dailyWorkouts: days.map(({ id, date, createdBy, fromProgram }) => ({ id, date, createdBy, fromProgram })),
    };
  },
};
