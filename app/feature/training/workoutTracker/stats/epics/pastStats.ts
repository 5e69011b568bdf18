import { concat, EMPTY, filter, from, map, merge, mergeMap, of, takeUntil } from 'rxjs';
import { unitsChanged } from '@/common/units/actions';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import type { DailyWorkout, PastStatsDay } from '@/common/workouts/types';
import { answerFailure } from '@/core/requests/helpers';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import { removePastStats, savePastStats, updateFromBuilderAction } from '@/feature/training/workoutTracker/actions';
import { normalizeStats } from '@/feature/training/workoutTracker/pastStats';
import { getPastStats, retryPastStats } from '@/feature/training/workoutTracker/stats/actions';
import { isWrittenDown } from '@/feature/training/workoutTracker/stats/isWrittenDown';
import type { PastStats } from '@/feature/training/workoutTracker/types';

/** How many requests are sent at the same time. A workout can have dozens of exercises. */
const AT_ONCE = 6;

const isOf =
  (id: number) =>
  ({ payload }: { payload: { id: number } }) =>
    payload.id === id;
const asked = (actions: ActionStream, id: number) =>
  actions.pipe(
    ofType(getPastStats, retryPastStats),
    filter(({ payload }) => payload === id),
  );

const exercisesOf = ({ exercises = [] }: Pick<DailyWorkout, 'exercises'>) => [
  ...new Set(exercises.filter(({ def }) => isWrittenDown(def)).map(({ def }) => def.id)),
];

/**
 * Tells whether a day is before the workout. When an old workout is edited, its own and later results don't count as previous.
 */
const isBefore =
  ({ id, date }: DailyWorkout) =>
  (day: PastStatsDay) =>
    day.dailyWorkoutID !== id && day.date <= date;

/** Loads the previous results of each exercise. The old ones stay until the response. */
const loadPastStatsEpic: Epic = (actions, { getState }, { exerciseService, User }) =>
  actions.pipe(
    ofType(getPastStats, retryPastStats),
    mergeMap(({ payload: id }) => {
      const workout = getState().workout.edit[id]?.structural[0];
      if (!workout) return EMPTY;
      // Another client may be selected: a change of units reloads the results of all open workouts.
      const userID = workout.userID ?? User.getClientContext(getState());
      const exerciseIDs = exercisesOf(workout);
      const known = () => getState().workout.pastStats[id] ?? {};
      const save = (stats: Record<number, PastStats>) => savePastStats({ id, stats: { ...known(), ...stats } });
      const mark = (marked: number[], marks: Omit<PastStats, 'stats'>) =>
        save(Object.fromEntries(marked.map((exerciseID) => [exerciseID, { ...known()[exerciseID], ...marks }])));

      const load = (exerciseID: number) =>
        exerciseService.getPastStats$(userID, exerciseID).pipe(
          map(({ data }) => save(normalizeStats({ [exerciseID]: data.pastStats?.filter(isBefore(workout)) }))),
          answerFailure(() => [mark([exerciseID], { fetching: false, failed: true })]),
        );
      return concat(
        of(mark(exerciseIDs, { fetching: true, failed: false })),
        from(exerciseIDs).pipe(mergeMap(load, AT_ONCE)),
      ).pipe(
        takeUntil(merge(asked(actions, id), actions.pipe(ofType(removePastStats), filter(isOf(id))))),
        untilUserSwitched(actions),
      );
    }),
  );

/** Reloads the previous results, because the builder may have added exercises. */
const updateFromBuilderEpic: Epic = (actions) =>
  actions.pipe(
    ofType(updateFromBuilderAction),
    map(({ payload }) => getPastStats(payload.id)),
  );

/** Removes the previous results after a change of units, and loads them again in the new ones. */
const reloadInNewUnitsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(unitsChanged),
    mergeMap(() => Object.keys(getState().workout.edit).map(Number)),
    mergeMap((id) => [savePastStats({ id, stats: {} }), getPastStats(id)]),
  );

export const pastStatsEpics = combineEpics(loadPastStatsEpic, updateFromBuilderEpic, reloadInNewUnitsEpic);
