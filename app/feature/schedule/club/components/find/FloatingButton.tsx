import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';

type Props = { name: string; icon: ImageSourcePropType; onPress: () => void; testID: string };

/** A button that floats over the map. */
export const FloatingButton = ({ name, icon, onPress, testID }: Props) => (
  <Touchable accessibilityLabel={name} onPress={onPress} style={styles.button} testID={getTestID(testID)}>
    <Image source={icon} style={[styles.icon, { tintColor: getMarkColor(useTheme()) }]} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: colorTable.colors.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
  },
  icon: { width: 24, height: 24 },
});
