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
  // `persistor` is a getter, because it doesn't exist yet: the persistor needs the store, and the store needs this
  // middleware.
  Object.defineProperty(services as Services, 'persistor', { configurable: true, get: (): Persistor => persistor }),
);

export const store = createStore(
  combineReducers(createPersistedReducers(reducers, persistence)),
  applyMiddleware(navigationMiddleware, epicMiddleware),
);

export const persistor = createPersistor(store, persistence, User.id);

context.additions.getPlace = (form = '') =>
  workflowStateSelectors.place(store.getState(), form) ?? selectors.currentScreenKey();

/** Passes the current user's token to the request service, the widgets and the watch. */
export const updateHeader = async () => {
  const state = store.getState();
  services.RequestService.updateHeaders(User.buildAuthHeader(state));
  await services.SharedGroupPrefs.setAuthFromState(state).catch((error) =>
    console.log('Error saving data to shared group for native code', error),
  );
};

/**
 * Updates the token in requests and widgets after each change, and persists it at once: neither a new token nor a sign-out may
 * be lost if the app is killed.
 */
const followSignIn = () => {
  let { token, userid } = store.getState().user;
  store.subscribe(() => {
    const { user } = store.getState();
    if (user.token === token && user.userid === userid) return;
    ({ token, userid } = user);
    updateHeader();
    // Wait until the other actions of the sign-in have been dispatched, which happens synchronously. Otherwise the stored sign-in
    // would be incomplete.
    queueMicrotask(persistor.flush);
  });
};

/**
 * Restores the state and starts the epics. The storage is read while the code of the epics is loaded. The epics run before
 * anything is restored, so that all of them receive `appRehydrateFinished`.
 */
export const start = async () => {
  const restored = persistor.restore();
  epicMiddleware.run(createRootEpic(epics));
  store.dispatch(firstRun());
  await restored;
  // The current user is known now, so set the token before any request is sent. Don't wait for the widgets: that would delay
  // the first screen.
  updateHeader();
  followSignIn();
  // A reopened screen needs the remaining slices at once: it shows the stored data and only requests what is missing.
  if (workflowStateSelectors.routeState(store.getState())) await persistor.restoreRest();
  store.dispatch(appRehydrateFinished());
};

declare global {
  /** The store, for the browser tests. Only exists in sandbox builds. */
  var quillmoorStore: Store<RootState>;
}
if (process.env.EXPO_PUBLIC_SANDBOX) globalThis.quillmoorStore = store;
