import type { Dispatch } from 'redux';
import { waitForRehydrate, waitForRehydratedState } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import type { FileService } from '@/core/files/fileService';
import { registerPush } from '@/feature/notifications/pushes/actions';
import { getDeviceInfoForPush } from '@/feature/notifications/pushes/deviceInfo';
import { displayPush, isOnScreen } from '@/feature/notifications/pushes/displayPush';
import { isUnshownMessage } from '@/feature/notifications/pushes/payloads';
import { processMessage } from '@/feature/notifications/pushes/processMessage';
import { processSilentMessage } from '@/feature/notifications/pushes/processSilentMessage';
import { handleQuickAction, offerQuickActions } from '@/feature/notifications/pushes/quickActions';
import { push } from '@/platform/notifications/push';

/**
 * Has the app answer to pushes and to what the user does with notifications, from its first moment: the phone may have
 * started it only for that.
 */
export const followPushes = ({ dispatch }: { dispatch: Dispatch }, getFiles: () => Pick<FileService, 'getUrl$'>) => {
  offerQuickActions().catch(crashLogger.recordError);
  push.listen({
    onToken: (token) => dispatch(waitForRehydratedState(registerPush(getDeviceInfoForPush(token)))),
    async onPush(received, isInFront) {
      for (const action of processSilentMessage(received)) dispatch(waitForRehydratedState(action));
      const isToBeShown = isInFront ? !isOnScreen(received) : isUnshownMessage(received.data);
      if (isToBeShown) await displayPush(received, getFiles()).catch(crashLogger.recordError);
    },
    onPress(press) {
      if (press.action) return handleQuickAction(press, dispatch);
      for (const action of processMessage(press)) dispatch(waitForRehydrate(action));
    },
  });
};
