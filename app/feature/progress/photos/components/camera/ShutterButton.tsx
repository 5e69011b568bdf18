import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = {
  onTake: () => void;
  /** True during the countdown. A press then stops it. */
  stop?: boolean;
  onStop: () => void;
};

export const ShutterButton = ({ onTake, stop = false, onStop }: Props) => (
  <Touchable
    accessibilityLabel={stop ? strings.photos.camera.stop : strings.photos.camera.take}
    onPress={stop ? onStop : onTake}
    style={styles.ring}
    testID={getTestID(TEST_ID.CAMERA.SHUTTER)}
  >
    <View style={stop ? styles.square : styles.disc} />
  </Touchable>
);

const color = colorTable.colors.cameraControl;
const DISC = 48;
/** The side of the square that fits into the disc, with some space around it. */
const SQUARE = Math.sqrt(DISC ** 2 / 2) * 0.8;

const styles = StyleSheet.create({
  ring: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderRadius: 30,
    borderColor: color,
  },
  disc: { width: DISC, height: DISC, borderRadius: DISC / 2, backgroundColor: color },
  square: { width: SQUARE, height: SQUARE, backgroundColor: color },
});
