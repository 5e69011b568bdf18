import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { ScrollView } from '@/ui/screen/ScrollView';

/** So near the end of a text counts as having read it. */
const NEARLY = 20;

/** Tells when the reader has come to the end; at once when there is nothing to scroll. */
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
