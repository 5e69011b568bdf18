import { applyMiddleware, combineReducers, createStore, type Store } from 'redux';
import { navigationMiddleware } from '@/common/navigation/navigationMiddleware';
import { selectors } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import { firstRun } from '@/core/appState/actions';
import { createPersistedReducers } from '@/core/persistence/createPersistedReducers';
import { createPersistor, type Persistor } from '@/core/persistence/persistor';
import { context } from '@/core/server/requestServices';
import { createEpicMiddleware } from '@/core/store/epics';
import { createRootEpic } from '@/core/store/rootEpic';
import type { RootState, Services } from '@/core/store/state';
import { epics } from '@/root/epics';
import { services } from '@/root/services';
import { persistence, reducers } from '@/root/slices';

const epicMiddleware = createEpicMiddleware(
  // It is made of the store, and the store with this middleware.
  Object.defineProperty(services as Services, 'persistor', { configurable: true, get: (): Persistor => persistor }),
);

export const store = createStore(
  combineReducers(createPersistedReducers(reducers, persistence)),
  applyMiddleware(navigationMiddleware, epicMiddleware),
);

export const persistor = createPersistor(store, persistence, User.id);

context.additions.getPlace = (form = '') =>
  workflowStateSelectors.place(store.getState(), form) ?? selectors.currentScreenKey();

/** Lets the server, the widgets and the watch know who is signed in. */
export const updateHeader = async () => {
  const state = store.getState();
  services.RequestService.updateHeaders(User.buildAuthHeader(state));
  await services.SharedGroupPrefs.setAuthFromState(state).catch((error) =>
    console.log('Error saving data to shared group for native code', error),
  );
};

/**
 * At sign-in the token is stored before its user, and the widgets need both. Neither a new token nor the end of a user's data
 * may be lost with the app.
 */
const followSignIn = () => {
  let { token, userid } = store.getState().user;
  store.subscribe(() => {
    const { user } = store.getState();
    if (user.token === token && user.userid === userid) return;
    ({ token, userid } = user);
    updateHeader();
    // The rest of the sign-in follows at once. Without it the app would come back to a session that nobody set up.
    queueMicrotask(persistor.flush);
  });
};

/** Storage is read while the epics are evaluated. They run before anything is restored, so that each of them sees its end. */
export const start = async () => {
  const restored = persistor.restore();
  epicMiddleware.run(createRootEpic(epics));
  store.dispatch(firstRun());
  await restored;
  // From here on the store knows who is signed in, and whoever asks the server is to do so as them. The first screen doesn't wait for
  // what the widgets are told.
  updateHeader();
  followSignIn();
  // A screen that somebody comes back to shows what it can of that, and asks at once for what it lacks.
  if (workflowStateSelectors.routeState(store.getState())) await persistor.restoreRest();
  store.dispatch(appRehydrateFinished());
};

declare global {
  /** Journeys read the store, and dispatch what no screen does yet. Only sandbox builds have it. */
  var quillmoorStore: Store<RootState>;
}
if (process.env.EXPO_PUBLIC_SANDBOX) globalThis.quillmoorStore = store;
