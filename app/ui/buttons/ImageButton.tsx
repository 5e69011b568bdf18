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
  /** Read out in place of the picture. */
  accessibilityLabel: string;
  /** For a picture that shows whether something is chosen. */
  accessibilityRole?: AccessibilityRole;
  'aria-checked'?: boolean;
  testID?: string;
};

export const ImageButton = ({ icon, style, testID, ...rest }: Props) => {
  // Android keeps an image in its old tint until it is made anew.
  const key = system.isAndroid ? String(StyleSheet.flatten(style)?.tintColor) : undefined;
  return (
    <Touchable {...rest} testID={getTestID(testID)}>
      <Image key={key} source={icon} style={style} />
    </Touchable>
  );
};
