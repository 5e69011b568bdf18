/*
 * Sets fixed feature flags on the business; each run replaces the whole object, so earlier changes
 * to flags are lost.
 */
import type { FeatureFlags } from '@/common/featureFlags/types';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** All users have the same flags. */
    featureFlags: FeatureFlags;
  }
}

export const seedFeatureFlags: Seed = (business) => {
  business.featureFlags = {
    isRedesignDashboardEnabled: false,
    isMarkAttendancePermissionEnabled: true,
    enableInAppBanner: true,
  };
};
