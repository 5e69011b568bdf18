import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import type { CachedSource } from '@/ui/images/ImageCache';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  text: string;
  /** The name of the photo, for screen readers. */
  label: string;
  /** Without a source, a plus sign is shown for adding a photo. */
  source?: CachedSource;
  onPress: () => void;
};

export const PhotoItem = ({ text, label, source, onPress }: Props) => (
  <Touchable accessibilityLabel={label} onPress={onPress} style={styles.frame}>
    <View style={styles.photo}>
      {source ? (
        <Image activityIndicatorColor={gray} resizeMode="contain" source={source} style={styles.image} />
      ) : (
        <AnimatedLabel style={styles.plus}>+</AnimatedLabel>
      )}
    </View>
    <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
  </Touchable>
);

const { dark, gray, lightGray, photoPlaceholder, white } = colorTable.colors;

const styles = StyleSheet.create({
  frame: {
    width: 88,
    height: 114,
    alignItems: 'center',
    paddingTop: 3,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: lightGray,
    backgroundColor: white,
  },
  photo: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    overflow: 'hidden',
    backgroundColor: photoPlaceholder,
  },
  image: { width: 80, height: 80 },
  plus: { fontSize: 32, fontWeight: '300', color: gray },
  text: { flex: 1, paddingTop: 4, fontSize: 14, color: dark },
});
