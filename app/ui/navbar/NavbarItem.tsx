import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { getTestID } from '@/ui/kit/testID/testID';
import { useDisabledInteraction } from '@/ui/navbar/headerContext';
import { ItemTouchable } from '@/ui/navbar/ItemTouchable';

export type NavbarItemProps = {
  icon: ImageSourcePropType;
  onPress?: () => void;
  /** Makes the item ignore presses. Without this, it ignores them only if the whole header is disabled. */
  disableInteraction?: boolean;
  style?: StyleProp<ImageStyle>;
  /** The style of the touch area, such as an animated position. */
  animationStyle?: StyleProp<ViewStyle>;
  /** Screen readers read this instead of the icon. */
  accessibilityLabel?: string;
  testID?: string;
};

export const NavbarItem = ({
  icon,
  onPress,
  disableInteraction,
  style,
  animationStyle,
  accessibilityLabel,
  testID,
}: NavbarItemProps) => {
  const isDisabled = useDisabledInteraction(disableInteraction);
  const { color, disabledColor } = useTheme().appBar.button.text;
  return (
    <ItemTouchable
      accessibilityLabel={accessibilityLabel}
      disabled={isDisabled}
      onPress={onPress}
      style={animationStyle}
      testID={getTestID(testID)}
    >
      <Image
        resizeMode="contain"
        source={icon}
        style={[{ width: 36, height: 36, tintColor: color }, style, isDisabled && { tintColor: disabledColor }]}
      />
    </ItemTouchable>
  );
};
