import { type ReactNode, useContext } from 'react';
import { type GestureResponderEvent, Pressable } from 'react-native';
import { useMessageActionSheet } from '@/feature/messenger/components/thread/useMessageActionSheet';
import type { MessageId } from '@/feature/messenger/types';
import { ReactionPopUpContext } from '@/ui/conversation/reactions/popUp';

type Props = {
  id: MessageId;
  /** Of photos that stand together, the one that holds their text. */
  groupMessageId?: MessageId;
  onPress?: () => void;
  accessibilityLabel?: string;
  children: ReactNode;
};

/** What comes from no pointer: in the browser the event then counts no clicks. */
const isKey = ({ nativeEvent }: Partial<GestureResponderEvent>) =>
  nativeEvent === undefined || (nativeEvent as { detail?: number }).detail === 0;

/** Around the content of every message: a long press offers what can be done with it, and so does a key where a press does nothing. */
export const MessagePressable = ({ id, groupMessageId, onPress, accessibilityLabel, children }: Props) => {
  const { onLongPress } = useMessageActionSheet(id, groupMessageId);
  const { hideReactionPopUp } = useContext(ReactionPopUpContext);
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      onLongPress={onLongPress}
      onPress={onPress ?? ((event) => isKey(event) && onLongPress())}
      onPressIn={hideReactionPopUp}
    >
      {children}
    </Pressable>
  );
};
