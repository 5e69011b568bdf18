import { View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';

/** Ends above the system's buttons, and right on the keyboard, which lies over them. */
export const AboveBars = ({ style, ...rest }: ViewProps) => {
  const { bottom } = useSafeAreaInsets();
  return <View {...rest} style={[style, { paddingBottom: useKeyboardIsUp() ? 0 : bottom }]} />;
};
