/*
 * Shows a meal's title, cut to a limited number of lines, as an `H5` in the redesign and as an
 * `AnimatedLabel` otherwise.
 */
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { H5 } from '@/ui/text/Typography';

/**
 * `children` must be a plain string because `toUpperCase` may be called on it. Without `oneLiner`
 * the title can wrap to a second line before it is cut.
 */
type Props = { children?: string; oneLiner?: boolean; uppercase?: boolean };

export const MealItemTitle = ({ children = '', oneLiner = false, uppercase = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const Title = allowTotalRedesign ? H5 : AnimatedLabel;
  return (
    <Title numberOfLines={oneLiner ? 1 : 2} style={allowTotalRedesign ? styles.redesigned : styles.classic}>
      {uppercase ? children.toUpperCase() : children}
    </Title>
  );
};

const styles = StyleSheet.create({
  classic: { fontSize: 17, fontWeight: '500', color: colorTable.colors.dark },
  redesigned: { color: colors.neutral[500] },
});
