/*
 * Requests extension tokens and club data from the server. Both methods unwrap `data` from the
 * response and let errors through to the epics, which handle them.
 */
import { map } from 'rxjs';
import { extensionPaths } from '@/common/extensions/paths';
import type { ExtensionToken } from '@/common/extensions/types';
import type { RequestService } from '@/core/server/RequestService';

type Club = { clubNo: number; clubName: string; groupID: number; groupName: string };

export class AppStoreService {
  constructor(private readonly service: RequestService) {}

  getUserToken$(userID: number, extensionID: string) {
    return this.service
      .read$<ExtensionToken>({ url: extensionPaths.getUserToken, body: { userID, extensionID } })
      .pipe(map(({ data }) => data));
  }

  /**
   * Takes the id of the location, not of the user.
   */
  getJxUserClub$(locationID: number) {
    return this.service
      .read$<Club>({ url: extensionPaths.getJxUserClub, body: { locationID } })
      .pipe(map(({ data }) => data));
  }
}

/**
 * Adds the service to the type of the services that epics receive.
 */
declare module '@/core/store/state' {
  interface Services {
    extensionService: AppStoreService;
  }
}
