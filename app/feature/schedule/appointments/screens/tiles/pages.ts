import { getPlaces } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';

/** The number of clients on one page, in two rows. */
const TILE_SIZE = 4;

/** The tile that adds a client. */
export const ADD_TILE = 'add';
export type Tile = number | typeof ADD_TILE;

/**
 * Splits the appointment's clients into pages. If there is room for another client, the last tile adds one. Without clients,
 * returns no pages.
 */
export const getTilePages = ({ appointmentType, attendents = [] }: Appointment, canAdd: boolean): Tile[][] => {
  const clients = attendents.flatMap(({ userID }) => userID ?? []);
  if (!clients.length) return [];
  const tiles: Tile[] = canAdd && attendents.length < getPlaces(appointmentType) ? [...clients, ADD_TILE] : clients;
  return Array.from({ length: Math.ceil(tiles.length / TILE_SIZE) }, (_, page) =>
    tiles.slice(page * TILE_SIZE, (page + 1) * TILE_SIZE),
  );
};
