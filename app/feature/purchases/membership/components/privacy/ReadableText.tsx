import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { ScrollView } from '@/ui/screen/ScrollView';

/** The distance from the end, in pixels, at which the text counts as read. */
const NEARLY = 20;

/** Calls `onEndSeen` when the reader has scrolled to the end, or immediately if there is nothing to scroll. */
export const ReadableText = ({ onEndSeen, children }: { onEndSeen: () => void; children: ReactNode }) => {
  const heights = useRef({ visible: 0, content: 0 });
  const check = (known: Partial<typeof heights.current>, offset = 0) => {
    const { visible, content } = Object.assign(heights.current, known);
    if (visible > 0 && content > 0 && offset + visible >= content - (offset ? NEARLY : 0)) onEndSeen();
  };
  return (
    <ScrollView
      contentContainerStyle={styles.content}
      onContentSizeChange={(_, content) => check({ content })}
      onLayout={({ nativeEvent }) => check({ visible: nativeEvent.layout.height })}
      onScroll={({ nativeEvent }) => check({}, nativeEvent.contentOffset.y)}
      scrollEventThrottle={16}
    >
      {children}
    </ScrollView>
  );
};

const styles = StyleSheet.create({ content: { gap: 16, padding: 16 } });
