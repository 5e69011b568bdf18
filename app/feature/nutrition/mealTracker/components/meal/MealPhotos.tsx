import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { cancelUpload } from '@/core/appEvents/actions';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { getDailyNutrition } from '@/feature/nutrition/dailyNutrition/selectors';
import {
  clearFailedMealImage,
  deleteTempMealImages,
  retryMealPhotoUpload,
} from '@/feature/nutrition/mealTracker/actions/photos';
import { mealPhotoUploadFailAlert } from '@/feature/nutrition/mealTracker/alerts';
import { MealImageBlank } from '@/feature/nutrition/mealTracker/components/meal/MealImageBlank';
import { MealPhotoImage } from '@/feature/nutrition/mealTracker/components/meal/MealPhotoImage';
import { MorePhotosPlaceholder } from '@/feature/nutrition/mealTracker/components/meal/MorePhotosPlaceholder';
import { getFailedMealImages } from '@/feature/nutrition/mealTracker/selectors/meals';
import { calendarItem } from '@/feature/schedule/calendar/days';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = {
  date: string;
  /** The id of the day. */
  id?: number | string;
  testID?: string;
};

/** The number of photos in a row. */
const IN_A_ROW = 6;

/** Asks whether to try again after a photo upload has failed. */
const useUploadFailureAlert = () => {
  const { dispatch, getState } = useStore<RootState>();
  const hasFailed = useAppSelector((state) => Object.keys(getFailedMealImages(state)).length > 0);
  const giveUp = () => {
    // Reads the store again, because more uploads may have failed since the dialog was opened.
    const failed = getFailedMealImages(getState());
    for (const { imageId } of Object.values(failed)) dispatch(cancelUpload({ id: imageId }));
    dispatch(clearFailedMealImage());
    dispatch(deleteTempMealImages(Object.keys(failed)));
  };
  const ask = useEffectEvent(() => mealPhotoUploadFailAlert(giveUp, () => dispatch(retryMealPhotoUpload())));
  useEffect(() => {
    if (hasFailed) ask();
  }, [hasFailed]);
};

/** The photos of a day's meals in a row. */
export const MealPhotos = ({ date, id = '', testID }: Props) => {
  useUploadFailureAlert();
  // Uses the day's data from the calendar. If the calendar doesn't have them, uses the day that was loaded for its own screen.
  const { meals = [], mealPhoto } =
    useAppSelector((state) => {
      const item = calendarItem(state.calendar, date, id, CalendarItemType.Nutrition);
      return item?.type === CalendarItemType.Nutrition ? item.detail : getDailyNutrition(date, Number(id))(state);
    }) ?? {};
  if (!meals.length) return null;
  const shown = meals.slice(0, IN_A_ROW);
  return (
    <View style={styles.row}>
      {shown.map(({ mealGuid, modifiedAt, hasImage }) =>
        hasImage ? (
          <MealPhotoImage
            key={mealGuid}
            mealGuid={mealGuid}
            modifiedAt={modifiedAt}
            photoId={mealPhoto?.id}
            size="thumbnail"
            style={styles.photo}
            testID={getTestID(testID)}
          />
        ) : (
          <MealImageBlank key={mealGuid} style={styles.photo} />
        ),
      )}
      {meals.length > shown.length && <MorePhotosPlaceholder isThumbnail amount={meals.length - shown.length} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  photo: {
    width: 32,
    height: 32,
    marginRight: 2,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: colorTable.colors.gray6,
  },
});
