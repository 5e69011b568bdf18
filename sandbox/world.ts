import type { Api } from './api';
import { extensionsApi } from './api/extensions';
import { featureFlagsApi } from './api/featureFlags';
import { filesApi } from './api/files';
import { locationsApi } from './api/locations';
import { loginApi } from './api/login';
import type { Business, Seed } from './business';
import { seedBranding } from './seed/branding';
import { seedExtensions } from './seed/extensions';
import { seedFeatureFlags } from './seed/featureFlags';
import { seedFiles } from './seed/files';
import { seedLocations } from './seed/locations';
import { seedPeople } from './seed/people';

/** Every path that the sandbox answers, by feature. */
export const api: Api = { ...extensionsApi, ...featureFlagsApi, ...filesApi, ...locationsApi, ...loginApi };

const seeds: Seed[] = [seedPeople, seedFiles, seedLocations, seedFeatureFlags, seedExtensions, seedBranding];

export function createBusiness(): Business {
  const business = {} as Business;
  for (const seed of seeds) seed(business);
  return business;
}
