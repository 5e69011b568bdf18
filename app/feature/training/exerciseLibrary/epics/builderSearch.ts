import { filter, map, merge, mergeMap, startWith, switchMap, takeUntil } from 'rxjs';
import type { Exercise } from '@/common/workouts/types';
import { Status } from '@/core/requests/fetchStatus';
import { answerFailure } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { keepSearch, searchExercises, updateSearch } from '@/feature/training/exerciseLibrary/actions';
import { pauseOf } from '@/feature/training/exerciseLibrary/epics/library';
import { knownSearch, searchExercise as library, nameSearch } from '@/feature/training/exerciseLibrary/selectors';
import type { FoundExercises } from '@/feature/training/exerciseLibrary/types';
import {
  clearSearchData,
  searchExercise,
  workoutBuilderClear,
  workoutBuilderData,
  workoutBuilderSearchLoadMore,
  workoutBuilderSearchLoadMoreProgress,
} from '@/feature/training/workoutBuilder/actions';

/*
 * The search with which exercises are added to a workout. It looks for its own text, and is narrowed and sorted as the
 * library is.
 */

const PAGE = 50;

const search$ = (phrase: string, start: number, state: RootState, { exerciseService }: Services, count = PAGE) => {
  const { filters, sortBy } = library(state);
  return exerciseService.search$({ phrase, filters, sortBy: sortBy.sortBy, start, count });
};

/** What is picked later on is taken from there. */
const cache = (exercises: Exercise[]) => Object.fromEntries(exercises.map((exercise) => [exercise.id, exercise]));

const show = ({ exercises, total }: FoundExercises, inProgress: boolean) =>
  workoutBuilderData({
    search: { data: exercises, total, fetchStatus: Status.Success, inProgress },
    exerciseCache: cache(exercises),
  });

/** Has the search been opened, and not left? */
const isInUse = ({ workoutBuilder: { search } }: RootState) =>
  search.data !== null || search.inProgress === true || search.fetchStatus === Status.Error;

const searchEpic: Epic = (actions, { getState }, services) => {
  const typed = actions.pipe(
    ofType(searchExercise),
    map(({ payload: phrase }) => ({ phrase, isTyping: isInUse(getState()), isSame: false })),
  );
  const changed = actions.pipe(
    ofType(searchExercises, updateSearch),
    filter(() => isInUse(getState())),
    map((action) => ({
      phrase: getState().workoutBuilder.search.phrase,
      isTyping: false,
      isSame: updateSearch.match(action),
    })),
  );
  const left = actions.pipe(ofType(clearSearchData, workoutBuilderClear));
  return merge(typed, changed).pipe(
    switchMap(({ phrase, isTyping, isSame }) => {
      const search = nameSearch(getState(), phrase);
      const known = knownSearch(getState(), phrase);
      const held = getState().workoutBuilder.search.data ?? [];
      // The same search again: whoever stands far down stays there.
      const count = Math.max(isSame ? held.length : 0, PAGE);
      const isShown = isSame && held.length > 0;
      return pauseOf(isTyping).pipe(
        switchMap(() => search$(phrase, 1, getState(), services, count)),
        mergeMap(({ data }) => [show(data, false), keepSearch(search, data)]),
        answerFailure(() => [
          workoutBuilderData({
            search: { ...(!(known || isShown) && { fetchStatus: Status.Error }), inProgress: false },
          }),
        ]),
        startWith(
          workoutBuilderData({ search: { phrase, inProgress: true } }),
          ...(known && !isShown ? [show(known, true)] : []),
        ),
        takeUntil(left),
      );
    }),
  );
};

const loadMoreEpic = pagesEpic({
  next: workoutBuilderSearchLoadMore,
  isBusy: ({ workoutBuilder: { search } }) => Boolean(search.inProgress) || search.fetchStatus === Status.Error,
  getHeld: ({ workoutBuilder: { search } }) => ({ rows: search.data ?? [], total: search.total ?? 0 }),
  load: ({ start }, state, services) =>
    search$(state.workoutBuilder.search.phrase, start + 1, state, services).pipe(
      map(({ data }) => ({ rows: data.exercises, total: data.total })),
    ),
  tell: ({ isLoading, page }, { state }) => {
    const held = state.workoutBuilder.search.data ?? [];
    return [
      ...(page
        ? [workoutBuilderData({ search: { data: [...held, ...page.rows] }, exerciseCache: cache(page.rows) })]
        : []),
      workoutBuilderSearchLoadMoreProgress(isLoading),
    ];
  },
  until: (actions) =>
    actions.pipe(ofType(searchExercise, searchExercises, updateSearch, clearSearchData, workoutBuilderClear)),
  isOwn: true,
});

export const builderSearchEpics = combineEpics(searchEpic, loadMoreEpic);
