/*
 * Answers requests about clubs from the shared `business` object: the clubs of the caller's group
 * with their distances, a club's occupancy, a user's favorites and the caller's check-ins. Both
 * favorite handlers go through `findClub`, which refuses an unknown club and returns the user's
 * other favorites. If it throws, the stored list stays as it was.
 */
import { locationPaths } from '@/common/locations/paths';
import { checkInHistoryPaths } from '@/feature/schedule/checkInHistory/paths';
import { clubPaths } from '@/feature/schedule/club/paths';
import type { ClubLocation } from '@/feature/schedule/club/types';
import { type Api, type Call, Refusal } from '../api';
import type { Business } from '../business';
import { findManaged } from './user';

export const isFavorite = ({ favoriteClubs }: Business, userID: number, locationID = 0) =>
  favoriteClubs[userID]?.includes(locationID) ?? false;

type Point = { lat: number; lng: number };
const RADIUS = { km: 6371, miles: 3959 };
const radians = (degrees: number) => (degrees * Math.PI) / 180;
/** Returns the straight-line distance between two points. */
const distanceBetween = (one: Point, other: Point, unit: keyof typeof RADIUS) => {
  const across =
    Math.sin(radians(other.lat - one.lat) / 2) ** 2 +
    Math.cos(radians(one.lat)) * Math.cos(radians(other.lat)) * Math.sin(radians(other.lng - one.lng) / 2) ** 2;
  // An arc is 2 * radius * asin(...). The factor 20 with the division by 10 rounds it to one
  // decimal: one degree of latitude in km gives about 1111.95, rounded to 1112, so 111.2.
  return Math.round(20 * RADIUS[unit] * Math.asin(Math.sqrt(across))) / 10;
};

const readPoint = (latlng?: string): Point | undefined => {
  // `Number('')` is 0, so a blank part is turned into NaN explicitly. Otherwise '45.5,' would be
  // read as longitude 0 instead of no position.
  const [lat, lng] = (latlng ?? '').split(',').map((part) => (part.trim() ? Number(part) : Number.NaN));
  return Number.isFinite(lat) && Number.isFinite(lng) ? { lat, lng } : undefined;
};

const getList = ({ business, account, body }: Call<{ latlng?: string; unitDistance?: string }>) => {
  const here = readPoint(body.latlng);
  // Any unit other than 'km' means miles. Without a readable position, each distance below is 0.
  const unit = body.unitDistance === 'km' ? 'km' : 'miles';
  return {
    locations: business.locations
      .filter(({ groupID }) => groupID === account.groupID)
      .map(
        (place): ClubLocation => ({
          ...place,
          isFavorite: isFavorite(business, account.id, place.id),
          distance: here ? distanceBetween(here, place, unit) : 0,
        }),
      ),
  };
};

type Favorite = { id: number; userID: number };
const findClub = (call: Call<Favorite>) => {
  const { business, account, body } = call;
  findManaged(call, body.userID);
  const isThere = business.locations.some(({ id, groupID }) => id === body.id && groupID === account.groupID);
  if (!isThere) throw new Refusal(404, 'This location is not known', 404);
  // Leaving out the club itself lets `addFavorite` append it without a duplicate: [3, 5] plus 3
  // becomes [5, 3].
  return business.favoriteClubs[body.userID]?.filter((id) => id !== body.id) ?? [];
};

type Range = { startDateTimeUtc: string; endDateTimeUtc: string; start: number; count: number };

export const clubsApi: Api = {
  [locationPaths.getList]: getList,
  [clubPaths.getOccupancy]: ({ business, body }: Call<{ locationID: number }>) => {
    const occupancy = business.occupancy[body.locationID];
    if (!occupancy) throw new Refusal(404, 'Nobody is counted here', 404);
    return occupancy;
  },
  [clubPaths.addFavorite]: (call: Call<Favorite>) => {
    call.business.favoriteClubs[call.body.userID] = [...findClub(call), call.body.id];
    return { code: 0 };
  },
  [clubPaths.removeFavorite]: (call: Call<Favorite>) => {
    call.business.favoriteClubs[call.body.userID] = findClub(call);
    return { code: 0 };
  },
  [checkInHistoryPaths.getHistory]: ({ business, account, body }: Call<Range>) => {
    const { startDateTimeUtc, endDateTimeUtc, start, count } = body;
    // The times are compared as strings, so both limits need the same format as the stored times.
    // Both limits are included.
    const checkins = (business.checkIns[account.id] ?? []).filter(
      ({ checkinDateTimeUtc: time }) => time >= startDateTimeUtc && time <= endDateTimeUtc,
    );
    // Without `count` the response contains all check-ins.
    return { checkins: checkins.slice(start, count ? start + count : undefined) };
  },
};
