import { useEffect, useState } from 'react';

type Options = {
  isPlaying: boolean;
  /** Shows the controls before the user touches the video. */
  showOnStart?: boolean;
  /**
   * How long the controls stay after the last touch while the video is playing, in milliseconds. Without it the player decides.
   */
  controlTimeout?: number;
};

/** Returns whether a player shows its controls, and the touch handlers for the view around the player. */
export const useControls = ({ isPlaying, showOnStart = true, controlTimeout }: Options) => {
  const [areShown, setShown] = useState(showOnStart);
  const [touches, setTouches] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each touch restarts the timer.
  useEffect(() => {
    if (!isPlaying || !areShown || controlTimeout === undefined) return;
    const timer = setTimeout(() => setShown(false), controlTimeout);
    return () => clearTimeout(timer);
  }, [isPlaying, areShown, controlTimeout, touches]);
  const touch = () => {
    setShown(true);
    setTouches((count) => count + 1);
  };
  // Both are needed: phones don't support pointer events yet, and browsers report a mouse only through them.
  return { areShown, onPointerDown: touch, onTouchStart: touch };
};
