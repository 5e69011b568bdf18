/*
 * Tests the reducer, the epic and the selectors together on a small store. Opening a screen
 * dispatches its key, and the epic reads the navigation snapshot to store the place to return to.
 * Entries and routes are held separately in `workflowState`, and finishing or clearing the work
 * removes them.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import type { NavigationSnapshot } from '@/common/navigation/types';
import {
  clearWorkflowRoute,
  finishSpecificWorkflow,
  updateWorkflowRoute,
  updateWorkflowState,
} from '@/common/workflow/actions';
import { workflowEpic } from '@/common/workflow/epics';
import { workflowReducer, workflowReducerMigrations } from '@/common/workflow/reducer';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';

/**
 * Starts with a signed-in user unless `null` is passed as the token.
 */
const start = (token: object | null = { access_token: 'token' }) => {
  let snapshot: NavigationSnapshot | undefined;
  const services = { NavigationService: { selectors: { getSnapshot: () => snapshot } } } as Services;
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      workflowState: workflowReducer,
      session: (session = { userid: 11 }) => session,
      user: (user = { token }) => user,
    }),
    applyMiddleware(middleware),
  );
  middleware.run(workflowEpic);
  const state = () => store.getState() as RootState;
  return {
    dispatch: store.dispatch,
    memory: () => state().workflowState,
    entered: (key: string) => workflowStateSelectors.state(state(), key),
    returnsTo: () => workflowStateSelectors.routeState(state())?.key,
    /** Opens a screen, which stores itself as the one to reopen. */
    open(place: string | undefined, key: string) {
      // Set before the dispatch, because the snapshot is read while the action is handled.
      snapshot = place ? ({ key: place } as NavigationSnapshot) : undefined;
      store.dispatch(updateWorkflowRoute(key));
    },
  };
};

test('no screen is stored for a guest, since another user may sign in next', () => {
  const { open, returnsTo } = start(null);
  open('guest', 'details');
  expect(returnsTo()).toBeUndefined();
});

test("a restart reopens the last stored screen whose work isn't finished", () => {
  const { dispatch, open, returnsTo, memory } = start();
  // Without a navigation snapshot there is no place to return to, so nothing is stored.
  open(undefined, 'workout');
  expect(returnsTo()).toBeUndefined();

  open('builder', 'workout');
  open('stats', 'bodyStats');
  expect(returnsTo()).toBe('stats');
  // Storing the same key again makes it the latest one but keeps its first place. So the result is
  // "builder" and not "elsewhere".
  open('elsewhere', 'workout');
  expect(returnsTo()).toBe('builder');
  expect(memory().route.byKey.workout.session?.userid).toBe(11);

  dispatch(clearWorkflowRoute('workout'));
  expect(returnsTo()).toBe('stats');
  const before = memory();
  dispatch(clearWorkflowRoute('unknown'));
  // `toBe` compares identity: clearing an unknown key must return the same state object, not an
  // equal copy.
  expect(memory()).toBe(before);
  dispatch(clearWorkflowRoute('bodyStats'));
  expect(memory().route).toEqual({ allKeys: [], byKey: {} });
});

test("a form that was saved while Android had unmounted the screens isn't reopened", () => {
  const { dispatch, open, returnsTo } = start();
  open('tracker', 'workout_route_5');
  open('form', 'pet_route_7');
  dispatch(finishSpecificWorkflow('pet_7'));
  // While there is a snapshot, finishing `pet_7` leaves its route `pet_route_7` alone, since the
  // open screen clears that itself when it closes.
  expect(returnsTo()).toBe('form');
  // Only serves to remove the snapshot, as when the screens are unmounted. Finishing `pet_7` then
  // has to remove `pet_route_7` too, which leaves the tracker as the latest screen.
  open(undefined, '');
  dispatch(finishSpecificWorkflow('pet_7'));
  expect(returnsTo()).toBe('tracker');
});

test('entries are replaced as a whole and kept until the work is finished', () => {
  const { dispatch, entered, memory } = start();
  dispatch(updateWorkflowState({ weight: 80, notes: 'tired' }, 'bodyStats'));
  // The second update has no `notes`, so the stored ones disappear. A caller that wants to keep
  // other fields must pass them again, as `hold` in `useWorkflow` does.
  dispatch(updateWorkflowState({ weight: 81 }, 'bodyStats'));
  dispatch(updateWorkflowState({ weight: 1 }, ''));
  expect(memory().byKey).toEqual({ bodyStats: { state: { weight: 81 } } });

  dispatch(finishSpecificWorkflow('bodyStats'));
  expect(entered('bodyStats')).toBeUndefined();
});

// Missing parts are filled with empty ones. A route with `index` and `routes` is replaced by an
// empty one while the entries stay, and a route that already has `allKeys` and `byKey` is kept.
test.each([
  [{}, { byKey: {}, route: { allKeys: [], byKey: {} } }],
  [
    { byKey: { a: { state: 1 } }, route: { index: 0, routes: [] } },
    { byKey: { a: { state: 1 } }, route: { allKeys: [], byKey: {} } },
  ],
  [
    { byKey: {}, route: { allKeys: ['a'], byKey: { a: {} } } },
    { byKey: {}, route: { allKeys: ['a'], byKey: { a: {} } } },
  ],
])('migrates %j from earlier versions to %j', (stored, expected) => {
  expect(workflowReducerMigrations[7](stored)).toEqual(expected);
});
