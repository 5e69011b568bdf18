/*
 * Shows a red link that opens a sheet with three choices: try the failed edit again, discard it,
 * or cancel. Retrying dispatches at once, while discarding first asks for confirmation.
 */
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { discardEditMessage, retryEditMessage } from '@/feature/messenger/actions/sending';
import type { MessageId } from '@/feature/messenger/types';
import { useActionSheet } from '@/ui/actionsheet/ActionSheetProvider';
import { buildActionSheet } from '@/ui/actionsheet/buildActionSheet';
import { LinkText } from '@/ui/buttons/LinkText';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';

const { dialogs, uploader } = strings;
const { delete: red } = colorTable.colors;

/** Stands below a message whose new text could not be saved. */
export const RetryEditError = ({ messageId }: { messageId: MessageId }) => {
  const dispatch = useDispatch();
  // The dispatch is handed over as a callback, so the edit isn't given up when the sheet's option
  // is pressed but from within the alert.
  const discard = () => showDiscardAlert(() => dispatch(discardEditMessage(messageId)));
  // Building the sheet only yields the function that opens it, which the link calls on a press.
  const open = buildActionSheet(
    [
      { option: uploader.retry, action: () => dispatch(retryEditMessage(messageId)) },
      { option: dialogs.discard, destructive: true, action: discard },
      { option: dialogs.cancel },
    ],
    useActionSheet(),
  );
  return (
    <LinkText onPress={open} pressedColor={red} style={{ fontSize: 13 }} text={uploader.failedEdit} textColor={red} />
  );
};
