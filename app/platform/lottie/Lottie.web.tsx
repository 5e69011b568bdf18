import lottie from 'lottie-web/build/player/lottie_light';
import { useEffect, useRef } from 'react';
import type { LottieProps } from './types';

/** A vector animation, which plays over and over. */
export const Lottie = ({ source, size }: LottieProps) => {
  const element = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!element.current) return;
    // The player writes into what it is given.
    const animationData = structuredClone(source);
    const animation = lottie.loadAnimation({ container: element.current, renderer: 'svg', animationData });
    return () => animation.destroy();
  }, [source]);
  return <div ref={element} style={{ width: size, height: size }} />;
};
