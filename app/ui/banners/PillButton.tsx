import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

export type PillButtonProps = {
  title: string;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

type Props = PillButtonProps & {
  style: StyleProp<ViewStyle>;
  /** The visible text of the button. `title` isn't shown: it is only used for the test id. */
  children: ReactNode;
};

/** The small rounded button at the right of a warning banner. */
export const PillButton = ({ title, onPress, containerStyle, testID, style, children }: Props) => (
  <View style={[styles.wrapper, containerStyle]}>
    <Pressable
      accessibilityRole="button"
      hitSlop={12}
      onPress={onPress}
      style={[styles.pill, style]}
      testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.BANNER_BUTTON, title)}
    >
      {children}
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  wrapper: { alignItems: 'flex-end' },
  pill: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12, borderRadius: 16 },
});
