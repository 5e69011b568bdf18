import { fetchAndActivate, getAll, getRemoteConfig } from '@react-native-firebase/remote-config';
import type { RemoteConfig } from './types';

export const remoteConfig: RemoteConfig = {
  setMinimumFetchInterval: async (minimumFetchIntervalMillis) => {
    const config = getRemoteConfig();
    config.settings = { ...config.settings, minimumFetchIntervalMillis };
  },
  fetch: async () => {
    const config = getRemoteConfig();
    await fetchAndActivate(config);
    return getAll(config);
  },
};
