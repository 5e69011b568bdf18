import { map } from 'rxjs';
import { featureFlagPaths } from '@/common/featureFlags/paths';
import type { FeatureFlags } from '@/common/featureFlags/types';
import type { RequestService } from '@/core/server/RequestService';

/** What the server needs to work out the flags. Ids and versions are strings; `null` means that there is none. */
export type FlagContext = {
  app: { appCode: string; productPreset?: string; versionApp: string | null; versionCodePush: string | null };
  user: { userId: string | null; email?: string; userRole?: string; country?: string };
  location: { locationId: string | null; clubNumber?: number };
  group: { groupId: string | null };
};

export class FeatureFlagService {
  constructor(private readonly service: RequestService) {}

  getFeatureFlag$(body: { project: string; ContextAttributes: FlagContext }) {
    return this.service.read$<FeatureFlags>({ url: featureFlagPaths.getAll, body }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    FeatureFlagService: FeatureFlagService;
  }
}
