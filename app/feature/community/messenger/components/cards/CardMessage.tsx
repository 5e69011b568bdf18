import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { SendErrors } from '@/feature/community/messenger/components/thread/SendErrors';
import { ThreadItemBody } from '@/feature/community/messenger/components/thread/ThreadItemBody';
import { getEditOrMainMessage } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = { id: MessageId; testID?: string; children: ReactNode };

/** Shows a message with a card, such as a shared product. The text of the message is above the card. */
export const CardMessage = ({ id, testID, children }: Props) => {
  const message = useAppSelector(getEditOrMainMessage(id));
  if (!message) return null;
  return (
    <View style={styles.message} testID={getTestID(testID)}>
      {!!message.body && (
        <MessagePressable id={id}>
          <ThreadItemBody threadId={message.parentThreadId}>{message.body}</ThreadItemBody>
        </MessagePressable>
      )}
      {children}
      <SendErrors id={id} />
    </View>
  );
};

const styles = StyleSheet.create({ message: { maxWidth: 400, paddingVertical: 4 } });
