import { type ReactNode, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { useMessageActionSheet } from '@/feature/community/messenger/components/thread/useMessageActionSheet';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import type { MessageId } from '@/feature/community/messenger/types';
import { navbarImages } from '@/ui/navbar/images';

type Props = {
  id: MessageId;
  /** For a photo in a group, the message that contains the group's text. */
  groupMessageId?: MessageId;
  children: ReactNode;
};

/**
 * Adds a button with a message's options for users with a mouse or a keyboard. On touch screens, a long press does the same and
 * the button is invisible.
 */
export const MessageOptions = ({ id, groupMessageId, children }: Props) => {
  const { onLongPress } = useMessageActionSheet(id, groupMessageId);
  const [isOver, setOver] = useState(false);
  const [isFocused, setFocused] = useState(false);
  const isShown = isOver || isFocused;
  return (
    <View
      // Touches also cause this event, but only a mouse should show the button.
      onPointerEnter={({ nativeEvent }) => setOver(nativeEvent.pointerType === 'mouse')}
      onPointerLeave={() => setOver(false)}
    >
      {children}
      {/* A message that isn't on the server has no options. If sending has failed, it has its own buttons for trying again and
          for deleting it. */}
      {!isLocalId(id) && (
        <Pressable
          accessibilityLabel={strings.messenger.options}
          accessibilityRole="button"
          hitSlop={4}
          onBlur={() => setFocused(false)}
          onFocus={() => setFocused(true)}
          onPress={onLongPress}
          style={[styles.button, !isShown && styles.unseen]}
        >
          {isShown && <Image source={navbarImages.more} style={styles.icon} />}
        </Pressable>
      )}
    </View>
  );
};

const { dark, lightGrayBorder1, white } = colorTable.colors;

const styles = StyleSheet.create({
  unseen: { opacity: 0, pointerEvents: 'none' },
  button: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 14,
    borderColor: lightGrayBorder1,
    backgroundColor: white,
  },
  icon: { width: 20, height: 20, tintColor: dark },
});
