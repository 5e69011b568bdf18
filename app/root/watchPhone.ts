import { followDay } from '@/common/today/followDay';
import { appStateChanged } from '@/core/appState/actions';
import { appErrorHandler } from '@/core/recovery/appErrorHandler';
import { keepUpToDate } from '@/core/recovery/keepUpToDate';
import { showInfo } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { followPushes } from '@/feature/notifications/pushes/followPushes';
import { followHealthConnect } from '@/feature/progress/healthSync/followHealthConnect';
import { appState } from '@/platform/appState/appState';
import { installGlobalErrorHandler } from '@/platform/errorHandler/errorHandler';
import { restart } from '@/platform/restart/restart';
import { tabs } from '@/platform/tabs/tabs';
import { followLinks } from '@/root/links/followLinks';
import { services } from '@/root/services';
import { persistor, store } from '@/root/store';
import { setToDefaultOrientation } from '@/ui/screen/orientation';

/** Handles events from outside the app: crashes, new versions, links, notifications, the background, and other browser tabs. */
export const watchPhone = (isCatalogue: boolean) => {
  // Don't handle errors in development: developers must see them, and the stored state must stay.
  if (!__DEV__) {
    installGlobalErrorHandler(
      appErrorHandler(store, persistor, {
        throwEventAction: qlUsageThrowEvent,
        stopAction: () => showInfo(strings.dialogs.error, strings.dialogs.errorTryAgain, restart),
      }),
    );
  }
  keepUpToDate(store, persistor);
  // Update the current day before the next listener runs, so that the actions after a return to the app already use the new day.
  followDay(store);
  appState.listen((state) => {
    store.dispatch(appStateChanged(state));
    if (state === 'background') persistor.flush();
  });
  tabs.onNewUser(() => {
    persistor.stop();
    restart();
  });
  followLinks(store);
  // The catalogue has its own listener, to test notifications.
  if (!isCatalogue) followPushes(store, services);
  followHealthConnect(store, persistor);
  setToDefaultOrientation();
};
