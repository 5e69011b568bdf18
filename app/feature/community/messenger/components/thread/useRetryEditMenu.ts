import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { discardEditMessage, retryEditMessage } from '@/feature/community/messenger/actions/sending';
import type { MessageId } from '@/feature/community/messenger/types';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, uploader } = strings;

/** Returns a function that opens the options for a failed edit: try again or discard the change. */
export const useRetryEditMenu = (messageId: MessageId) => {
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
