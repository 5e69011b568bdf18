/*
 * Layers two copies of one photo: a blurred one that covers the row, and above it a sharp one that
 * is shown whole, whatever its proportions.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { FOOD_DETAILS_IMAGE_SIZE } from '@/feature/nutrition/mealTracker/sizes';
import { system } from '@/platform/system/system';
import { Image } from '@/ui/images/Image';
import type { CachedSource } from '@/ui/images/ImageCache';

type Props = { source: CachedSource; imageStyle?: StyleProp<ImageStyle> };

/** iPhones apply only a third of the given blur radius. */
const BLUR = system.isIOS ? 96 : 32;

/** Shows the whole photo, with a blurred copy of it as background. */
export const BackgroundBlurImage = ({ source, imageStyle }: Props) => {
  // Only the sharp photo has a visible loading indicator. The one of the background is
  // transparent, otherwise two would lie on top of each other.
  const { barColor } = useTheme().progressBar;
  // The background takes over the given style except `width`, so it still fills the row behind a
  // narrower photo. Without a style, `flatten` returns `undefined`, which can't be destructured,
  // hence the empty object.
  const { width, ...groundStyle } = StyleSheet.flatten(imageStyle) ?? {};
  return (
    <View style={styles.row}>
      <Image
        activityIndicatorColor="transparent"
        blurRadius={BLUR}
        resizeMode="cover"
        source={source}
        style={[styles.ground, groundStyle]}
      />
      <Image
        activityIndicatorColor={barColor || colorTable.colors.blue}
        resizeMode="contain"
        source={source}
        style={[styles.photo, imageStyle]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  ground: { ...StyleSheet.absoluteFill, width: '100%', alignItems: 'center' },
  photo: { width: '100%', height: FOOD_DETAILS_IMAGE_SIZE },
});
