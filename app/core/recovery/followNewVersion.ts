import type { Store } from 'redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { isReady } from '@/core/appEvents/selectors';
import { whenState } from '@/core/appEvents/whenState';
import type { Persistor } from '@/core/persistence/persistor';
import { loadAnew } from '@/core/requests/actions';
import type { RootState } from '@/core/store/state';
import { onNewVersion } from '@/platform/codeFetching/fetchCode';
import { restart } from '@/platform/restart/restart';

/** The screen that was in front when a newer version took this one's place. */
const ROUTE = 'newVersion';

/** Starts the newer version of the app when this one's code is gone, and comes back to the screen in front. */
export const followNewVersion = (store: Store<RootState>, persistor: Persistor) => {
  onNewVersion(async () => {
    store.dispatch(updateWorkflowRoute(ROUTE));
    await persistor.flush();
    await restart();
  });
  whenState(store, isReady).then(() => {
    if (!store.getState().workflowState.route.byKey[ROUTE]) return;
    store.dispatch(clearWorkflowRoute(ROUTE));
    // What was being loaded when the screen opened has never come.
    store.dispatch(loadAnew());
  });
};
