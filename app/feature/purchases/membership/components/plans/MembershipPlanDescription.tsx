/*
 * Draws a check mark with a text beside it. The redesign gives the mark the colour of the text,
 * and the classic design takes its colour from the theme.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { buttonIcons } from '@/ui/buttons/images';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** One of the things that a plan includes. */
export const MembershipPlanDescription = ({ description }: { description: string }) => {
  const theme = useTheme();
  const tintColor = useFeatureFlags().allowTotalRedesign ? dark : getMarkColor(theme);
  return (
    <View style={styles.row}>
      <Image source={buttonIcons.check} style={[styles.check, { tintColor }]} />
      <AnimatedLabel style={styles.text}>{description}</AnimatedLabel>
    </View>
  );
};

const { dark } = colorTable.colors;

/**
 * The top margin centres the mark on the first line of text: 5 above, 12 for the mark and 5 below
 * make the line height of 22. If the text wraps, the mark stays at the first line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  check: { width: 12, height: 12, marginTop: 5 },
  text: { flex: 1, fontSize: 15, lineHeight: 22, color: dark },
});
