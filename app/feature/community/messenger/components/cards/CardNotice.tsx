import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import type { MessageId } from '@/feature/community/messenger/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shown in place of a card whose content is no longer offered. */
export const CardNotice = ({ messageId, text }: { messageId: MessageId; text: string }) => (
  <MessagePressable id={messageId}>
    <View style={styles.card}>
      <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
    </View>
  </MessagePressable>
);

const { gray, lightGrayBorder1, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: {
    minHeight: 80,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: lightGrayBorder1,
    backgroundColor: white,
  },
  text: { fontSize: 14, textAlign: 'center', color: gray },
});
