import { View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { system } from '@/platform/system/system';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';

/**
 * Ends above the system's buttons, and right on the keyboard, which lies over them. On Android it may float instead. There
 * the insets themselves say what it covers.
 */
export const AboveBars = ({ style, ...rest }: ViewProps) => {
  const { bottom } = useSafeAreaInsets();
  const isCovered = useKeyboardIsUp() && !system.isAndroid;
  return <View {...rest} style={[style, { paddingBottom: isCovered ? 0 : bottom }]} />;
};
