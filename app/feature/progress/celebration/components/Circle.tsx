/*
 * Runs the opening of a summary in three phases: a disc grows from the middle of the area, an
 * animation plays in it, and then the badge may take its place. `play` drives the phases once
 * after mounting and reports the end of the first two through callbacks. Independently of that,
 * the scroll position moves the whole area up. The area ignores touches, so they reach the content
 * that scrolls beneath it.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { useSummarySizes } from '@/feature/progress/celebration/components/useSummarySizes';
import { animationOf, badgeImages } from '@/feature/progress/celebration/images';
import type { SummaryType } from '@/feature/progress/celebration/types';
import { Lottie } from '@/platform/lottie/Lottie';
import { localLottie } from '@/platform/lottie/lottieFiles';
import { isMotionReduced } from '@/platform/motion/motion';
import { AnimatedBox, zoom } from '@/ui/dialogs/AnimatedBox';
import { animate } from '@/ui/kit/motion/animate';

/** How long the circle grows, in milliseconds. */
const GROWING = 500;
/** How long the animation in the circle plays, in milliseconds. */
const PLAYING = 2500;
/** If the user has chosen reduced motion, the animation shows only this frame. */
const STILL = { start: 45, end: 46 };

type Props = {
  summaryType?: SummaryType;
  /** The scroll position of the content. */
  scrolled: Animated.Value;
  /**
   * Called when the disc has its full size, before the animation plays.
   */
  onCircleAnimated: () => void;
  /**
   * Called once the playing time is over. It isn't called if the component unmounts earlier.
   */
  onAnimationFinish: () => void;
  /** The badge, which replaces the animation. */
  children?: ReactNode;
};

/** A coloured circle that grows until it fills the top of the screen, with an animation in it. */
export const Circle = ({ summaryType, scrolled, onCircleAnimated, onAnimationFinish, children }: Props) => {
  const { backgroundColor } = useTheme().summary;
  const { width, backgroundHeight, circleSize, scrollDistance } = useSummarySizes();
  const [size] = useState(() => new Animated.Value(0));
  const [phase, setPhase] = useState<'growing' | 'playing' | 'over'>('growing');

  // Runs only from the mount effect, so the callbacks it uses are those of that render. Callers
  // should pass callbacks that don't go stale, such as state setters.
  const play = useEffectEvent(() => {
    const easing = Easing.out(Easing.cubic);
    const growing = animate(size, { toValue: 1, duration: GROWING, easing, useNativeDriver: true });
    // This is only a timer and doesn't listen to the Lottie player. Normally the phase `over`
    // comes 500 + 2500 ms after the start.
    const playing = Animated.delay(isMotionReduced() ? 0 : PLAYING);
    growing.start(({ finished }) => {
      // `stop` also calls this callback, with `finished` false. Without the check, unmounting
      // would start the next phase.
      if (!finished) return;
      setPhase('playing');
      onCircleAnimated();
      playing.start((end) => {
        if (!end.finished) return;
        setPhase('over');
        onAnimationFinish();
      });
    });
    return () => {
      growing.stop();
      playing.stop();
    };
  });
  useEffect(() => play(), []);

  // The larger side as radius makes the disc cover the full width at the top. In a window of 400 x
  // 800, `backgroundHeight` and the radius are 560 and `center` is 0, so the lower edge lies at
  // 560.
  const radius = Math.max(width, backgroundHeight);
  const center = backgroundHeight - radius;
  // At size 0 the disc is a point in the middle of the area, here 280 down. The shift comes before
  // the scale in `transform`, so it isn't scaled itself.
  const translateY = size.interpolate({ inputRange: [0, 1], outputRange: [backgroundHeight / 2 - center, 0] });
  const moved = scrolled.interpolate({
    inputRange: [0, scrollDistance],
    outputRange: [0, -scrollDistance],
    extrapolate: 'clamp',
  });
  // Without a picture for the badge, the animation stays visible after it has ended, otherwise the
  // circle would be empty.
  const hasBadge = Boolean(summaryType && badgeImages[summaryType]);
  const animation = animationOf(summaryType);
  return (
    <Animated.View
      pointerEvents="none"
      style={[styles.area, { height: backgroundHeight, transform: [{ translateY: moved }] }]}
    >
      <Animated.View
        style={[
          styles.circle,
          { top: center - radius, left: width / 2 - radius, width: 2 * radius, height: 2 * radius },
          { borderRadius: radius, backgroundColor, transform: [{ translateY }, { scale: size }] },
        ]}
      />
      <View style={[styles.middle, { width: circleSize, height: circleSize }]}>
        <AnimatedBox
          duration={250}
          style={styles.animation}
          styleBuilder={zoom}
          visible={phase === 'playing' || (phase === 'over' && !hasBadge)}
        >
          <Lottie
            key={animation}
            frames={isMotionReduced() ? STILL : undefined}
            isLooping={false}
            size={Math.min(width, backgroundHeight)}
            source={localLottie(animation)}
          />
        </AnimatedBox>
        {children}
      </View>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'center', justifyContent: 'center' },
  circle: { position: 'absolute' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  /** Positioned absolutely, because the animation is larger than the badge. */
  animation: { position: 'absolute' },
});
