/*
 * Carries exercises chosen in the search into a tracked workout, either as additions or in place
 * of one exercise. The search opens with an empty selection; workoutTrackerEdit then reads the
 * selection from the store, loads what the cache lacks and emits the change. A direct substitution
 * skips the search screen and feeds the same path. Separately, the workout's template is fetched
 * when the user decides to change the plan too.
 */
import { EMPTY, filter, forkJoin, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { rememberScreen } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { generateID } from '@/common/workouts/trackingIds';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { clearSearchData, selectSearchExercise } from '@/feature/training/workoutBuilder/actions';
import {
  insertExerciseAction,
  keepDefinition,
  setPlanChanging,
  showSearchExercise,
  substituteExerciseAction,
  workoutDirectSubstitute,
  workoutTrackerEdit,
} from '@/feature/training/workoutTracker/actions';
import { goBackToTracker } from '@/feature/training/workoutTracker/returnToTracker';
import { selectEditableState, selectEditWorkout } from '@/feature/training/workoutTracker/selectors';
import { getPastStats } from '@/feature/training/workoutTracker/stats/actions';

const showEditExerciseEpic: Epic = (actions) =>
  actions.pipe(
    ofType(showSearchExercise),
    mergeMap(({ payload }) => [
      // Clear exercises that were selected for another workout, if the user left that search without finishing it.
      clearSearchData(),
      navigateTo(RouteNames.SearchBuilderExercises, {
        ...payload,
        isTracker: true,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ]),
  );

/** Adds the selected exercises in the order of selection. Leaves out exercises that can't be loaded. */
const editExerciseEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(workoutTrackerEdit),
    mergeMap(({ payload: { workoutId: id, exerciseExId, singleChoice } }) => {
      if (id === undefined) return [];
      const { exerciseService, NavigationService } = services;
      // Taken before loading starts and asked again afterwards, because the requests can take a
      // while. The return to the tracker is emitted only if isThere() then holds.
      const isThere = rememberScreen(services);
      const state = getState();
      const { search, exerciseCache } = state.workoutBuilder;
      const exercises = selectEditWorkout(id)(state)?.exercises ?? [];
      // The id may match either a daily exercise or a tracking id. The check for an empty
      // exerciseExId keeps an undefined id from matching an exercise whose own id is undefined;
      // the index is then -1.
      const exerciseIndex = exercises.findIndex(
        ({ dailyExerciseID, def }) =>
          exerciseExId && (dailyExerciseID === exerciseExId || def.listTrackingId === exerciseExId),
      );
      const picked = search.selected.map((exerciseID) =>
        exerciseCache[exerciseID]
          ? of(exerciseCache[exerciseID])
          : exerciseService.get$(exerciseID).pipe(
              map(({ data }) => data),
              catchFailure(null),
            ),
      );
      // forkJoin completes without a value when given an empty list, so of(null) makes the steps
      // below run even if nothing is selected. Results keep the order of the inputs: with two
      // picks of which the second fails, [null, first, null] becomes [first]. Each pick gets its
      // own new listTrackingId.
      return forkJoin([of(null), ...picked]).pipe(
        map((found) => found.flatMap((exercise) => (exercise ? [{ ...exercise, listTrackingId: generateID() }] : []))),
        mergeMap((selectedExercises) => {
          const [selectedExercise] = selectedExercises;
          // Index 0 is a valid target, hence >= 0. If the exercise to replace isn't found, the
          // selection is inserted instead.
          const isSubstitution = singleChoice && exerciseIndex >= 0;
          const change = isSubstitution
            ? substituteExerciseAction({ id, exercise: exercises[exerciseIndex], exerciseIndex, selectedExercise })
            : insertExerciseAction({ id, selectedExercises });
          return [
            ...(selectedExercise ? [change] : []),
            getPastStats(id),
            // Clear the selection first. Otherwise the search would count as unsaved and stay open behind the tracker.
            clearSearchData(),
            ...(isThere() ? goBackToTracker(NavigationService, id) : []),
          ];
        }),
      );
    }),
  );

/**
 * The order matters: editExerciseEpic reads the selection from the store, so the exercise must be
 * selected before workoutTrackerEdit is handled.
 */
const workoutDirectSubstituteEpic: Epic = (actions) =>
  actions.pipe(
    ofType(workoutDirectSubstitute),
    filter(({ payload }) => payload.workoutId !== undefined),
    mergeMap(({ payload: { exerciseId, exerciseExId, workoutId } }) => [
      selectSearchExercise(exerciseId, true),
      workoutTrackerEdit(workoutId, exerciseExId, true),
    ]),
  );

/**
 * Stores the workout's template when the user decides to change it too. The save compares it with the server's version,
 * so that it doesn't overwrite later changes by other users.
 */
const readDefinitionEpic: Epic = (actions, { getState }, { User, workoutDefService }) =>
  actions.pipe(
    ofType(setPlanChanging),
    mergeMap(({ payload: { id, isPlanChanging } }) => {
      const state = getState();
      const { definition, structural = [] } = selectEditableState(id, state) ?? {};
      // A definition that is already stored is kept, so switching the choice off and on doesn't
      // replace the version the save compares with. The template's id comes from the first
      // structural entry, so an empty list leaves nothing to request.
      if (!isPlanChanging || definition || !structural.length) return EMPTY;
      // If the request fails, no definition is stored, and choosing to change the plan again
      // repeats it.
      return workoutDefService.getOne$(User.id(state), structural[0].workoutID).pipe(
        map((latest) => keepDefinition(id, latest)),
        catchFailure(),
      );
    }),
  );

export const exerciseEpics = combineEpics(
  showEditExerciseEpic,
  editExerciseEpic,
  workoutDirectSubstituteEpic,
  readDefinitionEpic,
);
