/*
 * Sends the photos of meals that failed to upload once more. One retry covers all the failed
 * images in the store, whatever the action carries.
 */
import { mergeMap } from 'rxjs';
import { retryUpload } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { clearFailedMealImage, retryMealPhotoUpload } from '@/feature/mealTracker/actions/photos';
import { getFailedMealImages } from '@/feature/mealTracker/selectors/meals';

const retryEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(retryMealPhotoUpload),
    mergeMap(() => {
      // Read before clearFailedMealImage goes out, since the retries need these ids. With nothing
      // failed, no action follows.
      const failed = Object.values(getFailedMealImages(getState()));
      return failed.length
        ? [clearFailedMealImage(), ...failed.map(({ imageId }) => retryUpload({ id: imageId }))]
        : [];
    }),
  );

/** The photos of logged meals. */
export const mealPhotoEpics = combineEpics(retryEpic);
