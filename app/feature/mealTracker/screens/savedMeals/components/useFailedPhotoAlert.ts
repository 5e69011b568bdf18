/*
 * Watches the store for failed uploads of saved-meal photos and opens an alert whose two callbacks
 * clear the failures or retry them.
 */
import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { clearFailedSavedMealImages, retrySavedMealPhotoUpload } from '@/feature/mealTracker/actions/savedMeals';
import { mealPhotoUploadFailAlert } from '@/feature/mealTracker/alerts';
import { getFailedSavedMealImages } from '@/feature/mealTracker/selectors/savedMeals';

/** Lets the user say what becomes of photos of favourites that didn't reach the server. */
export const useFailedPhotoAlert = () => {
  const dispatch = useDispatch();
  const hasFailed = useAppSelector((state) => Object.keys(getFailedSavedMealImages(state)).length > 0);
  const ask = useEffectEvent(() =>
    mealPhotoUploadFailAlert(
      () => dispatch(clearFailedSavedMealImages()),
      () => dispatch(retrySavedMealPhotoUpload()),
    ),
  );
  // Asks on mount if failures exist, and later when the flag turns true. Going from one failure to
  // three asks nothing new; going to none and back to one asks again.
  useEffect(() => {
    if (hasFailed) ask();
  }, [hasFailed]);
};
