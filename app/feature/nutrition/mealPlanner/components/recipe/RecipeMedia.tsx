/*
 * Fills an area of fixed height with a local photo, a saved photo, a video or a placeholder.
 * `RecipeMedia` draws the area and clips its content, which is what makes the rounded corners
 * visible on a picture. `drawMedia` gets the same props and picks the content, and the first match
 * wins.
 */
import { StyleSheet, View } from 'react-native';
import type { MealMedia } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { MealImagePlaceholder } from '@/feature/nutrition/mealPlanner/components/recipe/MealImagePlaceholder';
import { MEDIA_HEIGHT } from '@/feature/nutrition/mealPlanner/components/recipe/mediaHeight';
import { RecipeVideo } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeVideo';
import { SavedMealImage } from '@/feature/nutrition/mealPlanner/components/recipe/SavedMealImage';
import { Image } from '@/ui/images/Image';

type Props = {
  media?: MealMedia;
  /** A photo that isn't uploaded yet. */
  tempImage?: { uri?: string };
  /** Plays a video automatically, without sound. */
  autoplay?: boolean;
  paused?: boolean;
  forcedTopRadius?: boolean;
  forcedBottomRadius?: boolean;
};

const drawMedia = ({ media, tempImage, autoplay, paused }: Props) => {
  // Comes first, so a local photo hides the saved media. A `tempImage` without a `uri` falls
  // through to the saved media.
  if (tempImage?.uri) return <Image resizeMode="cover" source={{ uri: tempImage.uri }} style={styles.picture} />;
  // An image without an id has no photo to load, so it ends at the placeholder below.
  if (media?.mediaType === 'image' && media.id) {
    const { id, modified } = media;
    return <SavedMealImage id={id} modified={modified} resizeMode="cover" size="full" style={styles.picture} />;
  }
  // `RecipeVideo` checks the status itself and may still show a placeholder.
  if (media?.mediaType === 'video') return <RecipeVideo autoplay={autoplay} media={media} paused={paused} />;
  return <MealImagePlaceholder filled />;
};

/** The photo or video of a recipe, or a placeholder. */
export const RecipeMedia = (props: Props) => (
  <View style={[styles.area, props.forcedTopRadius && styles.top, props.forcedBottomRadius && styles.bottom]}>
    {drawMedia(props)}
  </View>
);

const styles = StyleSheet.create({
  area: { width: '100%', height: MEDIA_HEIGHT, overflow: 'hidden', backgroundColor: colorTable.colors.lightGray3 },
  picture: { width: '100%', height: '100%' },
  top: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  bottom: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
});
