/*
 * Tests the loading of a template list through the epics of the favourites, with a real store and
 * the real reducers for the meals and the stored lists. Each request for the list adds a subject
 * to `answers`, and the test decides when it responds, fails or completes. The index in `answers`
 * is thus the order of the requests, and its length shows whether a load was started at all.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { defer, Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  changeSavedMealName,
  deleteSavedMealEntry,
  fetchSavedMeals,
  fetchSavedMealsMore,
  savedMealAdded,
  savedMealsResetState,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { savedMealsSearch } from '@/feature/nutrition/mealTracker/actions/search';
import { savedMealsListEpics } from '@/feature/nutrition/mealTracker/epics/savedMealsList';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { seenMealsReducer } from '@/feature/nutrition/mealTracker/reducer/seenMeals';

const page = (...ids: number[]) => ({
  data: { mealTemplates: ids.map((mealTemplateId) => ({ mealTemplateId })), total: ids.length },
});

/**
 * Builds a new store for each test, because the list epic keeps its own state between actions,
 * such as whether an added meal is still missing.
 */
const start = () => {
  const answers: Subject<unknown>[] = [];
  // `defer` creates a new subject for each subscription. A load that is repeated after a delete
  // therefore appears as a separate entry in `answers`, although the service was called just once.
  const getSavedMealsList$ = () =>
    defer(() => {
      const answer = new Subject<any>();
      answers.push(answer);
      return answer;
    });
  const state = stateOf('fullClient');
  // Gives each remaining slice a reducer that leaves it unchanged. The default is null because
  // `combineReducers` doesn't accept undefined from a reducer.
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const services = servicesWith({
    dailyNutritionService: { getSavedMealsList$ },
    favoriteMealsService: {},
    User,
    InfoBlock: {},
  } as any);
  const messages: unknown[] = [];
  // Uses a reducer to collect the messages, because every dispatched action passes through it.
  const log = (slice = null, action: Action) => {
    if (showInfo.match(action)) messages.push([action.payload.title, action.payload.message]);
    return slice;
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, mealTracker: mealTrackerReducer, seenMeals: seenMealsReducer, log }),
    { ...state, mealTracker: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(savedMealsListEpics);
  const listed = () => (store.getState() as unknown as RootState).mealTracker.savedMeals;
  return { send: store.dispatch, answers, listed, messages };
};

test('shows only the results of the last search, and a failure clears only the results of another search', () => {
  // A search waits 300 ms for more typing. The steps of 1000 ms below are long enough to end that
  // pause.
  jest.useFakeTimers();
  const { send, answers, listed } = start();
  send(fetchSavedMeals());
  answers[0].next(page(1, 2));
  answers[0].complete();
  // The list has no search term, so it is still valid when the screen is opened again.
  send(savedMealsResetState());
  send(fetchSavedMeals());
  expect(listed()).toMatchObject({ allIds: [1, 2], progressStatus: Status.Success });
  // The listed meals belong to the same empty search as this failed load, so they stay.
  answers[1].error(new Error('offline'));
  expect(listed()).toMatchObject({ allIds: [1, 2], dataExists: true, progressStatus: Status.Success });

  // The pause after 'so' ends and starts the third request. Typing 'soup' gives that request up,
  // so its meal 3 must not appear, and meals 1 and 2 stay until the next result.
  send(savedMealsSearch('so'));
  jest.advanceTimersByTime(1000);
  send(savedMealsSearch('soup'));
  answers[2].next(page(3));
  expect(listed()).toMatchObject({ allIds: [1, 2], progressStatus: Status.Loading });
  jest.advanceTimersByTime(1000);
  // This load was for 'soup', but the listed meals are from the list without a term. They don't
  // fit the search, so the failure removes them.
  answers[3].error(new Error('offline'));
  expect(listed()).toMatchObject({ allIds: [], progressStatus: Status.Error });
});

test('a list with an invalid favourite can be loaded to its end, and shows no meal twice', () => {
  const { send, answers, listed } = start();
  // Answers the latest request. The total is fixed at 5 although only four different meals ever
  // arrive, as if one had been left out as invalid.
  const answer = (ids: number[]) => {
    const { data } = page(...ids);
    answers[answers.length - 1].next({ data: { ...data, total: 5 } });
    answers[answers.length - 1].complete();
  };
  send(fetchSavedMeals());
  answer([1, 2]);
  send(fetchSavedMealsMore());
  answer([2, 3, 4]);
  // Four of five meals are listed, but this must not start a third request. Meal 2 came with both
  // pages and is listed once.
  send(fetchSavedMealsMore());
  expect(listed()).toMatchObject({ allIds: [1, 2, 3, 4], progressStatus: Status.Success });
  expect(answers).toHaveLength(2);

  send(fetchSavedMeals());
  answer([1, 2, 3, 4]);
  // Here the next page is empty. That also has to end the list, so the last call adds no fifth
  // request.
  send(fetchSavedMealsMore());
  answer([]);
  send(fetchSavedMealsMore());
  expect(answers).toHaveLength(4);
});

test('a list that lacks an added favourite shows a message after each failed load', () => {
  const { send, answers, listed, messages } = start();
  // `splice(0)` returns the messages and empties the array, so each check sees only those since
  // the previous one.
  const fail = () => {
    answers[answers.length - 1].error(new Error('offline'));
    return messages.splice(0);
  };
  send(fetchSavedMeals());
  answers[0].next(page(1));
  answers[0].complete();
  send(fetchSavedMeals());
  expect(fail()).toEqual([]);
  const message = ['Favorites', 'Unable to retrieve data'];
  // Starts a load by itself, so there is a request that can fail without another fetch.
  send(savedMealAdded());
  expect(fail()).toEqual([message]);
  // The screen opens and shows the stored list until the response.
  send(savedMealsResetState());
  send(fetchSavedMeals());
  expect(fail()).toEqual([message]);
  // This response contains the added meal 2. The failure after it is silent again, as it was
  // before the meal was added.
  send(fetchSavedMeals());
  answers[answers.length - 1].next(page(1, 2));
  send(fetchSavedMeals());
  expect(fail()).toEqual([]);
  expect(listed().allIds).toEqual([1, 2]);
});

test('a reopened list shows changed names at once, and shows no empty screen before the response', () => {
  const { send, answers, listed } = start();
  const open = () => {
    send(savedMealsResetState());
    send(fetchSavedMeals());
  };
  open();
  // The page has no names, so 'Stew' can only come from the change. It has to reach the stored
  // list too, because the list is reopened from there before the second response.
  answers[0].next(page(1));
  send(changeSavedMealName(1, 'Stew'));
  open();
  expect(listed().byId[1].mealName).toBe('Stew');
  // An empty list is now the last known one. It isn't shown on reopening, so the status stays at
  // loading and then turns into an error.
  answers[1].next(page());
  // The first favourite may have been added on another phone.
  open();
  expect(listed().progressStatus).toBe(Status.Loading);
  answers[2].error(new Error('offline'));
  expect(listed().progressStatus).toBe(Status.Error);
});

test('a meal that is deleted during a load doesn’t come back with its response', () => {
  const { send, answers, listed } = start();
  send(fetchSavedMeals());
  answers[0].next(page(1, 2));
  send(fetchSavedMeals());
  // The second request was made before this delete, so its response still contains meal 1. That
  // response isn't used, and the load asks again, which is `answers[2]`.
  send(deleteSavedMealEntry(1));
  answers[1].next(page(1, 2));
  expect(listed().allIds).toEqual([2]);
  answers[2].next(page(2));
  expect(listed()).toMatchObject({ allIds: [2], progressStatus: Status.Success });
});
