import { getPlaces } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';

/** Clients on one page, in two rows. */
const TILE_SIZE = 4;

/** Stands for the tile that adds a client. */
export const ADD_TILE = 'add';
export type Tile = number | typeof ADD_TILE;

/** The clients of an appointment page by page, and behind them room for another one. Without any there are no pages. */
export const getTilePages = ({ appointmentType, attendents = [] }: Appointment, canAdd: boolean): Tile[][] => {
  const clients = attendents.flatMap(({ userID }) => userID ?? []);
  if (!clients.length) return [];
  const tiles: Tile[] = canAdd && attendents.length < getPlaces(appointmentType) ? [...clients, ADD_TILE] : clients;
  return Array.from({ length: Math.ceil(tiles.length / TILE_SIZE) }, (_, page) =>
    tiles.slice(page * TILE_SIZE, (page + 1) * TILE_SIZE),
  );
};
