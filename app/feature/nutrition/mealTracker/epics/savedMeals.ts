/*
 * Turns the actions of the favourites screens into navigation, loading and saving, and joins these
 * epics with those for the list, the edits and the photos. Opening the screen clears the search
 * and the loaded meals before it navigates. Saving sends the edit together with the meal as it was
 * stored, and its success leads to further actions: a new photo goes to the photo epics, and the
 * fetch of the meal comes back to the loading epic here.
 */
import { catchError, concat, EMPTY, map, mergeMap, of } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import { handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { setInitialSelectedFoods } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  clearSavedMealEntries,
  fetchSavedMealEntry,
  openSavedMealDescription,
  openSavedMealFoodDetails,
  openSavedMeals,
  savedMealCollapser,
  savedMealEntryProgress,
  savedMealsResetState,
  setSavedMeal,
  setSavedMealPhoto,
  setSavedMealsListItemData,
  showFavoriteMealNameModal,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch } from '@/feature/nutrition/mealTracker/actions/search';
import { loadEntry } from '@/feature/nutrition/mealTracker/epics/loadEntry';
import { savedMealEditEpic } from '@/feature/nutrition/mealTracker/epics/savedMealEdits';
import { savedMealPhotoEpics } from '@/feature/nutrition/mealTracker/epics/savedMealPhotos';
import { savedMealsListEpics } from '@/feature/nutrition/mealTracker/epics/savedMealsList';
import { savedMeal } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

/**
 * The array is built completely before its first action is dispatched. The check for the
 * `MealTabs` route therefore sees the routes as they were before this navigation.
 */
const openEpic: Epic = (actions, _store, { NavigationService: { selectors } }) =>
  actions.pipe(
    ofType(openSavedMeals),
    mergeMap((): Action[] => [
      clearSavedMealsSearch(),
      savedMealsResetState(),
      // Removes the opened meals from the store. Their amounts may be for another number of servings, and an edit would save
      // those amounts.
      clearSavedMealEntries(),
      navigateTo(RouteNames.SavedMeals, { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
      qlUsageThrowEvent(EVENT_ACTION.SAVED_MEALS_OPEN, {
        from: selectors.isScreenInRoutes(RouteNames.MealTabs)() ? 'addMeals' : 'more',
      }),
    ]),
  );

/**
 * The transition comes after the spread payload, so it replaces one that the payload may contain.
 */
const openDescriptionEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openSavedMealDescription),
    map(({ payload }) =>
      navigateTo(RouteNames.SavedMealsEditDescription, {
        ...payload,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

const openFoodEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openSavedMealFoodDetails),
    mergeMap(({ payload }) => {
      // `index` tells apart two entries of the same food in one meal. With index 2 the third food
      // is taken, whatever its `foodId` is; without an index, the first one with that `foodId`.
      // The comparison with undefined matters because index 0 is valid.
      const { mealId, foodId, index } = payload;
      const foods = savedMeal(getState(), mealId)?.foods ?? [];
      const food = index === undefined ? foods.find((one) => one.foodId === foodId) : foods[index];
      // Stays on the current screen if the meal isn't loaded or has no such food. Otherwise the
      // food is selected before the navigation, so the details screen finds it when it opens.
      if (!food) return EMPTY;
      return [setInitialSelectedFoods([food]), navigateTo(RouteNames.SavedMealsFoodDetails, payload)];
    }),
  );

const showNameEpic: Epic = (actions) =>
  actions.pipe(
    ofType(showFavoriteMealNameModal),
    map(({ payload }) =>
      navigateTo(RouteNames.FavoriteMealNameModal, {
        ...payload,
        transition: { type: TRANSITION_TYPES.FADE, modal: true },
      }),
    ),
  );

/**
 * Loads of several meals must be able to run side by side, because a reload of the list asks for
 * every expanded meal at once. With `switchMap` only the last of them would finish.
 */
const loadEntryEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(fetchSavedMealEntry),
    mergeMap((asked) => {
      const { mealTemplateId, triggerCollapser } = asked.payload;
      // Opens the details. They become visible when the foods are loaded.
      return concat(
        triggerCollapser ? [savedMealCollapser(mealTemplateId, true)] : [],
        loadEntry(asked, actions, store, services),
      );
    }),
  );

/**
 * The error is caught on the request itself and not on the whole sequence. A failed save therefore
 * doesn't break the `concat`, and the last step can still switch the progress off.
 */
const saveEpic: Epic = (actions, { getState }, { dailyNutritionService }) =>
  actions.pipe(
    ofType(setSavedMeal),
    mergeMap(({ payload: { data } }) => {
      const { mealTemplateId, mealName, foods, imageUri, description } = data;
      // Takes the stored meal before the request starts, so `seen` is the version that was there
      // before this edit.
      const edit = { seen: savedMeal(getState(), mealTemplateId), edited: { mealName, description, foods } };
      // The photo, the way back and the new list data depend on a successful save, so after a
      // failure the user stays on the edit screen. The list gets its calorie sum from the edited
      // foods at once and doesn't wait for the fetch, which comes last.
      return concat(
        of(savedMealEntryProgress(mealTemplateId, true)),
        dailyNutritionService.setSavedMeal$(mealTemplateId, edit).pipe(
          mergeMap((): Action[] => [
            ...(imageUri ? [setSavedMealPhoto(mealTemplateId, imageUri)] : []),
            navigateBack(),
            setSavedMealsListItemData(mealTemplateId, { mealName, caloriesSummary: sumCaloriesOfMealFoods(foods) }),
            fetchSavedMealEntry(mealTemplateId),
          ]),
          catchError(handleServerError(strings.dialogs.errorSave)),
        ),
        of(savedMealEntryProgress(mealTemplateId, false)),
      );
    }),
  );

/** Epics for the client's favourite meals. */
export const savedMealsEpic = combineEpics(
  savedMealsListEpics,
  openEpic,
  loadEntryEpic,
  saveEpic,
  savedMealEditEpic,
  savedMealPhotoEpics,
  openDescriptionEpic,
  openFoodEpic,
  showNameEpic,
);
