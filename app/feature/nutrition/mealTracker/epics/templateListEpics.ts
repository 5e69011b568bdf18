import { concat, EMPTY, map, merge, type Observable, of, switchMap, timer } from 'rxjs';
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import type { MealTemplatePage } from '@/common/nutrition/types';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { getErrorResponseData } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { findRecent } from '@/core/requests/recent';
import { repeatIf } from '@/core/requests/repeatIf';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { removeClientRecipe } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { deleteSavedMealEntry } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { keepMealList } from '@/feature/nutrition/mealTracker/actions/seenMeals';

/** Milliseconds to wait for more typing before a search. */
const PAUSE = 300;
const FIRST_PAGE = 30;
const NEXT_PAGE = 15;

const describeFailure = (failure: unknown) =>
  showInfo(strings.dialogs.error, getErrorResponseData(failure)?.message || strings.dialogs.errorRetrieve);

type Signal = { type: string; match: (action: any) => boolean; (...args: any[]): Action };
type List = {
  fetch: Signal & (() => Action);
  fetchMore: Signal;
  search: Signal;
  clearSearch: Signal;
  /**
   * Dispatched after the user has added a meal. From then on a failed load shows a message with the `title`, until the list has
   * been loaded with the new meal.
   */
  added?: Signal;
  title?: string;
  /** Dispatched when the list's other filters change. */
  filter?: Signal;
  ask$: (state: RootState, services: Services, start: number, count: number) => Observable<{ data: MealTemplatePage }>;
  /** Identifies the list with its current filters, but without its page. */
  getKey: (state: RootState) => string;
  getTerm: (state: RootState) => string;
  getIds: (state: RootState) => readonly number[];
  getTotal: (state: RootState) => number;
  setPage: (page: MealTemplatePage) => Action;
  addPage: (page: MealTemplatePage) => Action;
  setStatus: (status: Status) => Action;
  /** Actions that follow after a first page was loaded. */
  onPage?: (page: MealTemplatePage, term: string) => Action[];
};

/** Loads a list of meal templates in pages. Loads it again after each pause in typing the search term. */
export const createTemplateListEpic =
  (list: List): Epic =>
  (actions, { getState, dispatch }, services) => {
    /** The search term of the last load. `undefined` while the user is typing a new term. */
    let shownTerm: string | undefined = '';
    /** Whether the listed meals belong to another search term or to other filters. */
    let isOutdated = false;
    /** Whether the user has added a meal since the whole list was last loaded. */
    let lacksMeal = false;
    const isShown = (state: RootState) => !isOutdated && list.getIds(state).length > 0;
    const getTerm = (state: RootState) => formatMealSearchTerm(list.getTerm(state));
    const pages = pagesEpic({
      first: list.fetch,
      next: list.fetchMore,
      getHeld: (state) => ({ rows: isOutdated ? [] : list.getIds(state), total: list.getTotal(state) }),
      getKnown: (state) => {
        const kept =
          isShown(state) || getTerm(state) ? undefined : findRecent(state.seenMeals.lists, list.getKey(state));
        // Doesn't show a stored list that is empty, because meals may have been added since.
        return kept?.mealTemplates.length ? { rows: kept.mealTemplates, total: kept.total } : undefined;
      },
      idKey: 'mealTemplateId',
      load: ({ start, count }, state) => {
        if (!start) shownTerm = getTerm(state);
        const page$ = list
          .ask$(state, services, start, start ? NEXT_PAGE : Math.max(count, FIRST_PAGE))
          .pipe(map(({ data: { mealTemplates, total } }) => ({ rows: mealTemplates, total })));
        // If a meal is deleted meanwhile, the response may still contain it. A later page can't, because its meals aren't listed yet.
        return start ? page$ : page$.pipe(repeatIf(actions.pipe(ofType(deleteSavedMealEntry, removeClientRecipe))));
      },
      store: ({ isFirst, isLoading, isGivenUp, status, page }, { state, failure }) => {
        const meals = page && { mealTemplates: page.rows, total: page.total ?? 0 };
        if (!isFirst) {
          return [
            ...(meals ? [list.addPage(meals)] : []),
            ...(failure ? [describeFailure(failure)] : []),
            list.setStatus(isLoading ? Status.LoadingMore : Status.Success),
          ];
        }
        // A newer load has replaced this one and sets the status of the list, so there is nothing to do here.
        if (isGivenUp) return [];
        if (meals) {
          isOutdated = false;
          const term = getTerm(state);
          if (!isLoading && !term) lacksMeal = false;
          const kept = { ...meals, mealTemplates: meals.mealTemplates.slice(0, FIRST_PAGE) };
          return [
            list.setPage(meals),
            ...(list.onPage?.(meals, term) ?? []),
            ...(isLoading || term ? [] : [keepMealList(list.getKey(state), kept)]),
            list.setStatus(Status.Success),
          ];
        }
        if (isShown(state)) {
          const hasFailed = lacksMeal && !isLoading;
          return [
            ...(hasFailed ? [showInfo(list.title, strings.dialogs.errorRetrieve)] : []),
            list.setStatus(Status.Success),
          ];
        }
        return [
          ...(isOutdated && !isLoading ? [list.setPage({ mealTemplates: [], total: 0 })] : []),
          list.setStatus(status.status),
        ];
      },
      until: () => actions.pipe(ofType(list.search)),
    })(actions, { getState, dispatch }, services);
    const searched = actions.pipe(
      ofType(list.search, list.clearSearch),
      switchMap(({ type }) => {
        // After a search is closed, the list is needed without a search term. Loads nothing if the screen behind has already
        // loaded that list.
        if (type !== list.search.type && shownTerm === '') return EMPTY;
        isOutdated = true;
        if (type !== list.search.type) return of(list.fetch());
        shownTerm = undefined;
        // Replaces "nothing found" with a loading indicator, because it applies only to the previous search term.
        const isEmpty = list.getIds(getState()).length === 0;
        return concat(isEmpty ? of(list.setStatus(Status.Loading)) : EMPTY, timer(PAUSE).pipe(map(() => list.fetch())));
      }),
    );
    const added = list.added
      ? actions.pipe(
          ofType(list.added),
          map(() => {
            lacksMeal = true;
            return inPlace(list.fetch());
          }),
        )
      : EMPTY;
    const filtered = list.filter
      ? actions.pipe(
          ofType(list.filter),
          map(() => {
            isOutdated = true;
            return list.fetch();
          }),
        )
      : EMPTY;
    return merge(pages, searched, added, filtered);
  };
