import type { ClubLocation, Position } from '@/feature/schedule/club/types';
import type { Region } from '@/platform/map/types';
import { searchData } from '@/ui/inputs/useSearchData';

/** Returns the club's position on the map, if it is known. */
export const getPosition = ({ lat, lng }: ClubLocation): Position | undefined => {
  // Maps accept only numbers, and the server may send texts.
  const [latitude, longitude] = [Number(lat), Number(lng)];
  return latitude && longitude ? { latitude, longitude } : undefined;
};

const SPAN = { latitudeDelta: 0.015, longitudeDelta: 0.0121 };

/** Returns a map region of a few streets around a position. */
const around = (position: Position): Region => ({ ...position, ...SPAN });
/** Returns a region with the position in the upper half, because the club's details cover the lower half. */
export const aboveCard = ({ latitude, longitude }: Position) =>
  around({ latitude: latitude - SPAN.latitudeDelta / 4, longitude });

const SHORTEST_SEARCH = 3;

/**
 * Returns the clubs whose name or ZIP code contains the text. Returns all clubs if the text has fewer than three characters.
 */
export const searchClubs = (clubs: ClubLocation[], text: string) =>
  text.trim().length < SHORTEST_SEARCH
    ? clubs
    : searchData(clubs, ({ name, zipCode }) => [name, zipCode].join('\n'), text);
