import { View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { system } from '@/platform/system/system';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';

/**
 * True if content needs no space for the system's buttons, because the keyboard covers them. Always false on Android, where
 * the safe area is already correct while the keyboard is open.
 */
export const useCoveredBars = () => useKeyboardIsUp() && !system.isAndroid;

/** A view that ends above the system's buttons, or directly above the keyboard. */
export const AboveBars = ({ style, ...rest }: ViewProps) => {
  const { bottom } = useSafeAreaInsets();
  const isCovered = useCoveredBars();
  return <View {...rest} style={[style, { paddingBottom: isCovered ? 0 : bottom }]} />;
};
