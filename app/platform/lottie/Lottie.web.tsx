/*
 * Plays a vector animation in a browser, drawn as SVG inside a `div`. One effect loads the
 * animation and destroys it again, and a second one sets its looping and frames through a shared
 * ref.
 */
import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light';
import { useEffect, useRef } from 'react';
import type { LottieProps } from './types';

/** A vector animation. */
export const Lottie = ({ source, size, frames, isLooping = true }: LottieProps) => {
  const element = useRef<HTMLDivElement>(null);
  const animation = useRef<AnimationItem>(undefined);
  useEffect(() => {
    if (!element.current) return;
    // The player changes the data that it gets, so give it a copy.
    const animationData = structuredClone(source);
    const loaded = lottie.loadAnimation({ container: element.current, renderer: 'svg', animationData });
    animation.current = loaded;
    return () => loaded.destroy();
  }, [source]);
  // Must stay below the loading effect: effects run in order, and this one needs the ref already
  // set.
  useEffect(() => {
    const loaded = animation.current;
    if (!loaded) return;
    loaded.loop = isLooping;
    if (frames) loaded.playSegments([frames.start, frames.end], true);
  }, [frames, isLooping]);
  return <div ref={element} style={{ width: size, height: size }} />;
};
