/*
 * Answers with the banner stored for the group of the calling account, and serves a fixed HTML
 * page that announces an open day.
 */
import { inAppBannerPaths } from '@/feature/notifications/inAppBanner/paths';
import type { Api } from '../api';
import { page } from '../page';

export const inAppBannerApi: Api = {
  [inAppBannerPaths.getActive]: ({ business, account }) => ({ inAppBanner: business.inAppBanners[account.groupID] }),
  'open-day': page(
    'Open day',
    '<p>Doors open at nine. Every class is free, and so is the coffee.</p><h2>10:00</h2><p>Yoga for everyone</p><h2>11:00</h2><p>Kettlebells, first steps</p>',
  ),
};
