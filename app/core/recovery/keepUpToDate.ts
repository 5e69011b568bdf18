import { PixelRatio } from 'react-native';
import type { Store } from 'redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { isReady } from '@/core/appEvents/selectors';
import { whenState } from '@/core/appEvents/whenState';
import type { Persistor } from '@/core/persistence/persistor';
import { reloadOpenScreens } from '@/core/requests/actions';
import type { RootState } from '@/core/store/state';
import { appState } from '@/platform/appState/appState';
import { onNewVersion } from '@/platform/codeFetching/fetchCode';
import { followTimeZone } from '@/platform/locale/timeZone';
import { activity } from '@/platform/restart/activity';
import { isRestartHeld } from '@/platform/restart/holdRestart';
import { isRestartedForSize, restart } from '@/platform/restart/restart';

/**
 * The key under which the open screen is stored before a restart. The previous version of the app may have stored it, so don't
 * change this name.
 */
const ROUTE = 'newVersion';
/**
 * Milliseconds to wait after a return to the app. By then, the link or notification that opened the app has opened its
 * screen.
 */
const OPENED = 1000;

/**
 * Restarts the app and reopens the current screen when that is necessary: a newer version has replaced this one's code, the
 * time zone or the phone's text size has changed, or Android has destroyed something that the app needs.
 */
export const keepUpToDate = (store: Store<RootState>, persistor: Persistor) => {
  const restartApp = async () => {
    store.dispatch(updateWorkflowRoute(ROUTE));
    await persistor.flush();
    await restart();
  };
  onNewVersion(restartApp);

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
      // Don't restart while other code prevents it, for example during a payment. The next return to the app tries
      // again.
      if (isOutdated && !isRestartHeld()) restartApp();
    }, OPENED);
  });

  whenState(store, isReady).then(() => {
    if (!store.getState().workflowState.route.byKey[ROUTE]) return;
    store.dispatch(clearWorkflowRoute(ROUTE));
    // The restart has interrupted the requests of the reopened screen, so send them again.
    store.dispatch(reloadOpenScreens());
  });
};
