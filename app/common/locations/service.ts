/*
 * Reads locations from the server and tidies them before other code sees them. Both methods pass
 * what they receive through `toClub`, which drops `null` fields and unreadable opening days.
 * `get$` fetches a single location, `getList$` those of a business.
 */
import { map } from 'rxjs';
import { locationPaths } from '@/common/locations/paths';
import type { BusinessLocation } from '@/common/user/types';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import type { ClubLocation } from '@/feature/schedule/club/types';

/** Removes the fields that the server sends as `null`. */
const toClub = (sent: ClubLocation): ClubLocation => ({
  ...(Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== null)) as ClubLocation),
  workingHours: readList(sent.workingHours ?? [], 'weekDay'),
});

export class LocationService {
  constructor(readonly service: RequestService) {}

  get$(id?: number) {
    return this.service.read$<Partial<ClubLocation>>({ url: locationPaths.get, body: { id } }).pipe(
      map(({ data }): BusinessLocation => {
        // Thrown inside `map`, this becomes an error of the stream, so an answer without an id
        // ends in the caller's error handling and isn't stored as a location.
        if (data.id === undefined) throw new Error('The answer holds no location');
        // `name` gets its fallback before `toClub` removes the `null` fields; the other way round,
        // a `null` name would be missing from the result.
        return toClub({ ...data, id: data.id, name: data.name ?? '' });
      }),
    );
  }

  /** The business's locations. With a position such as "47.6,-122.3", each location has its distance from there. */
  getList$(groupID: number, latlng: string, unitDistance: string) {
    return this.service
      .read$<{ locations: ClubLocation[] }>({
        url: locationPaths.getList,
        body: { groupID, latlng, unitDistance },
      })
      .pipe(
        onlyAccepted,
        map(({ data }) => ({ locations: readList(data.locations, toClub, 'id', 'name') })),
      );
  }
}

declare module '@/core/store/state' {
  interface Services {
    locationService: LocationService;
  }
}
