/*
 * Keeps workout definitions in the map `business.workoutDefs` and answers requests to list, read,
 * add, change, copy and delete them. A workout is linked to training phases by `planIDs`, and
 * `library` tells whether it is in a library too. Added and copied workouts both go through
 * `keepNew`, while `paths.set` changes the stored record in place. `toAnswer` and `toRow` remove
 * the bookkeeping fields before a workout is returned.
 */
import { FILTERS, type WorkoutDef } from '@/common/workouts/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import type { PlanWorkoutFilter } from '@/feature/training/programs/phases/types';
import { workoutDefPaths as paths } from '@/feature/training/workoutDef/paths';
import type { ForceType, WorkoutListRequest } from '@/feature/training/workoutDef/types';
import { type Api, type Call, Refusal } from '../api';
import { notifyOfProgramChange } from '../notices';
import { estimate, type KeptWorkout } from '../seed/workouts';
import { findManaged } from './user';

type Page = { start: number; count: number };
/**
 * `total` counts the workouts before the cut, so that the app knows how many there are: of 12
 * workouts, start 10 and count 5 return 2 with a total of 12.
 */
const pageOf = (workouts: object[], { start, count }: Page) => ({
  workouts: workouts.slice(start, start + count),
  total: workouts.length,
});

/**
 * Compares numbers in names by value, so "Day 2" comes before "Day 10".
 */
const byName = (one: KeptWorkout, other: KeptWorkout) => one.name.localeCompare(other.name, 'en', { numeric: true });
/**
 * The array is new on each call and can be sorted freely, but its elements are the stored records.
 * Changing one changes the data.
 */
const workoutsOf = ({ business, account }: Call) =>
  [...business.workoutDefs.values()].filter(({ groupID }) => groupID === account.groupID).sort(byName);
/**
 * Latest change first. Workouts without a change date come last, and equal dates are ordered by
 * the higher id.
 */
const byChange = (one: KeptWorkout, other: KeptWorkout) =>
  (other.modified ?? 0) - (one.modified ?? 0) || other.id - one.id;
const isIn = (planID: number) => (workout: KeptWorkout) => workout.planIDs.includes(planID);

const gearOf = ({ exercises = [] }: KeptWorkout) =>
  exercises.flatMap(({ def }) => (def.tags ?? []).filter(({ type }) => type === FILTERS.EQUIPMENT));
/** Returns the filter's category for the duration of a workout: 5 to 50 minutes in steps of 5, then 60, then longer. */
const lengthOf = ({ duration = 0 }: KeptWorkout) => {
  // `duration` is in seconds, and 300 of them are one step. 1000 seconds round to 3 steps, so 15
  // minutes. 3150 seconds round up to 55 minutes and fall into '60', while 3900 give 65 and thus
  // '999'. A workout without a duration counts as 5.
  const minutes = Math.max(5, 5 * Math.round(duration / 300));
  if (minutes <= 50) return `${minutes}`;
  return minutes <= 60 ? '60' : '999';
};
type Narrowing = Partial<Pick<PlanWorkoutFilter, 'equipments' | 'duration'>>;
/**
 * A condition that is missing or empty lets every workout pass. Several pieces of equipment are
 * alternatives, so one match is enough.
 */
const fits =
  ({ equipments = [], duration }: Narrowing = {}) =>
  (workout: KeptWorkout) =>
    (!equipments.length || gearOf(workout).some(({ name }) => equipments.includes(name))) &&
    (!duration || lengthOf(workout) === duration);

/**
 * The copy is shallow: its exercises are still those of the stored record. Code that keeps the
 * result as a new workout must clone first, as `copyWorkouts` and `copy` do.
 */
const toAnswer = ({ planIDs, library, groupID, modified, ...workout }: KeptWorkout): WorkoutDef => workout;
/** Converts a workout to a list item, which contains only the definitions of its exercises. */
const toRow = (workout: KeptWorkout) => ({
  ...toAnswer(workout),
  exercises: workout.exercises?.map(({ def }) => def),
});

const find = (call: Call, id: number) => {
  const workout = workoutsOf(call).find((one) => one.id === id);
  if (!workout) throw new Refusal(404, 'This workout has been deleted', 404);
  return workout;
};
/**
 * Checks the account before the id, so a client gets 403 even for a workout that doesn't exist.
 */
const findEditable = (call: Call, id: number) => {
  refuseClients(call);
  return find(call, id);
};
const refuseClients = ({ business, account }: Call) => {
  if (business.profiles[account.id].type !== 'trainer') throw new Refusal(403, 'No privilege to change workouts', 403);
};

