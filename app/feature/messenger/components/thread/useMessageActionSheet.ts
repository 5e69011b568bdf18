/*
 * Builds the sheet of choices for a message and returns the handler that opens it. Nothing is
 * decided until the press: the handler then reads ownership and type from the store and hides the
 * options that don't apply. Choosing to edit only sets the shared edit context, which the composer
 * reacts to by loading the text.
 */
import { useDispatch, useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { deleteForEveryone } from '@/feature/messenger/actions/sending';
import { editMessageContext } from '@/feature/messenger/components/thread/contexts';
import { useReportActionSheet } from '@/feature/messenger/components/thread/useReportActionSheet';
import { isLocalId } from '@/feature/messenger/messageIds';
import { getMessageType, isSender } from '@/feature/messenger/selectors/messages';
import { type MessageId, MessengerMessageType } from '@/feature/messenger/types';
import { useActionSheet } from '@/ui/actionsheet/ActionSheetProvider';
import { buildActionSheet } from '@/ui/actionsheet/buildActionSheet';
import { useSetContextValue } from '@/ui/contextValue/useContextValue';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';

const { messenger, moreMenu, uploader } = strings;
/**
 * The element type includes undefined so that includes accepts a type that isn't known; such a
 * message isn't held back by this list.
 */
const unchangeable: (MessengerMessageType | undefined)[] = [MessengerMessageType.voice, MessengerMessageType.autopost];

/**
 * What can be done with a message: one's own is changed or deleted, another's reported. Of photos that stand together,
 * `groupMessageId` is the one that holds their text.
 */
export const useMessageActionSheet = (messageId: MessageId, groupMessageId = messageId) => {
  const dispatch = useDispatch();
  // Reading the state on a press spares each message a subscription for values that only the sheet
  // needs.
  const { getState } = useStore<RootState>();
  const setEdited = useSetContextValue(editMessageContext);
  const showActionSheet = useActionSheet();
  const report = useReportActionSheet(messageId);
  const onLongPress = () => {
    // What hasn't got through has its own line to try again or give up.
    if (isLocalId(messageId)) return;
    const isOwn = isSender(messageId)(getState());
    const canChange = isOwn && !unchangeable.includes(getMessageType(messageId)(getState()));
    // Deletes the pressed message itself, whereas editing goes to groupMessageId. For photo 12 in
    // a group whose text is held by 10, delete affects 12 and edit opens 10.
    const remove = () => showDeleteAlert(() => dispatch(deleteForEveryone(messageId)), uploader.deleteText);
    // The builder returns a function, and the call at the end opens the sheet straight away.
    buildActionSheet(
      [
        { option: moreMenu.edit, hide: !canChange, action: () => setEdited({ editMessageId: groupMessageId }) },
        { option: moreMenu.delete, hide: !isOwn, action: remove },
        { option: messenger.report, hide: isOwn, action: report },
        { option: moreMenu.cancel },
      ],
      showActionSheet,
    )();
  };
  return { onLongPress };
};
