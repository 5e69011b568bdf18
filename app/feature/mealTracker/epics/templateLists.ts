/*
 * Builds the epic for a paged list of recipes from the actions, selectors and request builder it
 * is given. Searching, clearing and filtering all end in the list's own fetch action, which loads
 * the first page and cancels an older load. Further pages are added behind the ids in the store
 * until the total is reached.
 */
import { catchError, EMPTY, exhaustMap, map, merge, mergeMap, of, switchMap, takeUntil, timer } from 'rxjs';
import type { MealLibraryRequest, MealTemplatePage } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';

/** Milliseconds in which nobody types on. */
const PAUSE = 300;
const FIRST_PAGE = 30;
const NEXT_PAGE = 15;

/**
 * An action creator is needed here only for its type, by which the epic listens.
 */
type Creator = { type: string };
type TemplateList = {
  /** The actions that load the list, and those that change what it is to hold. */
  on: Record<'fetch' | 'fetchMore' | 'search' | 'clearSearch' | 'filter', Creator>;
  fetch: () => Action;
  /**
   * Has to read the term and filters from the state, since nothing else hands them to the request.
   */
  buildRequest: (state: RootState, start: number, count: number) => MealLibraryRequest;
  /**
   * The ids loaded so far and the number of all matches; their difference decides whether there is
   * another page.
   */
  read: (state: RootState) => { ids: readonly number[]; total: number };
  set: (page: MealTemplatePage) => Action;
  setMore: (page: MealTemplatePage) => Action;
  setStatus: (status: Status) => Action;
};

/** Loads a list of recipes page by page. Whatever is searched for or filtered, only the newest answer counts. */
export const createTemplateListEpic =
  ({ on, fetch, buildRequest, read, set, setMore, setStatus }: TemplateList): Epic =>
  (actions, { getState }, { dailyNutritionService }) => {
    // Lives as long as the epic, one for each list, and is undefined until the first load.
    let shownTerm: string | undefined;
    const load = actions.pipe(
      ofType(on.fetch.type),
      switchMap(() => {
        // Built once for each load, so the remembered term is exactly the one that was sent.
        const request = buildRequest(getState(), 0, FIRST_PAGE);
        shownTerm = request.searchTerm;
        return dailyNutritionService.getTabMealsLibrary$(request).pipe(
          mergeMap(({ data }) => [set(data), setStatus(Status.Success)]),
          catchFailure<Action>(setStatus(Status.Error)),
          startWithEndWith(setStatus(Status.Loading)),
          whileInView(actions),
        );
      }),
    );
    const narrow = actions.pipe(
      ofType(on.search.type, on.clearSearch.type, on.filter.type),
      switchMap(({ type }) => {
        // Typing waits for the pause, while a filter asks at once. A filter chosen during the
        // pause cancels the timer, and its fetch builds the request from the state as it is then.
        if (type === on.search.type) return timer(PAUSE).pipe(map(fetch));
        // The screen below may have read the list before the one above has given up its search.
        return type === on.filter.type || shownTerm ? of(fetch()) : EMPTY;
      }),
    );
    const loadMore = actions.pipe(
      ofType(on.fetchMore.type),
      exhaustMap(() => {
        // With 30 of 40 loaded the next request starts at 30; once 40 are there, nothing is asked.
        const { ids, total } = read(getState());
        if (total <= ids.length) return EMPTY;
        // A fetch or a new search cuts this off, as its page would belong to the former list.
        return dailyNutritionService.getTabMealsLibrary$(buildRequest(getState(), ids.length, NEXT_PAGE)).pipe(
          map(({ data }) => setMore(data)),
          catchError(handleServerError(strings.dialogs.errorRetrieve)),
          startWithEndWith(setStatus(Status.LoadingMore), setStatus(Status.Success)),
          takeUntil(actions.pipe(ofType(on.fetch.type, on.search.type))),
          whileInView(actions),
        );
      }),
    );
    return merge(load, narrow, loadMore);
  };
