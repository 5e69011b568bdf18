import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { useMessageActionSheet } from '@/feature/messenger/components/thread/useMessageActionSheet';
import { isLocalId } from '@/feature/messenger/messageIds';
import type { MessageId } from '@/feature/messenger/types';
import { Touchable } from '@/ui/buttons/Touchable';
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
        <View style={[styles.place, !isShown && styles.unseen]}>
          <Touchable
            accessibilityLabel={strings.messenger.options}
            hitSlop={4}
            onBlur={() => setFocused(false)}
            onFocus={() => setFocused(true)}
            onPress={onLongPress}
            style={styles.button}
          >
            <Image source={navbarImages.more} style={styles.icon} />
          </Touchable>
        </View>
      )}
    </View>
  );
};

const { dark, lightGrayBorder1, white } = colorTable.colors;

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, right: 0 },
  unseen: { opacity: 0, pointerEvents: 'none' },
  button: {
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
