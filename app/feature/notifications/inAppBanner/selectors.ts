import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

export const getBannerContent = ({ xolInAppBanner }: RootState) => xolInAppBanner.content;
export const getInAppBannerEnabled = ({ featureFlags }: RootState) => featureFlags.flags.enableInAppBanner === true;

/** True if banners are enabled: by the parent company for members of its clubs, by the business for everyone else. */
export const showsBanner = (state: RootState) =>
  User.isXolClient(state) ? getInAppBannerEnabled(state) : Group.isInAppBannerEnabled(state);
