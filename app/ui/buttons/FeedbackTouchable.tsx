import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableAndroidRippleConfig,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { system } from '@/platform/system/system';
import { Touchable } from '@/ui/buttons/Touchable';
import { useWritten } from '@/ui/inputs/keyboard/useWritten';

type Props = {
  ripple: PressableAndroidRippleConfig;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
  disabled?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  /** Read out in place of what stands on it. */
  accessibilityLabel?: string;
  testID?: string;
};

const PLACE = /^(alignSelf|flex(Grow|Shrink|Basis)?|margin.*|width|(min|max)Width|position|top|right|bottom|left)$/;

/** The body of a button, answering a touch as the phone at hand does: it dims, or on Android ripples up to its corners. */
export const FeedbackTouchable = ({ ripple, style, onPress, ...given }: Props) => {
  const press = useWritten(onPress);
  const rest = { ...given, onPress: onPress && press };
  if (!system.isAndroid) return <Touchable {...rest} style={style} />;
  const styles = Object.entries(StyleSheet.flatten(style));
  // The view that cuts the ripple off at the corners has the button's place, and the button lies in it.
  const place = Object.fromEntries(styles.filter(([name]) => PLACE.test(name)));
  const look = Object.fromEntries(styles.filter(([name]) => !PLACE.test(name)));
  return (
    <View style={[place, { borderRadius: look.borderRadius, overflow: 'hidden' }]}>
      <Pressable accessibilityRole="button" android_ripple={ripple} {...rest} style={look} />
    </View>
  );
};
