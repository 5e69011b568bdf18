import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { mealTrackingWorkflow } from '@/feature/progress/goals/types';

type Preference = keyof typeof strings.trackingPreferencesNames;

/** The app in which the selected client tracks meals. */
export const getTrackingPreference = (state: RootState): Preference => {
  const { nutritionTrackingPerference: preference = '' } = User.settings(state);
  return preference in strings.trackingPreferencesNames ? (preference as Preference) : 'noTracking';
};

/** Whether meals are tracked in this app and only with photos. */
export const isQmPhotoTracking = (state: RootState) =>
  getTrackingPreference(state) === 'trackWithQM' &&
  User.settings(state).nutritionTrackingWorkflow === mealTrackingWorkflow.mealPhoto;

/** Only clients can change their meals. */
export const canManageFood = User.isClient;
