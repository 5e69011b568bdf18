import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { hexToRGBA } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

type Props = { label: string; active: boolean; disabled?: boolean; onPress: () => void };

/** A chip that a press selects or deselects. */
export const FilterChip = ({ label, active, disabled = false, onPress }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h6, sp } = useTypographyVariants();
  const color = getButtonLinkTextColor(useTheme());
  const look = allowTotalRedesign
    ? [styles.redesigned, active && { backgroundColor: hexToRGBA(color, 0.1) }]
    : [styles.classic, active && { borderColor: color, backgroundColor: color }];
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={active}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, look, disabled && styles.disabled]}
    >
      <AnimatedLabel
        numberOfLines={1}
        style={[styles.label, active && !allowTotalRedesign && styles.activeLabel]}
        variant={active ? h6 : sp}
      >
        {label}
      </AnimatedLabel>
    </Touchable>
  );
};

const { gray6, white } = colorTable.colors;

const styles = StyleSheet.create({
  chip: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  classic: { borderRadius: 4, borderColor: gray6 },
  redesigned: { borderRadius: 6, borderColor: colors.neutral[200] },
  disabled: { opacity: 0.5 },
  label: { fontSize: 13, color: colors.neutral[500] },
  activeLabel: { color: white },
});
