import { useEffect, useState } from 'react';

type Options = {
  isPlaying: boolean;
  /** Whether the controls are there before the video is touched. */
  showOnStart?: boolean;
  /** How long they stay after the last touch while the video plays, in milliseconds. Left out, they are the player's affair. */
  controlTimeout?: number;
};

/** Whether a player has its controls. The view around it hands on what touches it. */
export const useControls = ({ isPlaying, showOnStart = true, controlTimeout }: Options) => {
  const [areShown, setShown] = useState(showOnStart);
  const [touches, setTouches] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each touch starts the time anew.
  useEffect(() => {
    if (!isPlaying || !areShown || controlTimeout === undefined) return;
    const timer = setTimeout(() => setShown(false), controlTimeout);
    return () => clearTimeout(timer);
  }, [isPlaying, areShown, controlTimeout, touches]);
  const touch = () => {
    setShown(true);
    setTouches((count) => count + 1);
  };
  // Phones know of no pointers yet, and browsers tell of a mouse by nothing else.
  return { areShown, onPointerDown: touch, onTouchStart: touch };
};
