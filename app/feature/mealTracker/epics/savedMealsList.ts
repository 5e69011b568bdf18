/*
 * Loads, searches, extends and changes the list of saved meals, with the store as the only place
 * where results go. A search doesn't ask the server itself but leads to fetchSavedMeals, so every
 * first page takes the same path and a newer one replaces the one under way. Further pages start
 * where the stored ids end and are dropped as soon as a new list is wanted. Saving and deleting
 * run beside this, each request on its own.
 */
import {
  catchError,
  concat,
  EMPTY,
  exhaustMap,
  map,
  merge,
  mergeMap,
  of,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import { whileInView } from '@/common/user/whileInView';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, getErrorResponseData, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  deleteSavedMeal,
  deleteSavedMealEntry,
  fetchSavedMeals,
  fetchSavedMealsMore,
  savedMealsDataExists,
  savedMealsProgressStatus,
  saveToSavedMeals,
  setSavedMeals,
  setSavedMealsMore,
  showFavoriteMealNameModal,
} from '@/feature/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch, savedMealsSearch } from '@/feature/mealTracker/actions/search';
import { savedMealSearchTerm, savedMealsIdList, savedMealsListTotal } from '@/feature/mealTracker/selectors/savedMeals';

/** Milliseconds in which nobody types on. */
const PAUSE = 300;
/**
 * The first request asks for 30 meals from 0, the next for 15 from 30, then 15 from 45.
 */
const FIRST_PAGE = 30;
const NEXT_PAGE = 15;

const getTerm = (state: RootState) => formatMealSearchTerm(savedMealSearchTerm(state));
/**
 * The term is read from the state at the time of asking, so further pages must be asked for with
 * the term that the first page had.
 */
const ask$ = (start: number, count: number, state: RootState, { dailyNutritionService, User }: Services) =>
  dailyNutritionService
    .getSavedMealsList$({ userId: User.id(state), start, count, searchTerm: getTerm(state) })
    .pipe(map(({ data }) => data));

const loadEpic: Epic = (actions, { getState }, services) => {
  // The term last asked for, which may differ from the one in the search field during the pause.
  // After "egg" was loaded and "eggs" is cleared within the pause, it is still "egg", so the full
  // list is fetched again.
  let shownTerm = '';
  const load = actions.pipe(
    ofType(fetchSavedMeals),
    switchMap(() => {
      // Kept for the whole request, as the state's term may change before the answer comes. Only
      // an answer without a term tells whether there are saved meals at all; a search without hits
      // must not say there are none.
      const term = getTerm(getState());
      shownTerm = term;
      return ask$(0, FIRST_PAGE, getState(), services).pipe(
        mergeMap((page): Action[] => [
          setSavedMeals(page),
          ...(term ? [] : [savedMealsDataExists(page.total > 0)]),
          savedMealsProgressStatus(Status.Success),
        ]),
        // What an earlier search has found isn't an answer to this one.
        catchFailure<Action>(setSavedMeals({ mealTemplates: [], total: 0 }), savedMealsProgressStatus(Status.Error)),
        startWithEndWith(savedMealsProgressStatus(Status.Loading)),
        whileInView(actions),
      );
    }),
  );
  const search = actions.pipe(
    ofType(savedMealsSearch, clearSavedMealsSearch),
    switchMap(({ type }) => {
      // Each key press restarts the pause through switchMap, and clearing the search ends it. Only
      // the last term within 300 ms is asked for.
      if (type === savedMealsSearch.type) return timer(PAUSE).pipe(map(() => fetchSavedMeals()));
      // The screen below may have read the list before the one above has given up its search.
      return shownTerm ? of(fetchSavedMeals()) : EMPTY;
    }),
  );
  // Both streams share shownTerm: load writes it and search reads it.
  return merge(load, search);
};

const loadMoreEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchSavedMealsMore),
    exhaustMap(() => {
      const state = getState();
      // The ids already held give the start of the next page. exhaustMap ignores further calls
      // meanwhile; two at once would both start at the same place and bring the same meals twice.
      const { length } = savedMealsIdList(state);
      if (savedMealsListTotal(state) <= length) return EMPTY;
      // A failed page also ends with Success, which takes the list out of LoadingMore. takeUntil
      // comes after that step, so a page cut off by a new fetch doesn't put Success over its
      // Loading.
      return ask$(length, NEXT_PAGE, state, services).pipe(
        map(setSavedMealsMore),
        catchError(handleServerError(strings.dialogs.errorRetrieve)),
        startWithEndWith(savedMealsProgressStatus(Status.LoadingMore), savedMealsProgressStatus(Status.Success)),
        takeUntil(actions.pipe(ofType(fetchSavedMeals, savedMealsSearch))),
        whileInView(actions),
      );
    }),
  );

const saveEpic: Epic = (actions, _store, { dailyNutritionService, InfoBlock }) =>
  actions.pipe(
    ofType(saveToSavedMeals),
    mergeMap(({ payload: { data } }) =>
      dailyNutritionService.saveToSavedMeals$(data).pipe(
        tap(() => InfoBlock.showSavedBlock()),
        map((): Action => qlUsageThrowEvent(EVENT_ACTION.SAVED_MEALS_SAVE_MEAL, { from: 'trackedMeal' })),
        catchError((failure) => {
          // Any failure but a taken name gets the usual error dialog.
          if (getErrorResponseData(failure)?.code !== RefusalCode.mealNameTaken) {
            return handleServerError(strings.dialogs.errorSave)(failure);
          }
          // A taken name can be mended by the client, so the naming modal opens with the rejected
          // name and the ids of the meal.
          const { id: nutritionId, mealGuid, mealName: name } = data;
          return of(showFavoriteMealNameModal({ nutritionId, mealGuid, name, isError: true }));
        }),
        startWithEndWith(savedMealsProgressStatus(Status.Loading), savedMealsProgressStatus(Status.Success)),
      ),
    ),
  );

const deleteEpic: Epic = (actions, { getState }, { favoriteMealsService, InfoBlock, User }) =>
  actions.pipe(
    ofType(deleteSavedMeal),
    mergeMap(({ payload: { mealTemplateId } }) =>
      favoriteMealsService.deleteFromFavoriteMeal$(User.id(getState()), mealTemplateId).pipe(
        mergeMap(() => {
          // Reached only once the server has deleted the meal; on failure the entry stays in the
          // list.
          InfoBlock.showDeletedBlock();
          // Others may have been deleted meanwhile.
          const isLast = savedMealsListTotal(getState()) <= 1 && !getTerm(getState());
          // The total was read before the entry is removed, so 1 means that this was the last
          // meal. During a search it counts only the hits, which is why a term rules this out.
          return concat(of(deleteSavedMealEntry(mealTemplateId)), isLast ? of(savedMealsDataExists(false)) : EMPTY);
        }),
        catchError(handleServerError(strings.dialogs.errorDelete)),
      ),
    ),
  );

/** Which meals are the client's favourites. */
export const savedMealsListEpics = combineEpics(loadEpic, loadMoreEpic, saveEpic, deleteEpic);
