import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { inAppBannerPaths as paths } from '@/feature/notifications/inAppBanner/paths';
import type { InAppBanner } from '@/feature/notifications/inAppBanner/types';

export class XolInAppBannerService {
  constructor(private readonly service: RequestService) {}

  /** Loads the current banner, or `null` if there is none. */
  fetchBannerData$() {
    return this.service
      .read$<{ inAppBanner?: InAppBanner | null }>({ url: `/${paths.getActive}` })
      .pipe(map(({ data }) => data.inAppBanner ?? null));
  }
}

declare module '@/core/store/state' {
  interface Services {
    xolInAppBannerService: XolInAppBannerService;
  }
}
