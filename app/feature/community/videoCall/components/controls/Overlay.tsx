/*
 * Puts a dark, screen-filling layer around its child, and makes the layer pressable only if a
 * handler is given. The feature flag chooses between two ways of darkening.
 */
import type { ReactElement } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity } from '@/common/theme/colorUtils';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = { onPress?: () => void; style?: StyleProp<ViewStyle>; children: ReactElement };

/** Darkens the content behind it. Screen readers only see its children. */
export const Overlay = ({ onPress, style, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const layer = (
    <View style={[styles.fill, allowTotalRedesign ? styles.redesigned : styles.classic, style]}>{children}</View>
  );
  // A `Pressable` is a single accessible element by default, which would hide the controls inside
  // it from screen readers. `accessible={false}` prevents that.
  return onPress ? (
    <Pressable
      accessible={false}
      onPress={onPress}
      style={styles.fill}
      tabIndex={-1}
      testID={getTestID(TEST_ID.VIDEO_CALL.OVERLAY)}
    >
      {layer}
    </Pressable>
  ) : (
    <View style={styles.fill} testID={getTestID(TEST_ID.VIDEO_CALL.OVERLAY)}>
      {layer}
    </View>
  );
};

/**
 * The classic opacity applies to the children as well, while the redesigned colour is only
 * transparent itself and leaves them fully opaque.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  classic: { backgroundColor: colorTable.colors.black1, opacity: 0.9 },
  redesigned: { backgroundColor: changeOpacity(colors.neutral[500], 0.8) },
});
