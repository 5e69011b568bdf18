import { useState } from 'react';
import { useWindowDimensions, type ViewStyle } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Orientation, useOrientation } from '@/ui/screen/orientation';

/** Degrees by which something is drawn turned on the screen. */
export type Turn = 0 | 90 | -90;

const turnInsets = ({ top, right, bottom, left }: EdgeInsets, turn: Turn): EdgeInsets => {
  if (turn === 90) return { left: top, top: right, right: bottom, bottom: left };
  if (turn === -90) return { left: bottom, top: left, right: top, bottom: right };
  return { top, right, bottom, left };
};

/**
 * A layout that follows how the phone is held, and can be turned by hand before the phone is, also where the phone doesn't
 * let the screen turn.
 */
export const useTurnedLayout = () => {
  const window = useWindowDimensions();
  const held = useOrientation();
  const insets = useSafeAreaInsets();
  const [wanted, setWanted] = useState<Orientation>();
  // The phone has caught up, and leads again.
  if (wanted === held) setWanted(undefined);

  const isLandscape = (wanted ?? held) === 'LANDSCAPE';
  const turn: Turn = !wanted || wanted === held ? 0 : isLandscape ? 90 : -90;
  const { width, height } = turn ? { width: window.height, height: window.width } : window;
  const box: ViewStyle = {
    position: 'absolute',
    width,
    height,
    left: (window.width - width) / 2,
    top: (window.height - height) / 2,
    transform: [{ rotate: `${turn}deg` }],
  };
  return {
    isLandscape,
    turn,
    box,
    width,
    insets: turnInsets(insets, turn),
    toggle: () => setWanted(isLandscape ? 'PORTRAIT' : 'LANDSCAPE'),
  };
};
