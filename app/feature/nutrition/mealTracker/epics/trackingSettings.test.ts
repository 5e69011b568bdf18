/*
 * Checks which actions follow when a client's tracking settings are changed, once with a
 * successful and once with a refused request. The reducer only records the actions and returns the
 * same state each time, so the tests compare the order of the actions and not a resulting state.
 */
import { applyMiddleware, createStore } from 'redux';
import { of, throwError } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { userSettingsDocument } from '@/common/user/actions';
import { getUserSettings } from '@/common/user/requests/actions';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { setMealTrackingSettings } from '@/feature/nutrition/mealTracker/actions/mealList';
import { trackingSettingsEpic } from '@/feature/nutrition/mealTracker/epics/trackingSettings';

const CLIENT = 102;
const theirs = { nutritionTrackingPerference: 'trackWithMFP', nutritionTrackingWorkflow: 'fullMeal' } as const;
const chosen = { nutritionTrackingPerference: 'trackWithQM', nutritionTrackingWorkflow: 'mealPhoto' } as const;

/** A trainer changes the setting of a client, whose old setting differs from the trainer's own. */
const choose = (setUserSettings$: () => any) => {
  const seen: Action[] = [];
  const state = stateOf('trainer');
  const before = { ...state, userSettings: { ...state.userSettings, [CLIENT]: theirs } };
  const middleware = createEpicMiddleware(servicesWith({ userService: { setUserSettings$ } as any }));
  const store = createStore((_: any = before, action) => {
    seen.push(action as Action);
    return before;
  }, applyMiddleware(middleware));
  middleware.run(trackingSettingsEpic);
  // Removes the action that Redux dispatches when the store is created. The first entry is then
  // the dispatched setting itself, which `slice(1)` leaves out, so only the actions of the epic
  // remain.
  seen.length = 0;
  store.dispatch(setMealTrackingSettings(CLIENT, chosen));
  return seen.slice(1);
};

test("shows a client's new tracking settings at once, and undoes them if they can't be saved", () => {
  const saved = choose(() => of({}));
  expect(saved[0]).toEqual(userSettingsDocument(CLIENT, chosen));
  expect(saved.map(({ type }) => type)).toEqual(['USER_SETTINGS', 'USER_SETTNGS_CHANGED', 'REFRESH_CALENDAR']);
  // Only the last two actions are compared, so the test doesn't depend on how the error itself is
  // reported.
  const refused = choose(() => throwError(() => ({ response: { status: 406, data: { message: 'No' } } })));
  // Reloads the settings too, because an earlier change may have been saved.
  expect(refused.slice(-2)).toEqual([userSettingsDocument(CLIENT, theirs), getUserSettings({ userid: CLIENT })]);
});
