/*
 * Draws one touchable button in two looks, and lets the feature flag choose. The classic look is a
 * finished picture, while the redesigned look puts a white icon on a coloured circle. Callers have
 * to pass both the picture and the icon, because they don't know which one will be used.
 */
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import type { IconDefinition } from '@/common/theme/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon, IconSize } from '@/ui/images/icon/Icon';

type Props = {
  /** The name of the button for screen readers. */
  label: string;
  /**
   * Only used in the classic look.
   */
  imageUrl: ImageSourcePropType;
  icon: IconDefinition;
  /**
   * Makes the icon smaller inside its circle, in the redesigned look only.
   */
  iconTransform?: `shrink-${number}`;
  /**
   * Colours the circle behind the icon, not the icon itself, which is always white.
   */
  iconColor?: string;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
};

/** A round button of the call, in the classic or the redesigned look. */
export const ControlButton = ({
  label,
  imageUrl,
  icon,
  iconTransform,
  iconColor,
  onPress,
  disabled,
  testID,
}: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // Without a colour, the circle is neutral grey.
  const ground = { backgroundColor: iconColor ?? colors.neutral[500] };
  return (
    <Touchable
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={[allowTotalRedesign ? [styles.redesigned, ground] : styles.classic, disabled && styles.disabled]}
      testID={testID}
    >
      {allowTotalRedesign ? (
        <Icon color={colors.white} icon={icon} iconSize={IconSize.Medium} transform={iconTransform} />
      ) : (
        <Image source={imageUrl} style={styles.image} />
      )}
    </Touchable>
  );
};

/**
 * Each radius is half the width, 30 of 60 and 23 of 46, which makes the buttons round.
 */
const styles = StyleSheet.create({
  classic: { width: 60, height: 60, marginHorizontal: 14, borderRadius: 30, overflow: 'hidden' },
  disabled: { opacity: 0.4 },
  image: { width: 60, height: 60 },
  redesigned: {
    width: 46,
    height: 46,
    marginHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
  },
});
