import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID } from '@/ui/kit/testID/testID';

export const CardStyle = StyleSheet.create({
  /** The rounded corners and the shadow of a card, for other views that should look like a card. */
  shape: {
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    overflow: 'hidden',
    boxShadow: '0 0 10px rgba(36, 31, 32, 0.08)',
  },
});

type Props = { children?: ReactNode; style?: StyleProp<ViewStyle>; testID?: string };

/** Holds the content of a screen below the header. It fills the remaining height. */
export const Card = ({ children, style, testID }: Props) => (
  <View
    style={[styles.card, useFeatureFlags().allowTotalRedesign && CardStyle.shape, style]}
    testID={getTestID(testID)}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { flexGrow: 1, flexShrink: 1, backgroundColor: colorTable.colors.white },
});
