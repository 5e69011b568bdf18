import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { exerciseDetailsImages } from '@/feature/training/exerciseDetails/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** A back button that floats over a video. Its dark background makes it visible on any picture. */
export const BackButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityLabel="Back" onPress={onPress} style={styles.disc} testID={getTestID(TEST_ID.NAV_BAR.BACK)}>
    <Image resizeMode="contain" source={exerciseDetailsImages.back} style={styles.arrow} />
  </Touchable>
);

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    top: 8,
    left: 8,
    zIndex: 1,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: colorTable.colors.blackWithOpacity,
  },
  arrow: { width: 12, height: 20, marginRight: 3 },
});
