import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { colorTable } from '@/common/theme/colorTable';
import { aspectRatio3to4 } from '@/ui/image/aspectRatio3to4';

type Props = { exerciseImage?: number; height?: number };

/** One of the app's own pictures, in the place of a video. */
export const ImageBlock = ({ exerciseImage, height }: Props) => {
  const { width } = useWindowDimensions();
  const { backgroundColor } = useTheme().appBar;
  return (
    <View style={[styles.block, { height: height ?? aspectRatio3to4(width), backgroundColor }]}>
      {exerciseImage !== undefined && <Image resizeMode="contain" source={exerciseImage} style={styles.picture} />}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  picture: { width: 62, height: 62, tintColor: colorTable.colors.white },
});
