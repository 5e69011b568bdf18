import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

export const TAB_BAR_HEIGHT = 49;

/** Keeps what floats over the screen above the tab bar. */
export const TabBarSpace = () => (
  <View pointerEvents="none" style={{ height: TAB_BAR_HEIGHT + useSafeAreaInsets().bottom }} />
);
