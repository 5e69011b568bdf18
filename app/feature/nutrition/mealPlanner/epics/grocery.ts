import { catchError, concat, defaultIfEmpty, filter, map, mergeMap, switchMap, take, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { connectionFound } from '@/core/connectivity/actions';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import {
  answerFailure,
  getErrorResponseData,
  handleServerError,
  ifConnected,
  isNotThere,
  NOT_FOUND_CODE,
  startWithEndWith,
} from '@/core/requests/helpers';
import { inPlace, inPlaceOf } from '@/core/requests/inPlace';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  createGroceryList,
  deleteGroceryList,
  type GroceryChecks,
  getGroceryList,
  openGroceryFiltersScreen,
  openGroceryListScreen,
  removeGroceryList,
  setGroceryChecks,
  setGroceryList,
  setGroceryListStatus,
  settleGroceryChecks,
  toggleGroceryListItems,
  uncheckAllGroceryListItems,
} from '@/feature/nutrition/mealPlanner/actions/grocery';
import {
  getCheckedGroceries,
  getGroceryListId,
  getGroceryList as getList,
  getUnsentGroceries,
} from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { GroceryListFoodTypes } from '@/feature/nutrition/mealPlanner/types/grocery';

const { error, errorDelete, errorSave, errorUnableToLoad, toggleItem, uncheckAll } = strings.dialogs;

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openGroceryListScreen),
    mergeMap((): Action[] => [inPlace(getGroceryList()), navigateTo(RouteNames.GroceryList)]),
  );

const openFiltersEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openGroceryFiltersScreen),
    map(() => navigateTo(RouteNames.GroceryFilters)),
  );

/** If the client has no list, shows the form that creates one. Other failures show a message. */
const handleGetGroceryListError = (userID: number) => (failure: unknown) => {
  const answer = getErrorResponseData(failure);
  if (answer?.code === NOT_FOUND_CODE) return [removeGroceryList(userID)];
  return [showInfo(error, answer?.message || errorUnableToLoad)];
};

const showProgress = (isLoading: boolean) => setGroceryListStatus(isLoading ? Status.Loading : Status.Success);

const getEpic: Epic = (actions, { getState }, { groceryListService, User }) =>
  actions.pipe(
    ofType(getGroceryList),
    switchMap((asked) => {
      const userID = User.id(getState());
      // If the user checks an item while the list is loading, the response lacks that check. So loads the list again after the
      // server has confirmed all checks.
      const onceSettled$ = actions.pipe(
        ofType(settleGroceryChecks),
        filter(() => !getUnsentGroceries(userID)(getState()).length),
        take(1),
        map((): Action => inPlace(getGroceryList())),
      );
      return groceryListService.get$(userID).pipe(
        map((list): Action => setGroceryList({ userID, list })),
        // Ignores this response if the user has checked an item since the request. It would undo the change on screen.
        takeUntil(actions.pipe(ofType(toggleGroceryListItems, uncheckAllGroceryListItems))),
        defaultIfEmpty(undefined),
        mergeMap((loaded) => (loaded ? [loaded] : onceSettled$)),
        takeUntil(actions.pipe(ofType(deleteGroceryList))),
        inPlaceOf(asked, getList(userID)(getState()), {
          progress: showProgress,
          fail: handleGetGroceryListError(userID),
        }),
      );
    }),
  );

const createEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(createGroceryList),
    mergeMap(({ payload }) => {
      const { groceryListService, User } = services;
      const userId = User.id(getState());
      return groceryListService.generate$({ userId, ...payload }, getList(userId)(getState())).pipe(
        endForm(services, (list) => [setGroceryList({ userID: userId, list })], { close: () => [] }),
        catchError(handleServerError(errorSave)),
        ifConnected,
      );
    }),
  );

const deleteEpic: Epic = (actions, { getState }, { groceryListService, User }) =>
  actions.pipe(
    ofType(deleteGroceryList),
    mergeMap(() => {
      const userID = User.id(getState());
      const list = getList(userID)(getState());
      if (!list) return [];
      return groceryListService.delete$(userID, list).pipe(
        map((): Action => removeGroceryList(userID)),
        catchError(handleServerError(errorDelete)),
        ifConnected,
        startWithEndWith(showProgress(true), showProgress(false)),
      );
    }),
  );

const toChecks = (state: RootState, userID: number, action: Action): GroceryChecks => {
  if (!toggleGroceryListItems.match(action)) {
    return { userID, ...getCheckedGroceries(userID)(state), isChecked: false };
  }
  const { foodListId, foodType, isChecked } = action.payload;
  const isFood = foodType === GroceryListFoodTypes.ingredient;
  return { userID, foods: isFood ? [foodListId] : [], specialFoods: isFood ? [] : [foodListId], isChecked };
};

/**
 * Shows a checked item immediately, because users in a shop can't wait and often have no connection. A change that doesn't
 * reach the server is sent again after the next load, or when the connection returns.
 */
const checkEpic: Epic = (actions, { getState }, { groceryListService, User }) =>
  actions.pipe(
    ofType(toggleGroceryListItems, uncheckAllGroceryListItems),
    mergeMap((action) => {
      const userID = User.id(getState());
      const groceryListId = getGroceryListId(userID)(getState()) ?? 0;
      const checks = toChecks(getState(), userID, action);
      const settle = (isAccepted: boolean): Action => settleGroceryChecks({ ...checks, isAccepted });
      const send = () => {
        if (!toggleGroceryListItems.match(action)) {
          return groceryListService.checkAll$(userID, groceryListId);
        }
        const { foodListId, ...entry } = action.payload;
        return groceryListService.checkOne$({ groceryListId, ...entry });
      };
      const refusal = toggleGroceryListItems.match(action) ? toggleItem(checks.isChecked) : uncheckAll;
      const sent$ = send().pipe(
        map(() => settle(true)),
        answerFailure((failure) => {
          if (!isRefusal(failure)) return [];
          const dialog = showInfo(error, getErrorResponseData(failure)?.message || refusal);
          // If the list no longer exists, loads the current one: another phone may have deleted or replaced it.
          return [settle(false), isNotThere(failure) ? getGroceryList() : dialog];
        }),
      );
      return concat([setGroceryChecks(checks)], sent$);
    }),
  );

/**
 * Sends the changes that haven't reached the server. Runs from the start, because the app may have been closed without a
 * connection.
 */
export const resendGroceriesEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(setGroceryList, connectionFound),
    mergeMap(() => getUnsentGroceries(User.id(getState()))(getState()).map((entry) => toggleGroceryListItems(entry))),
  );

export const groceryListEpics = combineEpics(
  openEpic,
  openFiltersEpic,
  getEpic,
  createEpic,
  deleteEpic,
  checkEpic,
  reloadEpic([RouteNames.GroceryList], () => getGroceryList()),
);
