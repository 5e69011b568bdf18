import { useContext, useLayoutEffect } from 'react';
import type { ViewProps } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useCoveredBars } from '@/ui/inputs/keyboard/AboveBars';
import { Feet } from '@/ui/screen/useScroller';

/**
 * The bottom part of a screen, such as a bar with a button. It leaves room for the system's buttons, so the scrolling content
 * above it doesn't have to.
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
