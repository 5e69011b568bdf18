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
  /** Screen readers read this instead of the button's text. */
  accessibilityLabel?: string;
  testID?: string;
};

const PLACE = /^(alignSelf|flex(Grow|Shrink|Basis)?|margin.*|width|(min|max)Width|position|top|right|bottom|left)$/;

/** The base of a button, with the platform's touch feedback: Android draws a ripple, other platforms dim the button. */
export const FeedbackTouchable = ({ ripple, style, onPress, ...given }: Props) => {
  const press = useWritten(onPress);
  const rest = { ...given, onPress: onPress && press };
  if (!system.isAndroid) return <Touchable {...rest} style={style} />;
  const styles = Object.entries(StyleSheet.flatten(style));
  // An outer view clips the ripple to the rounded corners. Styles that position the button, such as margins, belong to this
  // outer view.
  const place = Object.fromEntries(styles.filter(([name]) => PLACE.test(name)));
  const look = Object.fromEntries(styles.filter(([name]) => !PLACE.test(name)));
  return (
    <View style={[place, { borderRadius: look.borderRadius, overflow: 'hidden' }]}>
      <Pressable accessibilityRole="button" android_ripple={ripple} {...rest} style={look} />
    </View>
  );
};
