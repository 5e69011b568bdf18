import {
  type Exercise,
  FILTERS,
  type PastStatsDay,
  type WorkoutSetStat,
  type WorkoutType,
} from '@/common/workouts/types';
import { CalendarItemType, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { exercisePaths as paths } from '@/feature/training/exerciseLibrary/paths';
import type { ExerciseSearch } from '@/feature/training/exerciseLibrary/service';
import { type Api, type Call, Refusal } from '../api';
import { type PlannedItem, planOf } from '../seed/calendar';
import { dayOf } from '../seed/dailyWorkouts';
import type { KeptExercise } from '../seed/exercises';
import { read } from '../units';
import { bestOf, convertStats } from '../workoutStats';
import { findManaged } from './user';

const toAnswer = ({ added, groupID, ...exercise }: KeptExercise): Exercise => exercise;
const exercisesOf = ({ business, account }: Call) =>
  [...business.exercises.values()].filter(({ groupID }) => !groupID || groupID === account.groupID);

const find = (call: Call, id: number) => {
  const exercise = exercisesOf(call).find((one) => one.id === id);
  if (!exercise) throw new Refusal(404, 'This exercise has been deleted', 404);
  return exercise;
};

/** True if the user can create exercises. The business sets this for each role, and the owner always can. */
const mayEdit = ({ business, account }: Call) => {
  const { type, role } = business.profiles[account.id];
  const { permission = {} } = business.groups[account.groupID];
  const allowed: Partial<Record<string, boolean>> = {
    owner: true,
    admin: permission.adminEditCustomExercisesEnabled,
    manager: permission.managerEditCustomExercisesEnabled,
    sharedTrainer: permission.sharedEditCustomExercisesEnabled,
    trainer: permission.trainerEditCustomExercisesEnabled,
  };
  return type === 'trainer' && allowed[role ?? ''] === true;
};
const refuseOthers = (call: Call) => {
  if (!mayEdit(call)) throw new Refusal(403, 'You can’t change exercises', 403);
};
const findEditable = (call: Call, id: number) => {
  refuseOthers(call);
  const exercise = find(call, id);
  if (!exercise.isCustom) throw new Refusal(403, 'Built-in exercises can’t be changed', 403);
  return exercise;
};

const refuseName = (call: Call, name: string, id?: number) => {
  const isTaken = (one: KeptExercise) => one.id !== id && one.name.toLowerCase() === name.trim().toLowerCase();
  if (!name.trim()) throw new Refusal(406, 'An exercise needs a name', 406);
  if (exercisesOf(call).some(isTaken)) throw new Refusal(406, 'There is an exercise with this name already', 406);
};

const search = (call: Call<Required<ExerciseSearch>>) => {
  const { phrase, filters, sortBy, start, count } = call.body;
  const words = phrase.toLowerCase().split(/\s+/).filter(Boolean);
  const matches = ({ name, tags = [], isCustom }: KeptExercise) =>
    words.every((word) => name.toLowerCase().includes(word)) &&
    Object.entries(filters).every(([group, values]) => {
      if (!values?.length) return true;
      if (group === FILTERS.SOURCE) return values.includes(isCustom ? 'custom' : 'system');
      return tags.some(({ name: tag, type }) => type === group && values.includes(tag));
    });
  const byName = (one: KeptExercise, other: KeptExercise) => one.name.localeCompare(other.name);
  const byDate = (one: KeptExercise, other: KeptExercise) => other.added.localeCompare(one.added) || other.id - one.id;
  const found = exercisesOf(call)
    .filter(matches)
    .sort(sortBy === 'dateAdded' ? byDate : byName);
  return { exercises: found.slice(start - 1, start - 1 + count).map(toAnswer), total: found.length };
};

type About = { userID: number; exerciseID: number };

/** Returns the sets of the exercise in a workout. A cardio activity counts as one set. */
const setsOf = ({ business, body: { userID, exerciseID } }: Call<About>, item: PlannedItem): WorkoutSetStat[] => {
  if (item.type === CalendarItemType.Cardio) {
    const {
      exerciseID: activity,
      distance = 0,
      time = 0,
    } = item.detail as { exerciseID: number; distance?: number; time?: number };
    const speed = time ? (distance / time) * 3600 : 0;
    return activity === exerciseID ? [{ setID: 1, distance, time, speed }] : [];
  }
  if (!WORKOUT_KINDS.includes(item.type as WorkoutType)) return [];
  const entries = dayOf(business, userID, item).exercises?.filter(({ def }) => def.id === exerciseID) ?? [];
  return entries.flatMap(({ stats = [] }) => stats);
};

/** Returns the past results of an exercise, the newest first. */
const pastOf = (call: Call<About>): PastStatsDay[] => {
  const { userID } = call.body;
  findManaged(call, userID);
  return planOf(call.business, userID)
    .filter(({ status }) => status !== 'scheduled')
    .flatMap((item) => {
      const stats = convertStats(call, read, setsOf(call, item));
      const { id, date, title = '' } = item;
      return stats.length ? [{ dailyWorkoutID: id, date, workoutName: title, stats }] : [];
    })
    .sort((one, other) => other.date.localeCompare(one.date));
};

export const exercisesApi: Api = {
  [paths.get]: (call: Call<{ id: number }>) => toAnswer(find(call, call.body.id)),
  [paths.search]: search,
  [paths.add]: (call: Call<Omit<Exercise, 'id'>>) => {
    refuseOthers(call);
    const { business, account, body } = call;
    refuseName(call, body.name);
    business.nextExerciseID += 1;
    const id = business.nextExerciseID;
    const { name, description, recordType, tags, videoType } = body;
    business.exercises.set(id, {
      ...{ id, name: name.trim(), description, recordType, tags, videoType },
      isCustom: true,
      groupID: account.groupID,
      added: new Date().toISOString().slice(0, 10),
    });
    return { code: 0, id };
  },
  [paths.set]: (call: Call<Partial<Exercise> & { id: number }>) => {
    const { id, name, description, recordType, tags, videoType } = call.body;
    const exercise = findEditable(call, id);
    if (name !== undefined) refuseName(call, name, id);
    const sent = { name, description, recordType, tags, videoType };
    Object.assign(exercise, Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== undefined)));
    if (videoType === 'none') exercise.media = undefined;
  },
  [paths.delete]: (call: Call<{ id: number }>) => {
    call.business.exercises.delete(findEditable(call, call.body.id).id);
  },
  [paths.getBestStats]: (call: Call<About>) => ({ bestStats: bestOf(pastOf(call)) }),
  [paths.getPastStats]: (call: Call<About & { start: number; count: number }>) => {
    const { start, count } = call.body;
    return { pastStats: pastOf(call).slice(start - 1, start - 1 + count) };
  },
};