const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();
/**
 * `id` excludes the workout that is being renamed. Without it, all the given workouts are
 * compared.
 */
const findNamesake = (workouts: KeptWorkout[], name: string, id?: number) =>
  workouts.find((workout) => workout.id !== id && isSame(workout.name, name));

const refuseName = (workouts: KeptWorkout[], name: string, id?: number) => {
  if (findNamesake(workouts, name, id)) throw new Refusal(406, 'This name is taken', RefusalCode.nameTaken);
};

/** Removes results from the sets, because a workout definition has none. */
const toDefinition = (exercises: WorkoutDef['exercises']) =>
  exercises?.map(({ def, stats }) => ({ def, stats: stats?.map(({ setID }) => ({ setID })) }));

/**
 * The order of the spread matters. A `userID` in `workout` wins over the caller's, but the id, the
 * group, the creator, the phase and the change date are set here, whatever was sent.
 */
const keepNew = (call: Call, workout: Partial<WorkoutDef> & Pick<WorkoutDef, 'name' | 'type'>, planID: number) => {
  const { business, account } = call;
  const { firstName, lastName } = business.profiles[account.id];
  business.nextWorkoutID += 1;
  const kept: KeptWorkout = {
    userID: account.id,
    ...workout,
    id: business.nextWorkoutID,
    exercises: toDefinition(workout.exercises),
    createdBy: { id: account.id, firstName, lastName },
    groupID: account.groupID,
    planIDs: [planID],
    modified: Date.now(),
  };
  // `estimate` needs the finished record, so the duration is added in a second step. It replaces a
  // duration that was sent.
  business.workoutDefs.set(kept.id, { ...kept, duration: estimate(kept) });
  return kept.id;
};

/** Copies the workouts of a phase, so that changes to the copy don't affect the original. */
export const copyWorkouts = (call: Call, fromPlanID: number, toPlanID: number) => {
  // The list is complete before the loop starts, so the copies that `keepNew` adds to the map are
  // not copied again.
  for (const workout of workoutsOf(call).filter(isIn(fromPlanID))) {
    // `toAnswer` drops `library`, so a copy belongs to its phase only, even if the original is in
    // a library.
    keepNew(call, toAnswer(structuredClone(workout)), toPlanID);
  }
};

type Copy = {
  workoutID: number;
  trainingPlanID: number;
  userID: number;
  name?: string | null;
  forceType?: ForceType | null;
};
/**
 * Copies a workout into a phase. If the phase already has the name, `forceType` decides: 'rename'
 * looks for a free name, 'replace' takes the other workout out of the phase, and without either
 * the copy is refused. A video workout can't be replaced, so in its case only 'rename' helps.
 */
const copy = (call: Call<Copy>) => {
  const { workoutID, trainingPlanID, name, forceType } = call.body;
  const original = findEditable(call, workoutID);
  const { ownPhases, programs } = call.business;
  // A phase can be in a user's own plan or in a program, so both are searched.
  const phases = [...Object.values(ownPhases), ...programs.map((program) => program.phases)].flat();
  if (!phases.some(({ id }) => id === trainingPlanID)) {
    throw new Refusal(404, 'This training phase has been deleted', 404);
  }
  const others = workoutsOf(call).filter(isIn(trainingPlanID));
  let wanted = name ?? original.name;
  const namesake = findNamesake(others, wanted);
  if (namesake && forceType === 'rename') {
    // Offers two more names than there are workouts in the phase, so at least one must be free.
    // With "Legs" and "Legs (2)" in the phase, the candidates run from "Legs (2)" to "Legs (5)",
    // and "Legs (3)" is chosen.
    const free = others.length + 2;
    const names = Array.from({ length: free }, (_, index) => `${wanted} (${index + 2})`);
    wanted = names.find((one) => !findNamesake(others, one)) ?? wanted;
  } else if (namesake?.type === 'workoutVideo') {
    throw new Refusal(406, 'A video workout has this name', RefusalCode.videoWorkoutNameTaken);
  } else if (namesake && forceType === 'replace') {
    // Only the link to this phase is removed. The workout stays stored, because other phases or a
    // library may still use it.
    namesake.planIDs = namesake.planIDs.filter((id) => id !== trainingPlanID);
  } else if (namesake) refuseName(others, wanted);
  return { code: 0, id: keepNew(call, { ...toAnswer(structuredClone(original)), name: wanted }, trainingPlanID) };
};

