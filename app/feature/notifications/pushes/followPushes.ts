import type { Store } from 'redux';
import { firstValueFrom } from 'rxjs';
import * as User from '@/common/user/selectors';
import { waitForRehydrate, waitForRehydratedState } from '@/core/appEvents/actions';
import { isRestored } from '@/core/appEvents/selectors';
import { whenState } from '@/core/appEvents/whenState';
import { crashLogger } from '@/core/errors/crashLogger';
import { messageFiles } from '@/core/files/messageFiles';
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
 * Handles pushes and pressed notifications. Call it first at the start, because the phone may have started the app only for one
 * of them.
 */
export const followPushes = (
  store: Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>,
  services: Pick<Services, 'Reminder' | 'signOuts'>,
) => {
  const { dispatch, getState } = store;
  const restored = whenState(store, isRestored);
  /** Removes the notifications of a user who has signed out, because the next user must not see them. */
  const clearFormer = async () => {
    await restored;
    if (!User.isSignedIn(getState())) await notifications.clear();
  };
  const clear = () => void clearFormer().catch(crashLogger.recordError);
  clear();
  /** The actions that reload outdated data. The key is the action as JSON text, so that equal actions run only once. */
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
      // If nobody is signed in, report the last sign-out to the server again. It still sends pushes, so it doesn't know
      // of the sign-out yet.
      if (!User.isSignedIn(getState())) return firstValueFrom(services.signOuts.send$());
      if (!isFor(User.id(getState(), true), received.data)) return;
      for (const action of processSilentMessage(received)) outdated.set(JSON.stringify(action), action);
      // Remove the outdated reminder now. Otherwise it would stay until the calendar has been loaded.
      const outdatedReminder = findOutdatedReminder(received.data, getState());
      if (outdatedReminder) await services.Reminder.removeReminder(outdatedReminder);
      // Load only while the app is active. In the background, iOS stops the app as soon as this function ends. The
      // response could then get lost, and with it a new access token, so that the user would be signed out.
      if (appState.current === 'active') load();
      const isToBeShown = isInFront ? !isOnScreen(received) : isUnshownMessage(received.data);
      if (isToBeShown) await displayPush(received, messageFiles).catch(crashLogger.recordError);
    },
    async onPress(press) {
      await restored;
      // If nobody is signed in, ignore quick actions such as a reply. Other presses still count, because some
      // notifications can sign the user in.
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
