import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { findAClassPaths } from '@/feature/schedule/classes/paths';
import type { ConnectedLocation } from '@/feature/schedule/classes/types';

export class FindAClassService {
  constructor(readonly service: RequestService) {}

  getConnectedLocations() {
    return this.service
      .fetch$<{ locations: ConnectedLocation[] }>({ url: `/${findAClassPaths.getConnectedLocations}` })
      .pipe(map(({ data }) => ({ locations: readList(data.locations, 'externalApplicationID', 'locationName') })));
  }

  /** `classID` is that of the booking, an appointment. */
  cancelClass$(body: { classID: number; userID: number }) {
    return this.service.fetch$({ url: `/${findAClassPaths.cancelClass}`, body }).pipe(onlyAccepted);
  }
}

declare module '@/core/store/state' {
  interface Services {
    findAClassService: FindAClassService;
  }
}
