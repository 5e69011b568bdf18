import LottieView from 'lottie-react-native';
import { useEffect, useRef } from 'react';
import type { LottieProps } from './types';

/** A vector animation. */
export const Lottie = ({ source, size, frames, isLooping = true }: LottieProps) => {
  const view = useRef<LottieView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an animation that has ended starts again when it becomes a loop
  useEffect(() => {
    if (frames) view.current?.play(frames.start, frames.end);
  }, [frames, isLooping]);
  return (
    <LottieView
      ref={view}
      autoPlay={!frames}
      loop={isLooping}
      source={source as never}
      style={{ width: size, height: size }}
    />
  );
};
