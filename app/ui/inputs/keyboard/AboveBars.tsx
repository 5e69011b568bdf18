import { View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { system } from '@/platform/system/system';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';

/**
 * True while the keyboard covers the system's buttons. Always false on Android, where the safe area already includes everything
 * that the keyboard covers.
 */
export const useCoveredBars = () => useKeyboardIsUp() && !system.isAndroid;

/** A view that ends above the system's buttons, or directly above the keyboard. */
export const AboveBars = ({ style, ...rest }: ViewProps) => {
  const { bottom } = useSafeAreaInsets();
  const isCovered = useCoveredBars();
  return <View {...rest} style={[style, { paddingBottom: isCovered ? 0 : bottom }]} />;
};
