import { StyleSheet, Text } from 'react-native';
import { FONT_FAMILIES } from '@/common/theme/fonts';
import type { LabelProps } from '@/ui/text/AnimatedLabel';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';

/** A large figure, in the narrow family that is kept for them. */
export const NumericLabel = ({ style, allowFontScaling, variant, fontWeight, ...rest }: LabelProps) => (
  <Text {...useAllowFontScale(allowFontScaling)} {...rest} style={[styles.figure, style]} />
);

const styles = StyleSheet.create({ figure: { fontFamily: FONT_FAMILIES.numeric.bold } });
