import { useState } from 'react';
import { useWindowDimensions, type ViewStyle } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Orientation, useOrientation } from '@/ui/screen/orientation';

/** The angle in degrees by which the gallery is rotated on the screen. */
export type Turn = 0 | 90 | -90;

const turnInsets = ({ top, right, bottom, left }: EdgeInsets, turn: Turn): EdgeInsets => {
  if (turn === 90) return { left: top, top: right, right: bottom, bottom: left };
  if (turn === -90) return { left: bottom, top: left, right: top, bottom: right };
  return { top, right, bottom, left };
};

/**
 * Returns a layout that follows the phone's orientation. `toggle` rotates it before the user turns the phone, also if the
 * phone's rotation is locked.
 */
export const useTurnedLayout = () => {
  const window = useWindowDimensions();
  const held = useOrientation();
  const insets = useSafeAreaInsets();
  const [wanted, setWanted] = useState<Orientation>();
  // The phone now has the orientation that the user has chosen, so follow the phone again.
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
