import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { devicePaths } from '@/feature/notifications/pushes/paths';
import type { PushDeviceInfo } from '@/feature/notifications/pushes/types';

type Ping = Pick<PushDeviceInfo, 'platform' | 'objectID' | 'version'> & { userid: number };

/** What the server knows of the phones that it sends pushes to. */
export class DeviceService {
  constructor(private readonly requestService: RequestService) {}

  registerPush$(body: PushDeviceInfo & { withTest?: boolean; userid: number }) {
    return this.requestService.set$({ url: devicePaths.registerPush, body, isPlain: true, record: records.device() });
  }
  ping$(body: Ping) {
    return this.requestService.tell$({ url: devicePaths.ping, body });
  }
  testPush$(body: { platform: 'android' | 'iOS'; token: string; appCode: string }) {
    return this.requestService.tell$({ url: devicePaths.sendTestingPush, body });
  }
}

declare module '@/core/store/state' {
  interface Services {
    deviceService: DeviceService;
  }
}
