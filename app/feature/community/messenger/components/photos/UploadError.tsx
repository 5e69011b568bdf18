import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { messengerImages } from '@/ui/video/images';

type Props = { accessibilityLabel: string; onPress: () => void };

/** Covers a photo if its upload or its edit has failed. */
export const UploadError = (props: Props) => (
  <Touchable {...props} activeOpacity={0.5} style={styles.layer}>
    <View style={styles.circle}>
      <Image source={messengerImages.repeat} style={styles.icon} />
    </View>
  </Touchable>
);

const { modalBackground, pink, white } = colorTable.colors;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: modalBackground,
  },
  circle: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 22,
    borderColor: white,
    backgroundColor: pink,
  },
  icon: { width: 24, height: 24, tintColor: white },
});