const getList = (call: Call<WorkoutListRequest & Page>) => {
  const { view, searchTerm = '' } = call.body;
  // The default above covers only a missing term, so null is handled here. An empty term matches
  // every name.
  const term = searchTerm?.trim().toLowerCase() ?? '';
  // Workouts without `library` exist only in phases and are left out, even for the view 'all'.
  const inView = workoutsOf(call).filter(({ library }) => library && (view === 'all' || library === view));
  const found = inView.filter(({ name }) => name.toLowerCase().includes(term));
  // Items of this list have a `title` instead of a `name`. `toRow` puts the name back in, so
  // `name: undefined` has to follow it.
  return pageOf(
    found.map(({ name, ...workout }) => ({
      ...toRow({ name, ...workout }),
      name: undefined,
      title: name,
      accessLevel: workout.library,
    })),
    call.body,
  );
};

type PlanPage = Page & { planId: number; filter?: Narrowing; sort?: PlanWorkoutFilter['sort'] };

/** Notifies the clients who follow one of these plans. */
const notifyFollowers = (call: Call, planIDs: number[]) => {
  for (const [userID, phases] of Object.entries(call.business.ownPhases)) {
    // Uses `some`, so a user with several matching phases is notified once. The keys of
    // `ownPhases` are strings, hence the conversion.
    if (phases.some(({ id }) => planIDs.includes(id))) notifyOfProgramChange(call, Number(userID));
  }
};

export const workoutsApi: Api = {
  [planWorkoutPaths.getWorkoutDefList]: (call: Call<PlanPage>) => {
    const { planId, filter, sort } = call.body;
    const workouts = workoutsOf(call).filter(isIn(planId)).filter(fits(filter));
    // The workouts are already sorted by name, so only the other order needs a sort. Sorting comes
    // before paging, or each page would be ordered on its own.
    return pageOf((sort === 'lastModified' ? workouts.sort(byChange) : workouts).map(toRow), call.body);
  },
  [planWorkoutPaths.addWorkout]: (call: Call<{ trainingPlanID: number; workoutDef: WorkoutDef }>) => {
    refuseClients(call);
    const { trainingPlanID, workoutDef } = call.body;
    // A name must be unique only within its phase. The same name in another phase is fine.
    refuseName(workoutsOf(call).filter(isIn(trainingPlanID)), workoutDef.name);
    const id = keepNew(call, workoutDef, trainingPlanID);
    notifyFollowers(call, [trainingPlanID]);
    return { code: 0, id };
  },

  [paths.get]: (call: Call<{ userId: number; ids: number[] }>) => {
    const { userId, ids } = call.body;
    findManaged(call, userId);
    const workoutDef = workoutsOf(call).filter(({ id }) => ids.includes(id));
    // Ids that aren't found are skipped silently. The request fails only if none is left.
    if (!workoutDef.length) throw new Refusal(404, 'This workout has been deleted', 404);
    return { workoutDef: workoutDef.map(toAnswer) };
  },
  [paths.set]: (call: Call<{ workoutDef: Partial<WorkoutDef> & { id: number } }>) => {
    const { id, name, type, instructions, rounds, exercises } = call.body.workoutDef;
    const workout = findEditable(call, id);
    if (name) {
      // Collects the workouts that share a phase or the library with this one. Without the check
      // of `library`, two workouts that are in no library would count as neighbours. The workout
      // itself is among them, so its id is passed on to be ignored.
      const neighbours = workoutsOf(call).filter(
        ({ planIDs, library }) =>
          planIDs.some((planID) => workout.planIDs.includes(planID)) || (library && library === workout.library),
      );
      refuseName(neighbours, name, id);
    }
    const sent = { name, type, instructions, rounds, exercises: toDefinition(exercises) };
    // Fields that weren't sent are undefined here and must be dropped, because `Object.assign`
    // would otherwise erase the stored values.
    Object.assign(workout, Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== undefined)));
    workout.modified = Date.now();
    // Must follow the assignment, because the estimate reads the new exercises and rounds from the
    // record.
    if (exercises || rounds) workout.duration = estimate(workout);
    notifyFollowers(call, workout.planIDs);
  },
  [paths.delete]: (call: Call<{ workoutid: number }>) => {
    const { id, planIDs } = findEditable(call, call.body.workoutid);
    call.business.workoutDefs.delete(id);
    notifyFollowers(call, planIDs);
  },
  [paths.copy]: copy,
  [paths.isExist]: (call: Call<{ trainingPlanID: number; name: string }>) => {
    const { trainingPlanID, name } = call.body;
    return { isExist: Boolean(findNamesake(workoutsOf(call).filter(isIn(trainingPlanID)), name)) };
  },
  [paths.getList]: getList,
};
