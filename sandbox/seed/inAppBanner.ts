/*
 * Fills the sandbox business with one in-app banner for each of three businesses, switches on the
 * add-on for these banners in their groups, and sets the remote texts. The groups must exist
 * before this seed runs, because it extends their add-ons.
 */
import { DesignType, type InAppBanner } from '@/feature/notifications/inAppBanner/types';
import { build } from '@/platform/build/build';
import type { Seed } from '../business';
import { mediaAddress } from './files';

declare module '../business' {
  interface Business {
    /** The current banner of each business, by business id. */
    inAppBanners: Record<number, InAppBanner | undefined>;
    /** Messages from the app's developers to all devices. They don't go through the business's server. The values are texts. */
    remoteConfig: Record<string, string>;
  }
}

export const seedInAppBanner: Seed = (business) => {
  const customUrl = `https://www.${build.apiEndpoint}.com/open-day`;
  business.inAppBanners = {
    10: {
      title: 'Open day on Saturday',
      message: 'Bring a friend and try every class for free.',
      buttonText: 'See the schedule',
      designType: DesignType.Thumbnail,
      fileUrl: mediaAddress('jumpingJacks.png'),
      customUrl,
    },
    20: {
      title: 'Open day at the club',
      message: 'Meet the coaches, and bring a friend.',
      buttonText: 'Learn more',
      designType: DesignType.Background,
      fileUrl: mediaAddress('exercise-row-female-hd.png'),
      customUrl,
    },
    30: {
      title: 'New opening hours',
      message: 'We now open at six on weekdays.',
      designType: DesignType.NoImage,
    },
  };
  for (const id of [10, 20, 30]) {
    // Spreading the old add-ons first keeps those that an earlier seed has set. A missing group
    // would throw here, so the ids must match those of the banners above.
    const group = business.groups[id];
    group.addons = { ...group.addons, inAppBanner: { enabled: true } };
  }
  // The flag is the text 'false', not a boolean, and a non-empty string is truthy, so compare it
  // as text.
  business.remoteConfig = { outage_banner: 'false', outage_banner_contents: 'Messages may arrive late today.' };
};
