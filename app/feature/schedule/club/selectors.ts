import { createSelector } from 'reselect';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import type { ClubLocation } from '@/feature/schedule/club/types';

const ofBusiness = (state: RootState) => state.club.byGroup[User.groupID(state) ?? 0];

/** Returns a location of the business, by default the member's own. */
export const getClub = (state: RootState, id?: number): ClubLocation | undefined => {
  const places = ofBusiness(state);
  if (!places) return undefined;
  const own = User.userLocation(state) as ClubLocation | undefined;
  return places.locationById[id || (User.profile(state)?.locationID ?? 0)] ?? (own?.id ? own : undefined);
};

/** Returns all locations of the business, in the server's order. */
const getPlaces = createSelector(ofBusiness, (places): ClubLocation[] =>
  places ? places.allIds.flatMap((id) => places.locationById[id] ?? []) : [],
);
/** Returns the locations that members can visit. */
export const getClubs = createSelector(getPlaces, (places) =>
  places.filter(({ type }) => type === strings.moreMenu.locationType.physical),
);

export const currentUserLocation = ({ club }: RootState) => club.location;

type Address = Pick<ClubLocation, 'address1' | 'address2' | 'city' | 'zipCode' | 'state' | 'country'>;

/** Returns a text such as "12 Main St, Northport, K1A 0B1, ON, Canada". Omits missing parts. */
export const buildAddress = ({ address1, address2, city, zipCode, state, country }: Address) =>
  [address1, address2, city, zipCode, state, country]
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(', ');
