import { createAction } from '@/core/store/action';
import type { InAppBanner } from '@/feature/notifications/inAppBanner/types';

export const fetchBannerData = createAction('FETCH_BANNER_DATA');

export const setBannerContent = createAction<InAppBanner | null>('xolInAppBanner/setBannerContent');
export const toggleLoading = createAction<boolean>('xolInAppBanner/toggleLoading');
