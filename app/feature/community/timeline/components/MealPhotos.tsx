/*
 * Shows the meal photos of a day as a row of thumbnails, followed by a placeholder with a number
 * if they don't all fit. prepareMealPhotosForRender decides which photos are drawn and what that
 * number is. A tap on any thumbnail opens the nutrition for the same id and date, whichever photo
 * was tapped.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import type { MealPhotosPiece } from '@/feature/community/timeline/links';
import { openNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { MealPhotoImage } from '@/feature/nutrition/mealTracker/components/meal/MealPhotoImage';
import { MorePhotosPlaceholder } from '@/feature/nutrition/mealTracker/components/meal/MorePhotosPlaceholder';
import { prepareMealPhotosForRender } from '@/feature/nutrition/mealTracker/mealPhotos';
import { Touchable } from '@/ui/buttons/Touchable';

type Props = Pick<MealPhotosPiece, 'id' | 'date' | 'photos'> & { userID: number };

/** The photos of a day's meals. */
export const MealPhotos = ({ id, date, photos, userID }: Props) => {
  const dispatch = useDispatch();
  const startMetric = useStartPerformanceMetric();
  const { photosToRender, doPhotosFit, placeholderNumber } = prepareMealPhotosForRender(photos);
  // An empty row would still add its top margin below the sentence. The return comes after the
  // hooks, because they must run in the same order at each render.
  if (!photosToRender.length) return null;
  return (
    <View style={styles.row}>
      {photosToRender.map((photo, index) => (
        <Touchable
          accessibilityLabel={`Meal photo ${index + 1}`}
          key={photo.mealGuid}
          onPress={(uiEvent) => {
            // Starts before the dispatch, so that opening the screen is part of what is measured.
            // The press event is passed along with the source.
            startMetric({ source: PERFORMANCE_METRIC_SOURCES.trainerTimeline.mealPhotoPress, uiEvent });
            dispatch(openNutrition({ id, date, userID }));
          }}
        >
          <MealPhotoImage mealGuid={photo.mealGuid} modifiedAt={photo.modifiedAt} photoId={photo.id} size="thumbnail" />
        </Touchable>
      ))}
      {!doPhotosFit && <MorePhotosPlaceholder amount={placeholderNumber} />}
    </View>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 6, marginTop: 8 } });
