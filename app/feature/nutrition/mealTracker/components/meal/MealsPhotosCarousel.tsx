/*
 * Shows one meal of the list at a time, with its description, name and time below the picture. The
 * parent owns `index`: both a gallery change and an arrow press only report the new index through
 * `onIndexChange`, and the texts follow once the parent passes it back. Each page gets its picture
 * from `MealsPhotosImage`, while the texts and arrows sit outside the gallery.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import type { LoggedMeal } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { MealsPhotosImage } from '@/feature/nutrition/mealTracker/components/meal/MealsPhotosImage';
import { Gallery } from '@/feature/progress/photos/components/gallery/Gallery';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { PinchableBox } from '@/ui/images/PinchableBox';
import { navbarImages } from '@/ui/navbar/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  meals: readonly LoggedMeal[];
  /** The id of the day's photos. */
  photoId?: number;
  /**
   * Must point to an existing meal. An empty list or an index out of range makes the destructuring
   * of `meals[index]` throw.
   */
  index: number;
  onIndexChange: (index: number) => void;
};

const { nextPhoto, previousPhoto } = strings.mealTrackerStrings.mealsList;

/** The photos of a day's meals, one at a time on the full screen. */
export const MealsPhotosCarousel = ({ meals, photoId, index, onIndexChange }: Props) => {
  const { width } = useWindowDimensions();
  const { name, mealTime, description } = meals[index];
  // At either end there is no neighbour, so an empty box of the same size takes the arrow's place
  // and the title stays centered. With 3 meals and index 2, `meals[3]` is undefined and the right
  // arrow is left out.
  const drawArrow = (step: 1 | -1) =>
    meals[index + step] ? (
      <ImageButton
        accessibilityLabel={step > 0 ? nextPhoto : previousPhoto}
        icon={navbarImages.backArrow}
        onPress={() => onIndexChange(index + step)}
        style={[styles.arrow, step > 0 && styles.mirrored]}
      />
    ) : (
      <View style={styles.arrow} />
    );
  // The width serves as the gallery's key, so a rotation mounts a new gallery with pages of the
  // new width, starting at the current index. In the title, `filter(Boolean)` drops a missing
  // time, which leaves the name without a trailing comma.
  return (
    <SafeAreaView edges={['bottom']} style={styles.carousel}>
      <Gallery
        data={meals}
        index={index}
        itemWidth={width}
        key={width}
        keyExtractor={({ mealGuid }) => mealGuid}
        onIndexChange={onIndexChange}
        renderItem={({ mealGuid, modifiedAt, hasImage }) => (
          <PinchableBox style={styles.page}>
            <MealsPhotosImage hasImage={hasImage} mealGuid={mealGuid} modifiedAt={modifiedAt} photoId={photoId} />
          </PinchableBox>
        )}
        turn={0}
      />
      {!!description && (
        <AnimatedLabel numberOfLines={3} style={styles.description}>
          {description}
        </AnimatedLabel>
      )}
      <View style={styles.bar}>
        {drawArrow(-1)}
        <AnimatedLabel style={styles.title}>
          {[mealNames[name].label, mealTime && getFormatTimeOnly(mealTime)].filter(Boolean).join(', ')}
        </AnimatedLabel>
        {drawArrow(1)}
      </View>
    </SafeAreaView>
  );
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  carousel: { flex: 1 },
  page: { width: '100%', height: '100%' },
  description: { paddingHorizontal: 24, paddingTop: 8, fontSize: 15, textAlign: 'center', color: white },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: 52 },
  arrow: { width: 36, height: 36, tintColor: white },
  mirrored: { transform: [{ scaleX: -1 }] },
  title: { minWidth: 160, fontSize: 16, textAlign: 'center', color: white },
});
