import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

export const getBannerContent = ({ xolInAppBanner }: RootState) => xolInAppBanner.content;
export const getInAppBannerEnabled = ({ featureFlags }: RootState) => featureFlags.flags.enableInAppBanner === true;

/** Banners are switched on: by the parent firm for its clubs' members, for everyone else by the business. */
export const showsBanner = (state: RootState) =>
  User.isXolClient(state) ? getInAppBannerEnabled(state) : Group.isInAppBannerEnabled(state);
