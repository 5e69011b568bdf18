import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { mealTrackingWorkflow } from '@/feature/progress/goals/types';

type Preference = keyof typeof strings.trackingPreferencesNames;

/** Where the client in view logs meals. */
export const getTrackingPreference = (state: RootState): Preference => {
  const { nutritionTrackingPerference: preference = '' } = User.settings(state);
  return preference in strings.trackingPreferencesNames ? (preference as Preference) : 'noTracking';
};

/** Are meals logged in this app, and only as photos? */
export const isQmPhotoTracking = (state: RootState) =>
  getTrackingPreference(state) === 'trackWithQM' &&
  User.settings(state).nutritionTrackingWorkflow === mealTrackingWorkflow.mealPhoto;

/** Only clients themselves say what they ate. */
export const canManageFood = User.isClient;
