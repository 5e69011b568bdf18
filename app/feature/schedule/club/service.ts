import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { clubPaths as paths } from '@/feature/schedule/club/paths';
import type { ClubOccupancy } from '@/feature/schedule/club/types';

const favorite = (path: string, id: number, userID: number) => ({
  url: `/${path}`,
  body: { id, userID },
  record: records.favoriteClub(userID, id),
  replacesPending: true as const,
});

/**
 * Loads how many people are in a club, and changes the member's favorite clubs. `locationService` loads the list of
 * clubs.
 */
export class ClubService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(path: string, body: object) {
    return this.service.read$<Data>({ url: `/${path}`, body }).pipe(onlyAccepted);
  }

  /** Loads the number of people in the club, and the maximum number. */
  get$(locationID: number) {
    return this.send$<Partial<ClubOccupancy>>(paths.getOccupancy, { locationID }).pipe(
      map(({ data: { currentOccupancy, maxOccupancy } }): ClubOccupancy => {
        if (typeof currentOccupancy !== 'number' || typeof maxOccupancy !== 'number') {
          throw new Error('The answer holds no occupancy');
        }
        return { currentOccupancy, maxOccupancy };
      }),
    );
  }

  addFavoriteClub$(id: number, userID: number) {
    return this.service.set$(favorite(paths.addFavorite, id, userID));
  }

  removeFavoriteClub$(id: number, userID: number) {
    return this.service.remove$(favorite(paths.removeFavorite, id, userID));
  }
}

declare module '@/core/store/state' {
  interface Services {
    clubService: ClubService;
  }
}
