import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { devicePaths } from '@/feature/notifications/pushes/paths';
import type { PushDeviceInfo } from '@/feature/notifications/pushes/types';

type Ping = Pick<PushDeviceInfo, 'platform' | 'objectID' | 'version'> & { userid: number };

/** Requests that register the phone for pushes. */
export class DeviceService {
  constructor(private readonly requestService: RequestService) {}

  registerPush$(body: PushDeviceInfo & { withTest?: boolean; userid: number }) {
    return this.requestService.set$({ url: devicePaths.registerPush, body, isPlain: true, record: records.device() });
  }
  ping$(body: Ping) {
    return this.requestService.sendOnce$({ url: devicePaths.ping, body });
  }
  testPush$(body: { platform: 'android' | 'iOS'; token: string; appCode: string }) {
    return this.requestService.sendOnce$({ url: devicePaths.sendTestingPush, body });
  }
}

declare module '@/core/store/state' {
  interface Services {
    deviceService: DeviceService;
  }
}
