/*
 * Renders the text of a message with its links made tappable and, if sending failed, a line for
 * trying again or deleting it. Text, file name and failure are read from the store by separate
 * selectors, and both ways out of a failure are actions on the same message id.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { deleteMessage } from '@/feature/messenger/actions/messageStore';
import { retrySendTextMessage } from '@/feature/messenger/actions/sending';
import { getEditOrMainMessage, getMessageAttachment, isSendFailed } from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { RetrySendError } from '@/ui/conversation/RetrySendError';
import { getTestID, TEST_ID } from '@/ui/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { HyperLinkView } from '@/ui/text/HyperLinkView';

/** What somebody wrote, or the name of the file that they sent. */
export const TextMessage = ({ id }: { id: MessageId }) => {
  const dispatch = useDispatch();
  // Selecting the string rather than the message means that a change to its other fields doesn't
  // cause a render through this selector.
  const body = useAppSelector((state) => getEditOrMainMessage(id)(state)?.body);
  // Used only when the body is missing or an empty string, since both are falsy below.
  const fileName = useAppSelector((state) => getMessageAttachment(id)(state)?.fileName);
  const hasFailed = useAppSelector(isSendFailed(id));
  return (
    <>
      <HyperLinkView linkDefault linkStyle={styles.link} testID={getTestID(TEST_ID.MESSENGER.THREAD_ITEM)}>
        <AnimatedLabel selectable style={styles.text}>
          {body || fileName}
        </AnimatedLabel>
      </HyperLinkView>
      {hasFailed && (
        <RetrySendError
          onDelete={() => dispatch(deleteMessage(id))}
          onRetry={() => dispatch(retrySendTextMessage(id))}
        />
      )}
    </>
  );
};

/**
 * These constants are set up once when the module loads, before the component first renders.
 */
const { dark, lightBlue } = colorTable.colors;

const styles = StyleSheet.create({
  text: { marginBottom: 4, fontSize: 17, lineHeight: 22, color: dark },
  link: { color: lightBlue },
});
