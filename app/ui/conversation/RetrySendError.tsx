import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { useActionSheet } from '@/ui/actionsheet/ActionSheetProvider';
import { buildActionSheet } from '@/ui/actionsheet/buildActionSheet';
import { LinkText } from '@/ui/buttons/LinkText';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { getTestID, TEST_ID } from '@/ui/testID/testID';

type Props = { onRetry: () => void; onDelete: () => void };

const { moreMenu, uploader } = strings;
const { delete: red } = colorTable.colors;

/** Stands below what could not be sent. */
export const RetrySendError = ({ onRetry, onDelete }: Props) => {
  const open = buildActionSheet(
    [
      { option: uploader.retry, action: onRetry },
      { option: moreMenu.delete, action: () => showDeleteAlert(onDelete, uploader.deleteText) },
      { option: moreMenu.cancel },
    ],
    useActionSheet(),
  );
  return (
    <LinkText
      onPress={open}
      pressedColor={red}
      style={{ fontSize: 13 }}
      testID={getTestID(TEST_ID.MESSENGER.TAP_RETRY)}
      text={uploader.failed}
      textColor={red}
    />
  );
};
