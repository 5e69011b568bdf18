import type { Dispatch } from 'redux';
import { waitForRehydrate, waitForRehydratedState } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { pushNotificationReact, pushNotificationReplyInThread } from '@/feature/community/messenger/actions/push';
import { openGroupById, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { readMessage } from '@/feature/notifications/pushes/payloads';
import { notifications } from '@/platform/notifications/notifications';
import type { Press } from '@/platform/notifications/types';
import { clearScreen } from '@/ui/screen/windows';

const QuickActionId = { LIKE: 'like', REPLY: 'reply', VIEW: 'view' } as const;

/** Registers the quick actions of message notifications. Most of them work without opening the app. */
export const offerQuickActions = () => {
  const { like, reply, replyPlaceholder, view } = strings.notifications;
  return notifications.setQuickActions('message', [
    { id: QuickActionId.LIKE, title: like },
    { id: QuickActionId.REPLY, title: reply, placeholder: replyPlaceholder },
    { id: QuickActionId.VIEW, title: view, opensApp: true },
  ]);
};

/**
 * Sends a like or a reply from a notification. Resolves when the server has accepted it, or when the user has been
 * notified of the failure. If the phone has started the app only for this, it can then stop the app.
 */
export const handleQuickAction = ({ action, text, data }: Press, dispatch: Dispatch) =>
  new Promise<void>((onSettled) => {
    try {
      const { threadID, userGroupID, messageID } = readMessage(data);
      const conversation = { threadID, userGroupID, onSettled };
      if (action === QuickActionId.LIKE) {
        const reaction = pushNotificationReact({ ...conversation, messageID, reactionType: 'thumbsUp' });
        return dispatch(waitForRehydratedState(reaction));
      }
      if (action === QuickActionId.REPLY && text?.trim()) {
        return dispatch(waitForRehydratedState(pushNotificationReplyInThread({ ...conversation, text })));
      }
      if (action === QuickActionId.VIEW) {
        const open = userGroupID ? openGroupById(userGroupID) : openMessengerThread(threadID);
        clearScreen(() => dispatch(waitForRehydrate(open)));
      }
    } catch (error) {
      crashLogger.log(`Push notification quick action not handled. ${action} parse failed`);
      crashLogger.recordError(error);
    }
    onSettled();
  });
