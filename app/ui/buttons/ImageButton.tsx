import {
  type AccessibilityRole,
  type GestureResponderEvent,
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type Insets,
  type StyleProp,
  StyleSheet,
} from 'react-native';
import { system } from '@/platform/system/system';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = {
  icon: ImageSourcePropType;
  style?: StyleProp<ImageStyle>;
  hitSlop?: Insets | number;
  onPress?: (event: GestureResponderEvent) => void;
  /** Screen readers read this instead of the image. */
  accessibilityLabel: string;
  /** For an image that shows whether an option is selected, such as a checkbox. */
  accessibilityRole?: AccessibilityRole;
  'aria-checked'?: boolean;
  testID?: string;
};

export const ImageButton = ({ icon, style, testID, ...rest }: Props) => {
  // Android keeps an image's old tint colour until the image is mounted again. So the colour is its key.
  const key = system.isAndroid ? String(StyleSheet.flatten(style)?.tintColor) : undefined;
  return (
    <Touchable {...rest} testID={getTestID(testID)}>
      <Image key={key} source={icon} style={style} />
    </Touchable>
  );
};
