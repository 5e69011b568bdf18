import { BreakPoint } from '@/ui/screen/screenSize';

export type TileSize = { width: number; height: number };

export const SIDE = 16;
export const GAP = 8;

const countInRow = (windowWidth: number) => {
  if (windowWidth < 480) return 2;
  return windowWidth > 680 ? 4 : 3;
};

/** Returns the size of a tile. A row has as many tiles as there is space for. */
export const getTileSize = (windowWidth: number): TileSize => {
  const count = countInRow(windowWidth);
  const room = Math.min(windowWidth, BreakPoint.LG) - 2 * SIDE - GAP * (count - 1);
  const width = Math.floor(room / count);
  return { width, height: Math.floor(width * 0.85) };
};
