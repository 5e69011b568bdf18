import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { aspectRatio3to4 } from '@/ui/images/aspectRatio3to4';

type Props = { exerciseImage?: number; height?: number };

/** Shows a picture from the app's own files where other exercises have a video. */
export const ImageBlock = ({ exerciseImage, height }: Props) => {
  const { width } = useWindowDimensions();
  const { backgroundColor: bar } = useTheme().appBar;
  // The picture is white. Its background has the colour of the business's app bar, or a dark colour if the app bar is
  // too light.
  const backgroundColor = checkContrastCompliance(white, bar).uiComponents.AA ? bar : dark;
  return (
    <View style={[styles.block, { height: height ?? aspectRatio3to4(width), backgroundColor }]}>
      {exerciseImage !== undefined && <Image resizeMode="contain" source={exerciseImage} style={styles.picture} />}
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  block: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  picture: { width: 62, height: 62, tintColor: white },
});
