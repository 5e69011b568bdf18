import { map, mergeMap, type Observable, of, switchMap, timer } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import {
  addExercisesSearch,
  keepSearch,
  loadMore,
  openSearchExercise,
  searchExercises,
  showActivityIndicator,
  showLoadMoreIndicator,
  updateExerciseFilter,
  updateExercisePhrase,
  updateExercisesSearch,
  updateFilter,
  updatePhrase,
  updateSearch,
} from '@/feature/training/exerciseLibrary/actions';
import { isFound, nameSearch, searchExercise } from '@/feature/training/exerciseLibrary/selectors';
import { buildNewTag } from '@/feature/training/exerciseLibrary/tags';
import type { ExerciseLibraryState } from '@/feature/training/exerciseLibrary/types';

/** Waits until the user pauses typing before a search starts. */
export const pauseOf = (isTyping: boolean) => (isTyping ? timer(300) : of(0));

const PAGE = 50;

const criteriaOf = ({ phrase, filters, sortBy }: ExerciseLibraryState) => ({
  phrase,
  filters,
  sortBy: sortBy.sortBy,
  count: PAGE,
});

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openSearchExercise),
    mergeMap(() => of(navigateTo('ExerciseSearch'), searchExercises())),
  );

const updatePhraseEpic: Epic = (actions) =>
  actions.pipe(
    ofType(updatePhrase),
    map(({ payload }) => updateExercisePhrase(payload.phrase)),
  );

const updateFilterEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateFilter),
    map(({ payload: { section, type, value, singleChoice } }) => {
      const held: Record<string, string | string[] | undefined> = searchExercise(getState())[section];
      return updateExerciseFilter(section, type, buildNewTag(held[type], value, singleChoice));
    }),
  );

const { ExerciseSearch, SearchBuilderExercises } = RouteNames;
/**
 * Tells whether the workout builder's search is open in front of the library. Both use the same filters. If the user
 * changes them in the builder, the library searches again only when it comes back to the front.
 */
const isCovered = ({ selectors }: Services['NavigationService']) =>
  selectors.getSnapshot()?.routes.findLast(({ name }) => name === ExerciseSearch || name === SearchBuilderExercises)
    ?.name === SearchBuilderExercises;

/**
 * Searches the library. A new search cancels the previous one. The search counts as started while the user is still typing, so
 * that no further page of the old results is loaded.
 */
const searchEpic: Epic = (actions, { getState }, { exerciseService, NavigationService }) =>
  actions.pipe(
    ofType(searchExercises, updateSearch, updateExercisePhrase),
    switchMap((action): Observable<Action> => {
      if (isCovered(NavigationService)) return of(showActivityIndicator(false));
      return pauseOf(updateExercisePhrase.match(action)).pipe(
        switchMap(() => {
          const library = searchExercise(getState());
          // If the same search is repeated, load as many exercises as before, so that the scroll position stays valid.
          const count = Math.max(updateSearch.match(action) ? library.exercises.length : 0, PAGE);
          const search = nameSearch(getState(), library.phrase);
          return exerciseService
            .search$({ ...criteriaOf(library), start: 1, count })
            .pipe(
              mergeMap(({ data }) => [
                updateExercisesSearch(data.exercises, data.total, search),
                keepSearch(search, data),
              ]),
            );
        }),
        catchFailure(),
        startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
      );
    }),
  );

const loadMoreEpic = pagesEpic({
  next: loadMore,
  isBusy: (state) => searchExercise(state).inProgress || !isFound(state),
  getHeld: (state) => ({ rows: searchExercise(state).exercises, total: searchExercise(state).total ?? 0 }),
  load: ({ start }, state, { exerciseService }) =>
    exerciseService
      .search$({ ...criteriaOf(searchExercise(state)), start: start + 1 })
      .pipe(map(({ data }) => ({ rows: data.exercises, total: data.total }))),
  store: ({ isLoading, page }) => [...(page ? [addExercisesSearch(page.rows)] : []), showLoadMoreIndicator(isLoading)],
  until: (actions) => actions.pipe(ofType(showActivityIndicator)),
  isOwn: true,
});

export const libraryEpics = combineEpics(
  openEpic,
  updatePhraseEpic,
  updateFilterEpic,
  searchEpic,
  loadMoreEpic,
  reloadEpic([ExerciseSearch, SearchBuilderExercises], () => updateSearch()),
);
