import {
  type GestureResponderEvent,
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
} from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = {
  icon: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  color?: string;
  onPress: (event: GestureResponderEvent) => void;
  /** Screen readers read this instead of the icon. */
  accessibilityLabel?: string;
};

/** A button that is hidden behind a row. It appears when the user swipes the row aside, and usually deletes the row. */
export const SwipeButton = ({
  icon,
  iconStyle,
  color = colorTable.colors.delete,
  onPress,
  accessibilityLabel = 'Delete',
}: Props) => (
  <Touchable
    accessibilityLabel={accessibilityLabel}
    onPress={onPress}
    style={[styles.button, { backgroundColor: color }]}
    testID={getTestID(TEST_ID.BUTTONS.SWIPE_BUTTON)}
  >
    <Image source={icon} style={[styles.icon, iconStyle]} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 24 },
  icon: { tintColor: colorTable.colors.white },
});
