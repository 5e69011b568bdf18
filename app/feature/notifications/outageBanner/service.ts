import { parseRemoteConfig } from '@/feature/notifications/outageBanner/parseRemoteConfig';
import { remoteConfig } from '@/platform/remoteConfig/remoteConfig';

const FIVE_MINUTES = 300_000;

export const RemoteConfigService = {
  setSettings: () => remoteConfig.setMinimumFetchInterval(FIVE_MINUTES),
  fetchValues: async () => parseRemoteConfig(await remoteConfig.fetch()),
};

declare module '@/core/store/state' {
  interface Services {
    RemoteConfigService: typeof RemoteConfigService;
  }
}
