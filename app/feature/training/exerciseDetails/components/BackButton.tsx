import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { exerciseDetailsImages } from '@/feature/training/exerciseDetails/images';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

type Props = { onPress: () => void; withShadow?: boolean };

/** Floats over a video. With a shadow it can be seen on any ground. */
export const BackButton = ({ onPress, withShadow = false }: Props) => (
  <View style={styles.corner}>
    <ImageButton
      accessibilityLabel="Back"
      hitSlop={16}
      icon={withShadow ? exerciseDetailsImages.backWithShadow : exerciseDetailsImages.back}
      onPress={onPress}
      style={styles.arrow}
      testID={TEST_ID.NAV_BAR.BACK}
    />
  </View>
);

const styles = StyleSheet.create({
  corner: {
    position: 'absolute',
    top: 12,
    left: 16,
    zIndex: 1,
    filter: [{ dropShadow: { offsetX: 0, offsetY: 1, standardDeviation: 3, color: colorTable.colors.black } }],
  },
  arrow: { width: 14, height: 24 },
});
