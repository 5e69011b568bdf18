import type { FeatureFlags } from '@/common/featureFlags/types';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The same for everyone. */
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
