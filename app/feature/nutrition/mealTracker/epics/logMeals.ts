import { EMPTY, forkJoin, type Observable } from 'rxjs';
import { getMealsToCopyPayload, getMealsToTrackPayload } from '@/common/nutrition/mealRequests';
import type { RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import { endForm } from '@/common/workflow/endForm';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { Status } from '@/core/requests/fetchStatus';
import { ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { getPressedForm } from '@/core/requests/pressedForm';
import { NotThere } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { readSeenDays } from '@/feature/nutrition/dailyNutrition/readSeenDays';
import { setClientRecipesProgress } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { setDiscoverMealsProgress } from '@/feature/nutrition/mealTracker/actions/discover';
import { setMealTrackingDates } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { copyMultipleMeals, trackMeals } from '@/feature/nutrition/mealTracker/actions/mealList';
import { pastMealsFetchStatus } from '@/feature/nutrition/mealTracker/actions/pastMeals';
import { savedMealsProgress } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { findMealTabs, leaveMealTabs } from '@/feature/nutrition/mealTracker/epics/afterLogging';
import { getMealsToTrackActions, toResult } from '@/feature/nutrition/mealTracker/epics/mealBatch';
import { putBackMeals } from '@/feature/nutrition/mealTracker/selectedMeals';
import type { PartnerConflictData, TabOrigin } from '@/feature/nutrition/mealTracker/types';

/** The actions that show in a tab that its selected meals are being logged. */
export const setTabProgress: Record<TabOrigin | 'tabRecent', (inProgress: boolean) => Action> = {
  tabRecent: (inProgress) => pastMealsFetchStatus(inProgress ? Status.Loading : Status.Success),
  tabDiscover: setDiscoverMealsProgress,
  tabFavorite: savedMealsProgress,
  tabRecipes: setClientRecipesProgress,
};

type Batch<Meal> = {
  requests: Meal[];
  send$: (request: Meal) => Observable<unknown>;
  /** The tab in which the meals were selected. */
  origin: RecipeOrigin;
  /** Returns the id by which the tab identifies the meal. */
  idOf: (request: Meal) => SelectedMeal['id'] | undefined;
  /** The day that is open on the screen behind this one. */
  day: { userID: number; date?: string };
  toConflict: (refused: Meal[], hasSuccessMeals: boolean) => PartnerConflictData;
};

/**
 * If some meals couldn't be logged, keeps only these meals and their days selected, so that the next press on "Log" tries only
 * them again. `done` are the meals that need no new attempt, because they are logged or deleted. If the user has left the
 * screen, doesn't change the selected days, because they may belong to other meals.
 */
const leaveRest = <Meal extends { toDate: string }>(
  { requests, origin, idOf }: Batch<Meal>,
  done: readonly Meal[],
  state: RootState,
  hasLeft: boolean,
): Action[] => {
  const isDone = (meal: Meal) => done.some((one) => one.toDate === meal.toDate && idOf(one) === idOf(meal));
  const rest = requests.filter((meal) => !isDone(meal));
  const ids = new Set(rest.map(idOf));
  const dates = [...new Set(rest.map(({ toDate }) => toDate))];
  // The next press on "Log" logs each selected meal on each selected day. If that would log a meal twice on the same day,
  // deselects all meals that are already logged on at least one day.
  const matchesSelection = rest.length === ids.size * dates.length;
  const over = done.map(idOf).filter((id) => !matchesSelection || !ids.has(id));
  return [
    ...putBackMeals(state, origin, over),
    ...(done.length && rest.length && matchesSelection && !hasLeft ? [setMealTrackingDates(dates)] : []),
  ];
};

/**
 * Starts the requests for all meals at once, because a sign-out would drop those that haven't started. The server still gets
 * them one after the other.
 */
const logAll = <Meal extends { toDate: string }>(batch: Batch<Meal>, { getState }: StoreHandle, services: Services) => {
  const { requests, send$, origin, idOf, day, toConflict } = batch;
  const tabs = findMealTabs(services);
  const hasLeft = () => findMealTabs(services) !== tabs;
  /**
   * Whether the meals were selected in a tab, and not logged from the screen of a single recipe. Only the buttons of the tabs
   * belong to a form.
   */
  const isPicked = getPressedForm() !== undefined;
  /** Whether the client is still selected. If not, the same meals may be selected for another client. */
  const isInView = () => services.User.id(getState()) === day.userID;
  return forkJoin(requests.map((request) => toResult(send$(request), request))).pipe(
    endForm(
      services,
      (results) =>
        getMealsToTrackActions(results, {
          next: (logged) => {
            const otherDays = logged.map(({ toDate }) => toDate).filter((date) => date !== day.date);
            const gone = results.flatMap(({ failure, meal }) => (failure instanceof NotThere ? [meal] : []));
            return [
              ...(day.date ? [fetchNutrition(day)] : []),
              ...readSeenDays(getState(), day.userID, otherDays),
              ...(isInView() && (isPicked || !hasLeft())
                ? leaveRest(batch, [...logged, ...gone], getState(), hasLeft())
                : []),
            ];
          },
          whenAllLogged: (logged) => {
            services.InfoBlock.showLoggedMeal();
            return hasLeft() ? [] : leaveMealTabs(getState(), origin, logged.map(idOf), services);
          },
          toConflict,
          dayOf: hasLeft() ? ({ toDate }) => toDate : undefined,
        }),
      { isSaved: (results) => results.every(({ status }) => status === 'success') },
    ),
    ifConnected,
  );
};

const copyMealsEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(copyMultipleMeals),
    exhaustRepeats(
      ({ payload: { mealsToTrack, dates, viewedDate: date } }) => {
        const userID = services.User.id(store.getState());
        return logAll(
          {
            requests: getMealsToCopyPayload(dates, mealsToTrack, userID),
            send$: (meal) => services.dailyNutritionService.copyMeal$(meal),
            origin: 'tabRecent',
            idOf: ({ mealGuid }) => mealGuid,
            day: { userID, date },
            toConflict: (meals, showLoggedMealInfo) => ({ type: 'copyMultipleMeal', meals, showLoggedMealInfo }),
          },
          store,
          services,
        ).pipe(startWithEndWith(setTabProgress.tabRecent(true), setTabProgress.tabRecent(false)));
      },
      () => services.User.id(store.getState()),
    ),
  );

const trackMealsEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(trackMeals),
    exhaustRepeats(
      ({ payload: { mealsToTrack, dates, origin, viewedDate: date } }) => {
        if (!dates.length) return EMPTY;
        const userID = services.User.id(store.getState());
        return logAll(
          {
            requests: getMealsToTrackPayload(dates, mealsToTrack, userID),
            send$: (meal) => services.dailyNutritionService.trackMeal$(meal),
            origin,
            idOf: ({ mealTemplateId }) => mealTemplateId,
            day: { userID, date },
            toConflict: (meals, showLoggedMealInfo) => ({ type: 'trackMeals', meals, origin, showLoggedMealInfo }),
          },
          store,
          services,
        ).pipe(startWithEndWith(setTabProgress[origin](true), setTabProgress[origin](false)));
      },
      () => services.User.id(store.getState()),
    ),
  );

/** Epics that log several meals at once: meals of past days, saved meals and recipes. */
export const logMealsEpics = combineEpics(copyMealsEpic, trackMealsEpic);
