import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

/** An outline that shows where to stand in the photo. */
export const Guides = ({ image }: { image: number }) => (
  <View pointerEvents="none" style={styles.stage}>
    <Image resizeMode="contain" source={image} style={styles.outline} />
  </View>
);

const styles = StyleSheet.create({
  stage: { ...StyleSheet.absoluteFill, alignItems: 'center', paddingVertical: '8%' },
  outline: { flex: 1, width: '100%', opacity: 0.3, tintColor: colorTable.colors.white },
});
