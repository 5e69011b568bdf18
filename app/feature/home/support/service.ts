import { map } from 'rxjs';
import { appConstants } from '@/core/server/constants';
import type { RequestService } from '@/core/server/RequestService';
import { supportPaths as paths } from '@/feature/home/support/paths';

export class SystemSupportService {
  constructor(private readonly service: RequestService) {}

  send$(body: string, subject = 'Help Quillmoor') {
    return this.service.sendOnce$({ url: paths.addSupportTicket, body: { subject, body } });
  }

  /** Returns the server's modules that have sent no sign of life for the given number of minutes. */
  getModulesHealth(silentAfterMinutes = 10) {
    const body = { silentAfterMinutes, apiKey: appConstants.qmKeepAliveKey };
    return this.service.read$({ url: paths.getModulesHealth, body }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    SystemSupportService: SystemSupportService;
  }
}
