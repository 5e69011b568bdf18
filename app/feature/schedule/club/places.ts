import type { ClubLocation, Position } from '@/feature/schedule/club/types';
import type { Region } from '@/platform/map/types';
import { searchData } from '@/ui/inputs/useSearchData';

/** Where it is on a map, as far as that is known. */
export const getPosition = ({ lat, lng }: ClubLocation): Position | undefined =>
  lat && lng ? { latitude: lat, longitude: lng } : undefined;

const SPAN = { latitudeDelta: 0.015, longitudeDelta: 0.0121 };

/** A few streets around a place. */
const around = (position: Position): Region => ({ ...position, ...SPAN });
/** The same for a club, whose card covers the lower half. */
export const aboveCard = ({ latitude, longitude }: Position) =>
  around({ latitude: latitude - SPAN.latitudeDelta / 4, longitude });

const SHORTEST_SEARCH = 3;

/** The clubs whose name or ZIP code has the text in it. A letter or two say nothing yet. */
export const searchClubs = (clubs: ClubLocation[], text: string) =>
  text.trim().length < SHORTEST_SEARCH
    ? clubs
    : searchData(clubs, ({ name, zipCode }) => [name, zipCode].join('\n'), text);
