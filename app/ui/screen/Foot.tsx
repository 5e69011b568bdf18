import { useContext, useLayoutEffect } from 'react';
import type { ViewProps } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useCoveredBars } from '@/ui/inputs/keyboard/AboveBars';
import { Feet } from '@/ui/screen/useScroller';

/**
 * The bottom part of a screen, above the system's buttons or the keyboard. So the scrolling content above the foot needs no
 * space for them.
 */
export const Foot = (props: ViewProps) => {
  const setFeet = useContext(Feet);
  const isCovered = useCoveredBars();
  useLayoutEffect(() => {
    setFeet?.((count) => count + 1);
    return () => setFeet?.((count) => count - 1);
  }, [setFeet]);
  return <SafeAreaView {...props} edges={setFeet && !isCovered ? ['bottom'] : []} />;
};
