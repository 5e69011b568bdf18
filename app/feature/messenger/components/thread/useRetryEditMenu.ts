/*
 * Returns a function that opens the sheet for a failed edit, leaving it to the caller where to
 * attach it. Retrying acts at once, while discarding goes through an alert first.
 */
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { discardEditMessage, retryEditMessage } from '@/feature/messenger/actions/sending';
import type { MessageId } from '@/feature/messenger/types';
import { useActionSheet } from '@/ui/actionsheet/ActionSheetProvider';
import { buildActionSheet } from '@/ui/actionsheet/buildActionSheet';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';

const { dialogs, uploader } = strings;

/** Opens the choice between another attempt to change a message and leaving it as it was. */
export const useRetryEditMenu = (messageId: MessageId) => {
  // As a hook, this must be called during render; only the returned function belongs in a handler.
  const dispatch = useDispatch();
  const discard = () => showDiscardAlert(() => dispatch(discardEditMessage(messageId)));
  return buildActionSheet(
    [
      { option: uploader.retry, action: () => dispatch(retryEditMessage(messageId)) },
      { option: dialogs.discard, destructive: true, action: discard },
      { option: dialogs.cancel },
    ],
    useActionSheet(),
  );
};
