import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useRowRole } from '@/ui/list/rowRole';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { P } from '@/ui/text/Typography';

type Props = {
  children?: ReactNode;
  labelStyle?: StyleProp<TextStyle>;
  /** After this number of lines the title is cut off. Use 2 if the titles of several rows differ only at their end. */
  numberOfLines?: number;
};

export const ListTitle = ({ children, labelStyle, numberOfLines = 1 }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const Label = allowTotalRedesign ? P : AnimatedLabel;
  return (
    <Label
      {...useRowRole()}
      numberOfLines={numberOfLines}
      style={[styles.title, allowTotalRedesign ? styles.redesigned : styles.classic, labelStyle]}
    >
      {children}
    </Label>
  );
};

const styles = StyleSheet.create({
  title: { flexShrink: 1 },
  classic: { fontSize: 17, color: colorTable.colors.dark },
  redesigned: { color: colors.neutral[500] },
});
