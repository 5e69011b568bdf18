import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { Circle } from '@/feature/progress/celebration/components/Circle';
import { Header } from '@/feature/progress/celebration/components/Header';
import { SocialShare, type SocialShareHandle } from '@/feature/progress/celebration/components/SocialShare';
import { useSummarySizes } from '@/feature/progress/celebration/components/useSummarySizes';
import type { SummaryProps } from '@/feature/progress/celebration/types';
import { alert } from '@/platform/alert/alert';
import { isMotionReduced } from '@/platform/motion/motion';

/** The props of both types of summaries, `Completed` and `Congratulations`. */
export type SummaryViewProps = SummaryProps & { close: () => void; onShare: () => void };

type Props = Pick<SummaryViewProps, 'summaryType' | 'close' | 'onShare'> & {
  /** Renders the badge, or nothing until the animation is over. */
  badge?: (isOver: boolean) => ReactNode;
  /** Renders the content below the circle, or nothing until the animation is over. */
  children: (isOver: boolean) => ReactNode;
};

/**
 * In milliseconds. After the circle's animation, the personal bests fade in and the total counts up for this time. A
 * picture for sharing is taken only after that.
 */
const SETTLING = 1700;

/** A summary: the circle with its animation above content that scrolls, and buttons to close and share. */
export const Celebration = ({ summaryType, close, onShare, badge, children }: Props) => {
  const { backgroundHeight } = useSummarySizes();
  const { bottom } = useSafeAreaInsets();
  const [scrolled] = useState(() => new Animated.Value(0));
  const [isCircleThere, setCircleThere] = useState(false);
  const [isOver, setOver] = useState(false);
  const [isSharing, setSharing] = useState(false);
  const sharing = useRef<SocialShareHandle>(null);
  const [isCapturing, setCapturing] = useState(false);
  const settled = useRef<Promise<void>>(undefined);
  useEffect(() => {
    if (isOver) settled.current = new Promise((resolve) => setTimeout(resolve, isMotionReduced() ? 0 : SETTLING));
  }, [isOver]);

  const share = async () => {
    setCapturing(true);
    try {
      await settled.current;
      // The user may have closed the summary during the wait.
      if (!sharing.current) return;
      await sharing.current.capture();
      setSharing(true);
      onShare();
    } catch (error) {
      crashLogger.recordError(error);
      alert.show({ title: strings.summary.errorShare });
    } finally {
      setCapturing(false);
    }
  };

  return (
    <View style={styles.whole}>
      <SocialShare ref={sharing} close={() => setSharing(false)} visible={isSharing}>
        <Animated.ScrollView
          contentContainerStyle={{ paddingTop: backgroundHeight, paddingBottom: 40 + bottom }}
          onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrolled } } }], { useNativeDriver: true })}
          scrollEnabled={!isSharing}
          scrollEventThrottle={16}
        >
          {children(isOver)}
        </Animated.ScrollView>
        <Circle
          onAnimationFinish={() => setOver(true)}
          onCircleAnimated={() => setCircleThere(true)}
          scrolled={scrolled}
          summaryType={summaryType}
        >
          {badge?.(isOver)}
        </Circle>
      </SocialShare>
      <Header
        close={close}
        share={share}
        showCloseIcon={isCircleThere && !isSharing}
        showShareIcon={isOver && !isCapturing && !isSharing}
      />
    </View>
  );
};

const styles = StyleSheet.create({ whole: { flex: 1 } });
