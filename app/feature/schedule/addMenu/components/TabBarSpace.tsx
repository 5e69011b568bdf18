import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

export const TAB_BAR_HEIGHT = 49;

/** Leaves the height of the tab bar free below a floating button. */
export const TabBarSpace = () => (
  <View pointerEvents="none" style={{ height: TAB_BAR_HEIGHT + useSafeAreaInsets().bottom }} />
);
