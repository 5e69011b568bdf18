import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { discardEditMessage, retryEditMessage } from '@/feature/community/messenger/actions/sending';
import type { MessageId } from '@/feature/community/messenger/types';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, uploader } = strings;

/** Opens the choice between another attempt to change a message and leaving it as it was. */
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
