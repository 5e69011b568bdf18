import { View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { system } from '@/platform/system/system';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';

/**
 * Does the keyboard lie over the system's buttons? On Android it may float instead, and there the insets themselves say what
 * it covers.
 */
export const useCoveredBars = () => useKeyboardIsUp() && !system.isAndroid;

/** Ends above the system's buttons, and right on the keyboard. */
export const AboveBars = ({ style, ...rest }: ViewProps) => {
  const { bottom } = useSafeAreaInsets();
  const isCovered = useCoveredBars();
  return <View {...rest} style={[style, { paddingBottom: isCovered ? 0 : bottom }]} />;
};
