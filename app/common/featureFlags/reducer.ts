/*
 * Holds the feature flags and merges each response into them.
 */
import { updateFeatureFlag } from '@/common/featureFlags/actions';
import type { FeatureFlagsState } from '@/common/featureFlags/types';
import { createReducer } from '@/core/store/reducer';

/**
 * These flags are off until a response turns them on.
 */
const initialState: FeatureFlagsState = {
  flags: { isRedesignDashboardEnabled: false, isMarkAttendancePermissionEnabled: false, enableInAppBanner: false },
};

export const featureFlagsReducer = createReducer(initialState, (on) => {
  on.addCase(updateFeatureFlag, (state, { payload }) => {
    // Overwrites only the flags in the payload and adds unknown ones.
    Object.assign(state.flags, payload);
  });
});
