import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { strings } from '@/core/strings/strings';
import { Holdable } from '@/feature/community/messenger/components/thread/Holdable';
import { MessageOptions } from '@/feature/community/messenger/components/thread/MessageOptions';
import { useMessageActionSheet } from '@/feature/community/messenger/components/thread/useMessageActionSheet';
import type { MessageId } from '@/feature/community/messenger/types';

type Props = {
  id: MessageId;
  /** Of photos that stand together, the one that holds their text. */
  groupMessageId?: MessageId;
  onPress?: () => void;
  accessibilityLabel?: string;
  children: ReactNode;
};

/** What a phone's screen reader offers beside the message itself. */
const accessibilityActions = [{ name: 'longpress', label: strings.messenger.options }];

/** Around the content of every message: a long press offers what can be done with it. It is a button only if a press does something. */
export const MessagePressable = ({ id, groupMessageId, onPress, accessibilityLabel, children }: Props) => {
  const { onLongPress } = useMessageActionSheet(id, groupMessageId);
  const shared = {
    accessibilityActions,
    accessibilityLabel,
    onAccessibilityAction: onLongPress,
    onLongPress,
    children,
  };
  const content = onPress ? (
    <Pressable {...shared} accessibilityRole="button" onPress={onPress} />
  ) : (
    <Holdable {...shared} accessible />
  );
  if (groupMessageId === undefined) return content;
  // The row has options for one message, and here each photo is one.
  return (
    <MessageOptions groupMessageId={groupMessageId} id={id}>
      {content}
    </MessageOptions>
  );
};
