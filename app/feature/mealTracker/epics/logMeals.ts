import { concat, EMPTY, exhaustMap, filter, mergeMap, type Observable, toArray } from 'rxjs';
import { getMealsToCopyPayload, getMealsToTrackPayload } from '@/common/nutrition/mealRequests';
import type { RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import { startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { setClientRecipesProgress } from '@/feature/mealTracker/actions/clientRecipes';
import { setDiscoverMealsProgress } from '@/feature/mealTracker/actions/discover';
import { copyMultipleMeals, trackMeals } from '@/feature/mealTracker/actions/mealList';
import { savedMealsProgress } from '@/feature/mealTracker/actions/savedMeals';
import { leaveMealTabs } from '@/feature/mealTracker/epics/afterLogging';
import { getMealsToTrackActions, toResult } from '@/feature/mealTracker/epics/mealBatch';
import { putBackMeals } from '@/feature/mealTracker/selectedMeals';
import type { PartnerConflictData, TabOrigin } from '@/feature/mealTracker/types';
import { fetchNutrition, showActivityIndicator } from '@/feature/nutrition/actions';

/** Tells a tab that the meals picked there are being logged. */
export const setTabProgress: Record<TabOrigin, (inProgress: boolean) => Action> = {
  tabDiscover: setDiscoverMealsProgress,
  tabFavorite: savedMealsProgress,
  tabRecipes: setClientRecipesProgress,
};

type Batch<Meal> = {
  requests: Meal[];
  send$: (request: Meal) => Observable<unknown>;
  /** Where the meals were picked, and as what. */
  origin: RecipeOrigin;
  idOf: (request: Meal) => SelectedMeal['id'] | undefined;
  /** The day that lies open below. */
  day: { userID: number; date?: string };
  toConflict: (refused: Meal[], hasSuccessMeals: boolean) => PartnerConflictData;
};

/** Logs one meal after the other. */
const logInTurn = <Meal extends object>(
  { requests, send$, origin, idOf, day, toConflict }: Batch<Meal>,
  { getState }: StoreHandle,
  services: Services,
) =>
  concat(...requests.map((request) => toResult(send$(request), request))).pipe(
    toArray(),
    // Not all of them end when the user signs out.
    filter(({ length }) => length === requests.length),
    mergeMap((results) =>
      getMealsToTrackActions(results, {
        next: (logged) => [
          ...(day.date ? [fetchNutrition(day)] : []),
          ...putBackMeals(getState(), origin, logged.map(idOf)),
        ],
        whenAllLogged: (logged) => {
          services.InfoBlock.showLoggedMeal();
          return leaveMealTabs(getState(), origin, logged.map(idOf), services);
        },
        toConflict,
      }),
    ),
  );

const copyMealsEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(copyMultipleMeals),
    exhaustMap(({ payload: { mealsToTrack, dates, viewedDate: date } }) => {
      const userID = services.User.id(store.getState());
      return logInTurn(
        {
          requests: getMealsToCopyPayload(dates, mealsToTrack, userID),
          send$: (request) => services.dailyNutritionService.copyMeal$(request),
          origin: 'tabRecent',
          idOf: ({ mealGuid }) => mealGuid,
          day: { userID, date },
          toConflict: (meals, showLoggedMealInfo) => ({ type: 'copyMultipleMeal', meals, showLoggedMealInfo }),
        },
        store,
        services,
      ).pipe(startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)));
    }),
  );

const trackMealsEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(trackMeals),
    exhaustMap(({ payload: { mealsToTrack, dates, origin, viewedDate: date } }) => {
      if (!dates.length) return EMPTY;
      const userID = services.User.id(store.getState());
      return logInTurn(
        {
          requests: getMealsToTrackPayload(dates, mealsToTrack, userID),
          send$: (request) => services.dailyNutritionService.trackMeal$(request),
          origin,
          idOf: ({ mealTemplateId }) => mealTemplateId,
          day: { userID, date },
          toConflict: (meals, showLoggedMealInfo) => ({ type: 'trackMeals', meals, origin, showLoggedMealInfo }),
        },
        store,
        services,
      ).pipe(startWithEndWith(setTabProgress[origin](true), setTabProgress[origin](false)));
    }),
  );

/** Meals of past days, saved meals and recipes, several at once. */
export const logMealsEpics = combineEpics(copyMealsEpic, trackMealsEpic);
