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
  /** Of photos that stand together, the one that holds their text. */
  groupMessageId?: MessageId;
  children: ReactNode;
};

/** Gives a mouse and the keyboard a button for what a finger gets by a long press. Nobody else sees it. */
export const MessageOptions = ({ id, groupMessageId, children }: Props) => {
  const { onLongPress } = useMessageActionSheet(id, groupMessageId);
  const [isOver, setOver] = useState(false);
  const [isFocused, setFocused] = useState(false);
  const isShown = isOver || isFocused;
  return (
    <View
      // A finger is "over" what it touches, too.
      onPointerEnter={({ nativeEvent }) => setOver(nativeEvent.pointerType === 'mouse')}
      onPointerLeave={() => setOver(false)}
    >
      {children}
      {/* What hasn't got through has its own line to try again or give up. */}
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
