import { featureFlagPaths } from '@/common/featureFlags/paths';
import type { Api } from '../api';

export const featureFlagsApi: Api = { [featureFlagPaths.getAll]: ({ business }) => business.featureFlags };
