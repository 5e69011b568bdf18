/*
 * Draws a fixed square frame around a meal's picture, with border, corners and background chosen
 * by the `allowTotalRedesign` flag.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';

/** The frame of a meal's photo in a list. */
export const MealItemImageWrapper = ({ children }: { children?: ReactNode }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return <View style={[styles.frame, allowTotalRedesign ? styles.redesigned : styles.classic]}>{children}</View>;
};

const { gray6, lightGray4 } = colorTable.colors;

/**
 * `overflow: 'hidden'` clips the picture to the rounded corners. The classic border lies inside
 * the 52 points, so a child that fills the frame gets 50 by 50.
 */
const styles = StyleSheet.create({
  frame: { width: 52, height: 52, marginRight: 12, overflow: 'hidden' },
  classic: { borderWidth: 1, borderRadius: 4, borderColor: gray6, backgroundColor: lightGray4 },
  redesigned: { borderRadius: 8, backgroundColor: colors.gray[400] },
});
