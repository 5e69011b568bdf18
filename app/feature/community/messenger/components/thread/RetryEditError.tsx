/*
 * Renders a small red link whose press handler comes from `useRetryEditMenu`, so this component
 * holds no state of its own.
 */
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { useRetryEditMenu } from '@/feature/community/messenger/components/thread/useRetryEditMenu';
import type { MessageId } from '@/feature/community/messenger/types';
import { LinkText } from '@/ui/buttons/LinkText';

/**
 * `delete` is a reserved word and can't name a variable, so the colour gets another name.
 */
const { delete: red } = colorTable.colors;

/** Shown below a message if its edit has failed. */
export const RetryEditError = ({ messageId }: { messageId: MessageId }) => (
  <LinkText
    onPress={useRetryEditMenu(messageId)}
    pressedColor={red}
    style={{ fontSize: 13 }}
    text={strings.uploader.failedEdit}
    textColor={red}
  />
);
