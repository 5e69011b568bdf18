/*
 * Builds the options of a message at the moment of the long press. The handler reads the message,
 * its type and its sender from the store, hides the options that don't apply and opens the sheet.
 * Choosing to edit only sets `editMessageContext`; the other options dispatch an action, use the
 * clipboard or open another dialog.
 */
import { useDispatch, useStore } from 'react-redux';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { downloadMessengerVideo } from '@/feature/community/messenger/actions/media';
import { deleteForEveryone } from '@/feature/community/messenger/actions/sending';
import { editMessageContext } from '@/feature/community/messenger/components/thread/contexts';
import { useReportActionSheet } from '@/feature/community/messenger/components/thread/useReportActionSheet';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import {
  getEditOrMainMessage,
  getMessageById,
  getMessageType,
  isSender,
} from '@/feature/community/messenger/selectors/messages';
import { mayWriteIn } from '@/feature/community/messenger/selectors/threads';
import { type MessageId, MessengerMessageType } from '@/feature/community/messenger/types';
import { setClipboard } from '@/platform/clipboard/clipboard';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';
import { useSetContextValue } from '@/ui/kit/contextValue/useContextValue';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { messenger, moreMenu, uploader } = strings;
const { PERMISSION_LIST, request } = devicePermissions;
/**
 * The element type includes `undefined` so that `includes` accepts the type of a message that
 * isn't in the store.
 */
const unchangeable: (MessengerMessageType | undefined)[] = [MessengerMessageType.voice, MessengerMessageType.autopost];

/**
 * Returns a function that opens the options of a message: edit, copy, save, delete or report. For a photo in a group,
 * `groupMessageId` is the message that contains the group's text.
 */
export const useMessageActionSheet = (messageId: MessageId, groupMessageId = messageId) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const setEdited = useSetContextValue(editMessageContext);
  const showActionSheet = useActionSheet();
  const report = useReportActionSheet(messageId);
  // Two ids are in use here. If photo 12 belongs to a group whose text is in message 10, editing
  // and copying apply to 10, while deleting, saving and reporting apply to 12.
  const onLongPress = () => {
    // A message that couldn't be sent has its own buttons for trying again and for deleting it.
    if (isLocalId(messageId)) return;
    // Reading the state here instead of subscribing to it means that changes in the store don't
    // render the row again just for its options.
    const state = getState();
    const isOwn = isSender(messageId)(state);
    const type = getMessageType(messageId)(state);
    // This is the edited version if there is one, so the copied text matches what `TextMessage`
    // shows.
    const message = getEditOrMainMessage(groupMessageId)(state);
    // Messages are edited in the composer, which is missing if the user can't write in this thread.
    const canChange = isOwn && !unchangeable.includes(type) && mayWriteIn(message?.parentThreadId ?? 0)(state);
    // The empty string hides the copy option for voice messages, just as a missing or empty body
    // does for other types.
    const text = type === MessengerMessageType.voice ? '' : message?.body;
    const copy = () => setClipboard(text ?? '').then(infoBlock.showCopiedBlock, infoBlock.showErrorBlock);
    // The deletion is passed as a callback, so it isn't dispatched until the alert calls it.
    const remove = () => showDeleteAlert(() => dispatch(deleteForEveryone(messageId)), uploader.deleteText);
    const save = () => {
      // Reads the state again, because it may have changed while the sheet was open. Without an
      // attachment, nothing happens and no permission is requested.
      const attachment = getMessageById(messageId)(getState())?.attachment;
      if (attachment) request(PERMISSION_LIST.WRITE_GALLERY, () => dispatch(downloadMessengerVideo(attachment)));
    };
    // `buildActionSheet` returns a function, which is called at once. For another user's voice
    // message only report and cancel remain; for the user's own video with text, in a thread where
    // they can write, everything except report.
    buildActionSheet(
      [
        { option: moreMenu.edit, hide: !canChange, action: () => setEdited({ editMessageId: groupMessageId }) },
        { option: messenger.copy, hide: !text, action: copy },
        { option: messenger.video.save, hide: type !== MessengerMessageType.video, action: save },
        { option: moreMenu.delete, hide: !isOwn, action: remove },
        { option: messenger.report, hide: isOwn, action: report },
        { option: moreMenu.cancel },
      ],
      showActionSheet,
    )();
  };
  // `MessagePressable` uses this handler for the touch gesture and for the screen reader's action.
  // It takes no arguments, so both can call it.
  return { onLongPress };
};
