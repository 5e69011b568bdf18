import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { MakingWay } from '@/feature/schedule/addMenu/components/MakingWay';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = {
  icon: ImageSourcePropType;
  label: string;
  onPress: () => void;
  testID: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
};

/** A round button in the business's colour that floats over the lower right corner of the screen. */
export const FloatingButton = ({ icon, label, onPress, testID, size = 56, style }: Props) => {
  const { backgroundColor, text } = useTheme().buttons.primary;
  return (
    <MakingWay>
      <Touchable
        accessibilityLabel={label}
        onPress={onPress}
        style={[styles.button, { width: size, height: size, backgroundColor }, style]}
        testID={getTestID(testID)}
      >
        <Image source={icon} style={[styles.icon, { tintColor: text.color }]} />
      </Touchable>
    </MakingWay>
  );
};

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: 16,
    borderRadius: 28,
    boxShadow: '0 4px 12px rgba(11, 16, 22, 0.28)',
  },
  icon: { width: 24, height: 24 },
});
