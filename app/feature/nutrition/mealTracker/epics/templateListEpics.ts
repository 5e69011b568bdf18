import { concat, EMPTY, map, merge, mergeMap, type Observable, of, switchMap, takeUntil, timer } from 'rxjs';
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import type { MealTemplatePage } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { findRecent } from '@/core/requests/recent';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { keepMealList } from '@/feature/nutrition/mealTracker/actions/seenMeals';

/** Milliseconds in which nobody types on. */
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
  /** Changes what else the list is narrowed to. */
  filter?: Signal;
  ask$: (state: RootState, services: Services, start: number, count: number) => Observable<{ data: MealTemplatePage }>;
  /** Tells apart what the list can be asked for, but for its pages. */
  getKey: (state: RootState) => string;
  getTerm: (state: RootState) => string;
  getIds: (state: RootState) => readonly number[];
  getTotal: (state: RootState) => number;
  setPage: (page: MealTemplatePage) => Action;
  addPage: (page: MealTemplatePage) => Action;
  setStatus: (status: Status) => Action;
  /** What else follows from a first page. */
  onPage?: (page: MealTemplatePage, term: string) => Action[];
};

/** Loads a list of meal templates page by page, and anew after each pause in typing what is searched for. */
export const createTemplateListEpic =
  (list: List): Epic =>
  (actions, { getState, dispatch }, services) => {
    /** What the list was last asked for; nothing while another term is typed. */
    let shownTerm: string | undefined = '';
    /** What is listed answers to another search, or to other filters. */
    let isOutdated = false;
    const first = actions.pipe(
      ofType(list.fetch),
      switchMap((asked) => {
        const state = getState();
        const term = formatMealSearchTerm(list.getTerm(state));
        shownTerm = term;
        const key = list.getKey(state);
        const show = (page: MealTemplatePage) => {
          isOutdated = false;
          return [list.setPage(page), ...(list.onPage?.(page, term) ?? [])];
        };
        const isShown = !isOutdated && list.getIds(state).length > 0;
        const kept = isShown || term ? undefined : findRecent(state.seenMeals.lists, key);
        // Something may have been added to an empty one since: nobody reads that there is nothing before the answer.
        const known = kept?.mealTemplates.length ? kept : undefined;
        const isHeld = isShown || known !== undefined;
        const count = Math.max(isInPlace(asked) ? list.getIds(state).length : 0, FIRST_PAGE);
        const loaded$ = list.ask$(state, services, 0, count).pipe(
          mergeMap(({ data }) => [
            ...show(data),
            ...(term ? [] : [keepMealList(key, { ...data, mealTemplates: data.mealTemplates.slice(0, FIRST_PAGE) })]),
            list.setStatus(Status.Success),
          ]),
          answerFailure((): Action[] => {
            if (isHeld) return [];
            return [
              ...(isOutdated ? [list.setPage({ mealTemplates: [], total: 0 })] : []),
              list.setStatus(Status.Error),
            ];
          }),
          startWithEndWith(list.setStatus(isHeld ? Status.Success : Status.Loading)),
          takeUntil(actions.pipe(ofType(list.search))),
          whileInView(actions),
        );
        return concat(known ? show(known) : [], loaded$);
      }),
    );
    const next = pagesEpic({
      next: list.fetchMore,
      getHeld: (state) => ({ rows: list.getIds(state), total: list.getTotal(state) }),
      idKey: 'mealTemplateId',
      load: ({ start }, state) =>
        list
          .ask$(state, services, start, NEXT_PAGE)
          .pipe(map(({ data: { mealTemplates, total } }) => ({ rows: mealTemplates, total }))),
      tell: ({ isLoading, isGivenUp, page }, { failure }) => {
        if (isLoading) return list.setStatus(Status.LoadingMore);
        // The list that takes its place tells how it is loaded.
        if (isGivenUp) return [];
        return [
          ...(page ? [list.addPage({ mealTemplates: page.rows, total: page.total ?? 0 })] : [describeFailure(failure)]),
          list.setStatus(Status.Success),
        ];
      },
      until: () => actions.pipe(ofType(list.fetch, list.search)),
    })(actions, { getState, dispatch }, services);
    const searched = actions.pipe(
      ofType(list.search, list.clearSearch),
      switchMap(({ type }) => {
        // The screen below may have read the list before the one above has given up its search.
        if (type !== list.search.type && shownTerm === '') return EMPTY;
        isOutdated = true;
        if (type !== list.search.type) return of(list.fetch());
        shownTerm = undefined;
        // That the last term has found nothing says nothing about this one, so nobody may read it meanwhile.
        const isEmpty = list.getIds(getState()).length === 0;
        return concat(isEmpty ? of(list.setStatus(Status.Loading)) : EMPTY, timer(PAUSE).pipe(map(() => list.fetch())));
      }),
    );
    const filtered = list.filter
      ? actions.pipe(
          ofType(list.filter),
          map(() => {
            isOutdated = true;
            return list.fetch();
          }),
        )
      : EMPTY;
    return merge(first, next, searched, filtered);
  };
