import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import { useRetrySendMenu } from '@/ui/conversation/useRetrySendMenu';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = { onRetry: () => void; onDelete: () => void };

const { delete: red } = colorTable.colors;

/** The link below a message that couldn't be sent. It offers to retry or to delete the message. */
export const RetrySendError = (props: Props) => (
  <LinkText
    onPress={useRetrySendMenu(props)}
    pressedColor={red}
    style={{ fontSize: 13 }}
    testID={getTestID(TEST_ID.MESSENGER.TAP_RETRY)}
    text={strings.uploader.failed}
    textColor={red}
  />
);
