import type { Store } from 'redux';
import { firstValueFrom } from 'rxjs';
import * as User from '@/common/user/selectors';
import { waitForRehydrate, waitForRehydratedState } from '@/core/appEvents/actions';
import { isRestored } from '@/core/appEvents/selectors';
import { whenState } from '@/core/appEvents/whenState';
import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { registerPush } from '@/feature/notifications/pushes/actions';
import { getDeviceInfoForPush } from '@/feature/notifications/pushes/deviceInfo';
import { displayPush, isOnScreen } from '@/feature/notifications/pushes/displayPush';
import { findOutdatedReminder } from '@/feature/notifications/pushes/findOutdatedReminder';
import { isFor, isUnshownMessage } from '@/feature/notifications/pushes/payloads';
import { processMessage } from '@/feature/notifications/pushes/processMessage';
import { processSilentMessage } from '@/feature/notifications/pushes/processSilentMessage';
import { handleQuickAction, offerQuickActions } from '@/feature/notifications/pushes/quickActions';
import { appState } from '@/platform/appState/appState';
import { notifications } from '@/platform/notifications/notifications';
import { push } from '@/platform/notifications/push';
import { clearScreen } from '@/ui/screen/windows';

/**
 * Has the app answer to pushes and to what the user does with notifications, from its first moment: the phone may have
 * started it only for that.
 */
export const followPushes = (
  store: Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>,
  services: Pick<Services, 'fileService' | 'Reminder' | 'signOuts'>,
) => {
  const { dispatch, getState } = store;
  const restored = whenState(store, isRestored);
  /** The phone itself may have shown what came for somebody who had left it. Whoever signs in next doesn't find that. */
  const clearFormer = async () => {
    await restored;
    if (!User.isSignedIn(getState())) await notifications.clear();
  };
  const clear = () => void clearFormer().catch(crashLogger.recordError);
  clear();
  /** What pushes have made out of date, by its text: the same is loaded once. */
  const outdated = new Map<string, Action>();
  const load = () => {
    for (const action of outdated.values()) dispatch(action);
    outdated.clear();
  };
  appState.listen((state) => {
    if (state !== 'active') return;
    clear();
    load();
  });

  offerQuickActions().catch(crashLogger.recordError);
  push.listen({
    onToken: (token) => dispatch(waitForRehydratedState(registerPush(getDeviceInfoForPush(token)))),
    async onPush(received, isInFront) {
      await restored;
      // The server hasn't heard of a sign-out yet.
      if (!User.isSignedIn(getState())) return firstValueFrom(services.signOuts.tell$());
      if (!isFor(User.id(getState(), true), received.data)) return;
      for (const action of processSilentMessage(received)) outdated.set(JSON.stringify(action), action);
      // Until the calendar is loaded, the phone would remind as before.
      const outdatedReminder = findOutdatedReminder(received.data, getState());
      if (outdatedReminder) await services.Reminder.removeReminder(outdatedReminder);
      // An iPhone stops the app as soon as this is done. A new token on its way would be lost, and its user signed out.
      if (appState.current === 'active') load();
      const isToBeShown = isInFront ? !isOnScreen(received) : isUnshownMessage(received.data);
      if (isToBeShown) await displayPush(received, services.fileService).catch(crashLogger.recordError);
    },
    async onPress(press) {
      await restored;
      // Where nobody is, one can still be signed in by it, but nothing can be answered.
      const isTheirs = User.isSignedIn(getState()) ? isFor(User.id(getState(), true), press.data) : !press.action;
      if (!isTheirs) return;
      if (press.action) return handleQuickAction(press, dispatch);
      const actions = processMessage(press);
      if (!actions.length) return;
      clearScreen(() => {
        for (const action of actions) dispatch(waitForRehydrate(action));
      });
    },
  });
};
