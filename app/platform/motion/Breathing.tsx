/*
 * Loops the opacity of a view with an animated value. An effect starts the loop after the delay,
 * and its cleanup ends it when the view goes or its timing changes. With reduced motion, the value
 * stays at 1.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { fadings } from '@/platform/motion/fadings';
import { isMotionReduced } from '@/platform/motion/motion';

type Props = ViewProps & {
  fades?: keyof typeof fadings;
  /** Milliseconds before the animation begins. */
  delay?: number;
};

/** A view that fades out and in as long as it is shown. */
export const Breathing = ({ fades = 'partly', delay = 0, style, ...rest }: Props) => {
  const [glow] = useState(() => new Animated.Value(1));
  const { least, time } = fadings[fades];
  useEffect(() => {
    if (isMotionReduced()) return;
    // One fade takes half a cycle: `partly` goes from 1 to 0.5 in 700 ms, and back in another 700.
    const fade = (toValue: number) =>
      Animated.timing(glow, {
        toValue,
        duration: time / 2,
        easing: Easing.inOut(Easing.quad),
        isInteraction: false,
        useNativeDriver: true,
      });
    const breathing = Animated.loop(Animated.sequence([fade(least), fade(1)]));
    const timer = setTimeout(() => breathing.start(), delay);
    return () => {
      // Without this, a view removed during the delay would still start its loop.
      clearTimeout(timer);
      breathing.stop();
    };
  }, [delay, glow, least, time]);
  return <Animated.View {...rest} style={[style, { opacity: glow }]} />;
};
