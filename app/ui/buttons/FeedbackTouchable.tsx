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

/** The body of a button, answering a touch as the phone at hand does: it dims, or on Android ripples up to its corners. */
export const FeedbackTouchable = ({ ripple, ...rest }: Props) => {
  if (!system.isAndroid) return <Touchable {...rest} />;
  const { borderRadius } = StyleSheet.flatten(rest.style);
  return (
    <View style={[styles.corners, { borderRadius }]}>
      <Pressable accessibilityRole="button" android_ripple={ripple} {...rest} />
    </View>
  );
};

const styles = StyleSheet.create({ corners: { overflow: 'hidden' } });
