/*
 * Draws one control of the workout builder's bottom bar. The `type` picks the icon and the text,
 * and the icon and its label share one colour that is worked out from the bar's theme. The text
 * also reaches screen readers, so an icon without a label still has a name. The component keeps no
 * state: its parent decides when it is disabled and what a press does.
 */
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { getTestID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor, getReadable } from '@/ui/navbar/themeColorGetters';
import { Scp } from '@/ui/text/Typography';

/**
 * These keys are also the values of `type` and are looked up in `strings.workoutBuilder.controls`,
 * so a new control needs an entry in both places.
 */
const controlIcons = {
  delete: icons.farTrashCan,
  superset: icons.farStack,
  circuit: icons.farArrowsRotate,
  insert: icons.farCirclePlus,
  addRest: icons.farHand,
};

type Props = { type: keyof typeof controlIcons; onPress: () => void; disabled?: boolean; testID?: string };

/** A button in the bottom bar. In the redesigned look it has a visible label. */
export const ControlButton = ({ type, onPress, disabled = false, testID }: Props) => {
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const { backgroundColor, button } = theme.bottomBar;
  const color = getReadable(backgroundColor, button.text.color, getButtonLinkTextColor(theme));
  const label = strings.workoutBuilder.controls[type];
  return (
    <Touchable
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.control, disabled && styles.disabled]}
      testID={getTestID(testID)}
    >
      <Icon color={color} icon={controlIcons[type]} iconSize={IconSize.Medium} />
      {allowTotalRedesign && <Scp style={[styles.label, { color }]}>{label}</Scp>}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  control: { alignItems: 'center', justifyContent: 'center', gap: 4, minWidth: 56, minHeight: 44 },
  disabled: { opacity: 0.3 },
  label: { textTransform: 'uppercase' },
});
