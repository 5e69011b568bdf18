import { useContext, useLayoutEffect } from 'react';
import type { ViewProps } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Feet } from '@/ui/screen/useScroller';

/** Stands at the lower edge of a screen, above the system's buttons. What scrolls over it needs no room for them then. */
export const Foot = (props: ViewProps) => {
  const setFeet = useContext(Feet);
  useLayoutEffect(() => {
    setFeet?.((count) => count + 1);
    return () => setFeet?.((count) => count - 1);
  }, [setFeet]);
  return <SafeAreaView {...props} edges={setFeet ? ['bottom'] : []} />;
};
