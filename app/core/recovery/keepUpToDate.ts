import { PixelRatio } from 'react-native';
import type { Store } from 'redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { isReady } from '@/core/appEvents/selectors';
import { whenState } from '@/core/appEvents/whenState';
import type { Persistor } from '@/core/persistence/persistor';
import { loadAnew } from '@/core/requests/actions';
import type { RootState } from '@/core/store/state';
import { appState } from '@/platform/appState/appState';
import { onNewVersion } from '@/platform/codeFetching/fetchCode';
import { followTimeZone } from '@/platform/locale/timeZone';
import { activity } from '@/platform/restart/activity';
import { isRestartHeld } from '@/platform/restart/holdRestart';
import { isRestartedForSize, restart } from '@/platform/restart/restart';

/** The screen that was in front when the app started anew. The version before may have stored it, so its name stays. */
const ROUTE = 'newVersion';
/** Milliseconds. The link or notification that has led the user back opens its screen before that. */
const OPENED = 1000;

/**
 * Starts the app anew, and comes back to the screen in front, when this one's code is gone because of a newer version, its
 * times are wrong because the user has travelled, its texts are cut because they have chosen another size for them, or it has
 * outlived what it needs.
 */
export const keepUpToDate = (store: Store<RootState>, persistor: Persistor) => {
  const startAnew = async () => {
    store.dispatch(updateWorkflowRoute(ROUTE));
    await persistor.flush();
    await restart();
  };
  onNewVersion(startAnew);

  const hasTravelled = followTimeZone();
  const textSize = PixelRatio.getFontScale();
  let opening: ReturnType<typeof setTimeout> | undefined;
  appState.listen((state) => {
    clearTimeout(opening);
    if (state !== 'active') return;
    opening = setTimeout(async () => {
      const isOutdated =
        hasTravelled() ||
        (activity.isNeeded && activity.isLost) ||
        (PixelRatio.getFontScale() !== textSize && !(await isRestartedForSize()));
      // By another return, what holds it has ended.
      if (isOutdated && !isRestartHeld()) startAnew();
    }, OPENED);
  });

  whenState(store, isReady).then(() => {
    if (!store.getState().workflowState.route.byKey[ROUTE]) return;
    store.dispatch(clearWorkflowRoute(ROUTE));
    // What was being loaded when the screen opened has never come.
    store.dispatch(loadAnew());
  });
};
