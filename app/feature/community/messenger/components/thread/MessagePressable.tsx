import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { strings } from '@/core/strings/strings';
import { Holdable } from '@/feature/community/messenger/components/thread/Holdable';
import { MessageOptions } from '@/feature/community/messenger/components/thread/MessageOptions';
import { useMessageActionSheet } from '@/feature/community/messenger/components/thread/useMessageActionSheet';
import type { MessageId } from '@/feature/community/messenger/types';

type Props = {
  id: MessageId;
  /** For a photo in a group, the message that contains the group's text. */
  groupMessageId?: MessageId;
  onPress?: () => void;
  accessibilityLabel?: string;
  children: ReactNode;
};

/** Lets users of a screen reader open a message's options, as a long press does. */
const accessibilityActions = [{ name: 'longpress', label: strings.messenger.options }];

/**
 * The frame of every message's content, in which a long press opens the message's options. It is only a button if `onPress` is
 * set.
 */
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
  // In a group of photos, each photo is a message of its own and needs its own options.
  return (
    <MessageOptions groupMessageId={groupMessageId} id={id}>
      {content}
    </MessageOptions>
  );
};
