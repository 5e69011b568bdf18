import { filter, map, switchMap } from 'rxjs';
import type { Exercise } from '@/common/workouts/types';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { keepSearch, searchExercises, updateSearch } from '@/feature/training/exerciseLibrary/actions';
import { pauseOf } from '@/feature/training/exerciseLibrary/epics/library';
import { knownSearch, searchExercise as library, nameSearch } from '@/feature/training/exerciseLibrary/selectors';
import {
  clearSearchData,
  searchExercise,
  workoutBuilderClear,
  workoutBuilderData,
  workoutBuilderSearchLoadMore,
  workoutBuilderSearchLoadMoreProgress,
} from '@/feature/training/workoutBuilder/actions';

/*
 * The search for exercises to add to a workout. It has its own search text, but shares the filters and the order with the
 * exercise library.
 */

const PAGE = 50;

/** Returns the found exercises by id. When the user selects exercises, the builder takes them from here. */
const cache = (exercises: Exercise[]) => Object.fromEntries(exercises.map((exercise) => [exercise.id, exercise]));

/** True after the search was opened, until the user leaves it. */
const isInUse = ({ workoutBuilder: { search } }: RootState) =>
  search.data !== null || search.inProgress === true || search.fetchStatus === Status.Error;

/**
 * Repeats the search of the workout builder, if it is open, after the filters, the order or an exercise have changed.
 */
const repeatEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(searchExercises, updateSearch),
    filter(() => isInUse(getState())),
    map((action) => {
      const search = searchExercise(getState().workoutBuilder.search.phrase);
      return updateSearch.match(action) ? inPlace(search) : search;
    }),
  );

const searchEpic = pagesEpic({
  first: searchExercise,
  next: workoutBuilderSearchLoadMore,
  isBusy: ({ workoutBuilder: { search } }) => Boolean(search.inProgress) || search.fetchStatus === Status.Error,
  getHeld: ({ workoutBuilder: { search } }) => ({ rows: search.data ?? [], total: search.total ?? 0 }),
  getKnown: (state, { asked }) => {
    const known = knownSearch(state, asked.payload ?? '');
    return known && { rows: known.exercises, total: known.total };
  },
  load: ({ asked, start, count }, state, { exerciseService }) => {
    // Wait for a pause in typing only if the search text has changed. Other searches, such as one with new filters, start at
    // once.
    const { phrase: last } = state.workoutBuilder.search;
    const phrase = asked.payload ?? last;
    const { filters, sortBy } = library(state);
    return pauseOf(isInUse(state) && phrase !== last).pipe(
      switchMap(() =>
        exerciseService.search$({
          phrase,
          filters,
          sortBy: sortBy.sortBy,
          start: start + 1,
          count: Math.max(count, PAGE),
        }),
      ),
      map(({ data }) => ({ rows: data.exercises, total: data.total })),
    );
  },
  store: ({ isFirst, isLoading, isGivenUp, status, page }, { asked, state }) => {
    const { data, phrase } = state.workoutBuilder.search;
    const exerciseCache = cache(page?.rows ?? []);
    if (!isFirst) {
      return [
        ...(page ? [workoutBuilderData({ search: { data: [...(data ?? []), ...page.rows] }, exerciseCache })] : []),
        workoutBuilderSearchLoadMoreProgress(isLoading),
      ];
    }
    // Don't store the results if the user has left the search.
    if (isGivenUp) return [];
    const found = page && { exercises: page.rows, total: page.total ?? 0 };
    const search = {
      ...(isLoading && { phrase: asked.payload ?? phrase }),
      ...(found && { data: found.exercises, total: found.total, fetchStatus: Status.Success }),
      ...(status.status === Status.Error && { fetchStatus: Status.Error }),
      inProgress: isLoading,
    };
    return [
      workoutBuilderData({ search, exerciseCache }),
      ...(found && !isLoading ? [keepSearch(nameSearch(state, phrase), found)] : []),
    ];
  },
  until: (actions) => actions.pipe(ofType(clearSearchData, workoutBuilderClear)),
  isOwn: true,
});

export const builderSearchEpics = combineEpics(repeatEpic, searchEpic);
