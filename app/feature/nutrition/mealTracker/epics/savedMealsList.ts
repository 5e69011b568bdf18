/*
 * Loads the list of favourites, saves a tracked meal as a favourite and deletes favourites. Paging
 * and searching come from `createTemplateListEpic`, which gets the actions, selectors and request
 * of this list. The parts meet through actions: `savedMealAdded` after a save makes the list load
 * again, and `deleteSavedMealEntry` after a delete makes a running load of the first page ask
 * again. A reload fetches the list and also each listed meal whose details are expanded.
 */
import { catchError, concat, EMPTY, mergeMap, of, tap } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import * as User from '@/common/user/selectors';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { Status } from '@/core/requests/fetchStatus';
import { getErrorResponseData, handleServerError, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import {
  deleteSavedMeal,
  deleteSavedMealEntry,
  fetchSavedMealEntry,
  fetchSavedMeals,
  fetchSavedMealsMore,
  savedMealAdded,
  savedMealsDataExists,
  savedMealsProgressStatus,
  saveToSavedMeals,
  setSavedMeals,
  setSavedMealsMore,
  showFavoriteMealNameModal,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch, savedMealsSearch } from '@/feature/nutrition/mealTracker/actions/search';
import { createTemplateListEpic } from '@/feature/nutrition/mealTracker/epics/templateListEpics';
import {
  savedMealCollapser,
  savedMealSearchTerm,
  savedMealsIdList,
  savedMealsListItem,
  savedMealsListTotal,
} from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { FAVORITES } from '@/feature/nutrition/mealTracker/types';

const listEpic = createTemplateListEpic({
  fetch: fetchSavedMeals,
  fetchMore: fetchSavedMealsMore,
  search: savedMealsSearch,
  clearSearch: clearSavedMealsSearch,
  added: savedMealAdded,
  title: strings.mealTrackerStrings.mealTabs.favoritesHeaderTitle,
  // `User` is the service here and hides the import of the same name. `getKey` gets no services
  // and uses the import.
  ask$: (state, { dailyNutritionService, User }, start, count) => {
    const searchTerm = formatMealSearchTerm(savedMealSearchTerm(state));
    return dailyNutritionService.getSavedMealsList$({ userId: User.id(state), start, count, searchTerm });
  },
  // The user id keeps the stored lists of different clients apart. The search term can be left
  // out, because only lists without a term are stored under this key.
  getKey: (state) => `${FAVORITES} ${User.id(state)}`,
  getTerm: savedMealSearchTerm,
  getIds: savedMealsIdList,
  getTotal: savedMealsListTotal,
  setPage: setSavedMeals,
  addPage: setSavedMealsMore,
  setStatus: savedMealsProgressStatus,
  // Only a list without a search term shows whether there are favourites at all. A search with a
  // total of 0 may just have found nothing, so it leaves the flag unchanged.
  onPage: ({ total }, term) => (term ? [] : [savedMealsDataExists(total > 0)]),
});

const saveEpic: Epic = (actions, { getState }, { dailyNutritionService, InfoBlock, User }) =>
  actions.pipe(
    ofType(saveToSavedMeals),
    exhaustRepeats(({ payload: { data } }) => {
      const state = getState();
      // If the tracked meal isn't in the store, `foods` is undefined and the request is made
      // without them.
      const { foods } = getMealByGuid(data.mealGuid)(state) ?? {};
      return dailyNutritionService.saveToSavedMeals$(data, User.id(state), foods).pipe(
        tap(() => InfoBlock.showSavedBlock()),
        mergeMap((): Action[] => [
          qlUsageThrowEvent(EVENT_ACTION.SAVED_MEALS_SAVE_MEAL, { from: 'trackedMeal' }),
          savedMealAdded(),
        ]),
        catchError((failure) => {
          // A name that is already taken can be corrected by the user, so it leads to the name
          // dialog and not to the general error message.
          if (getErrorResponseData(failure)?.code !== RefusalCode.mealNameTaken) {
            return handleServerError(strings.dialogs.errorSave)(failure);
          }
          // The dialog uses other field names than the request: `id` becomes `nutritionId` and
          // `mealName` becomes `name`. `isError` tells it that it was opened after a refusal.
          const { id: nutritionId, mealGuid, mealName: name } = data;
          return of(showFavoriteMealNameModal({ nutritionId, mealGuid, name, isError: true }));
        }),
        ifConnected,
        startWithEndWith(savedMealsProgressStatus(Status.Loading), savedMealsProgressStatus(Status.Success)),
      );
    }),
  );

const deleteEpic: Epic = (actions, { getState }, { favoriteMealsService, InfoBlock, User }) =>
  actions.pipe(
    ofType(deleteSavedMeal),
    mergeMap(({ payload: { mealTemplateId } }) => {
      // Keeps the list item as it was when the user chose to delete it, and sends it along with
      // the request.
      const seen = savedMealsListItem(getState(), mealTemplateId);
      return favoriteMealsService.deleteFromFavoriteMeal$(User.id(getState()), mealTemplateId, seen).pipe(
        mergeMap(() => {
          InfoBlock.showDeletedBlock();
          // Whether the deleted meal was the last favourite. Reads the store only now, because more meals may have been deleted
          // during the request.
          const isLast = savedMealsListTotal(getState()) <= 1 && !savedMealSearchTerm(getState());
          // The total was read before this action removes the meal, so it still counts it: a total
          // of 1 means that no favourite is left. During a search the total covers only the
          // results, so the flag isn't touched then.
          return concat(of(deleteSavedMealEntry(mealTemplateId)), isLast ? of(savedMealsDataExists(false)) : EMPTY);
        }),
        catchError(handleServerError(strings.dialogs.errorDelete)),
        ifConnected,
      );
    }),
  );

/** Epics for the list of favourite meals. */
export const savedMealsListEpics = combineEpics(
  listEpic,
  saveEpic,
  deleteEpic,
  reloadEpic([RouteNames.SavedMeals, RouteNames.MealTabs], (_, state) => [
    fetchSavedMeals(),
    ...savedMealsIdList(state)
      .filter((id) => savedMealCollapser(state, id))
      .map((id) => fetchSavedMealEntry(id)),
  ]),
);
