import { map } from 'rxjs';
import { locationPaths } from '@/common/locations/paths';
import type { BusinessLocation } from '@/common/user/types';
import type { RequestService } from '@/core/server/RequestService';

export class LocationService {
  constructor(readonly service: RequestService) {}

  get$(id?: number) {
    return this.service.fetch$<Partial<BusinessLocation>>({ url: locationPaths.get, body: { id } }).pipe(
      map(({ data }): BusinessLocation => {
        if (data.id === undefined) throw new Error('The answer holds no location');
        return { ...data, id: data.id, name: data.name ?? '' };
      }),
    );
  }

  getList$(groupID: number, latlng: string, unitDistance: string) {
    return this.service
      .fetch$({ url: locationPaths.getList, body: { groupID, latlng, unitDistance } })
      .pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    locationService: LocationService;
  }
}
