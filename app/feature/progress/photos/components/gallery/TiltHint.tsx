import { Image, StyleSheet } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { tiltHintImages } from '@/feature/progress/photos/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { landscape: boolean; insets: EdgeInsets; onPress: () => void };

/** A button that rotates the gallery. In landscape it compares two days. */
export const TiltHint = ({ landscape, insets, onPress }: Props) => (
  <Touchable
    onPress={onPress}
    style={[styles.bar, { minHeight: (landscape ? 76 : 52) + insets.bottom, paddingBottom: insets.bottom }]}
    testID={getTestID(TEST_ID.TILT_HINT.COMPARE)}
  >
    <Image source={landscape ? tiltHintImages.toPortrait : tiltHintImages.toLandscape} style={styles.icon} />
    <AnimatedLabel style={styles.text}>
      {landscape ? strings.photos.tapToPortrait : strings.photos.tapToCompare}
    </AnimatedLabel>
  </Touchable>
);

const { photoWithOpacity, white } = colorTable.colors;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    backgroundColor: photoWithOpacity,
  },
  icon: { width: 24, height: 24, tintColor: white },
  text: { flexShrink: 1, marginLeft: 8, fontSize: 14, fontWeight: 'normal', textAlign: 'center', color: white },
});
