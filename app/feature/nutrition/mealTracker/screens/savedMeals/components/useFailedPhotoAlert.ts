import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { cancelUpload } from '@/core/appEvents/actions';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import {
  clearFailedSavedMealImages,
  retrySavedMealPhotoUpload,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { mealPhotoUploadFailAlert } from '@/feature/nutrition/mealTracker/alerts';
import { getFailedSavedMealImages } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

/** Asks whether to try again after a photo upload for a favourite has failed. */
export const useFailedPhotoAlert = () => {
  const { dispatch, getState } = useStore<RootState>();
  const hasFailed = useAppSelector((state) => Object.keys(getFailedSavedMealImages(state)).length > 0);
  const giveUp = () => {
    // Reads the store again, because more uploads may have failed since the dialog was opened.
    const failed = Object.values(getFailedSavedMealImages(getState()));
    for (const { imageId } of failed) dispatch(cancelUpload({ id: imageId }));
    dispatch(clearFailedSavedMealImages());
  };
  const ask = useEffectEvent(() => mealPhotoUploadFailAlert(giveUp, () => dispatch(retrySavedMealPhotoUpload())));
  useEffect(() => {
    if (hasFailed) ask();
  }, [hasFailed]);
};
