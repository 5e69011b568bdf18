/* Draws an invented town, because there is no map server for browsers: blocks between slightly curved streets, parks and
   rivers. The town is always the same, and each zoom level shows as many streets as have room. */

export const SQUARE = 256;

/**
 * A distance on the map, in points at the zoom level `BASE_ZOOM`. Positions are distances from the corner of the world.
 */
type Units = number;
const BASE_ZOOM = 15;
/** The distance between two of the smallest streets. */
const BLOCK: Units = 44;
const RIVER_EVERY: Units = 96 * BLOCK;
/** In points on the screen. Streets that are closer together would look like a grey haze. */
const CLOSEST = 26;

const colors = {
  land: '#F1EFE9',
  edge: '#E2DED4',
  street: '#FFFFFF',
  avenue: '#FDF3D6',
  park: '#D5E8CC',
  water: '#BCD9EA',
};

/** The distance of a street from its straight line. The waves are long, so that neighbouring streets never cross. */
const bend = (along: Units) => 34 * Math.sin(along / 610) + 16 * Math.sin(along / 233 + 2);
const meander = (along: Units) => 420 * Math.sin(along / 1900) + 130 * Math.sin(along / 640 + 1);

/** A number from 0 to 1 that looks random but is always the same for a place. */
const chance = (column: number, row: number) => {
  const mixed = Math.imul(column, 374761393) ^ Math.imul(row, 668265263);
  const again = Math.imul(mixed ^ (mixed >>> 13), 1274126177);
  return ((again ^ (again >>> 16)) >>> 0) / 2 ** 32;
};

/** The rank of a street. Every second street is wider than its neighbours, every fourth even wider, and so on. */
const rankOf = (street: number) => {
  let rank = 0;
  while (rank < 12 && street % 2 ** (rank + 1) === 0) rank += 1;
  return rank;
};

/** Draws one tile of the map. `x` and `y` count the tiles from the corner of the world, at the zoom level `z`. */
export const drawGround = (canvas: CanvasRenderingContext2D, { x, y, z }: { x: number; y: number; z: number }) => {
  const scale = 2 ** (z - BASE_ZOOM);
  const size = SQUARE / scale;
  const [left, top] = [x * size, y * size];
  /** Streets from this far outside the tile can bend into it. */
  const reach = 60 + 12 / scale;

  /** The multiples of `every` that are near the tile. */
  const near = (start: Units, every: Units) => {
    const first = Math.floor((start - reach) / every);
    return Array.from({ length: Math.ceil((start + size + reach) / every) - first + 1 }, (_, index) => first + index);
  };
  const trace = (from: Units, place: (along: Units) => [Units, Units]) => {
    const step = 8 / Math.min(1, scale);
    canvas.beginPath();
    for (let along = from - reach; along <= from + size + reach; along += step) {
      const [pointX, pointY] = place(along);
      canvas.lineTo((pointX - left) * scale, (pointY - top) * scale);
    }
  };
  const stroke = (color: string, width: number) => {
    canvas.strokeStyle = color;
    canvas.lineWidth = width;
    canvas.stroke();
  };

  canvas.fillStyle = colors.land;
  canvas.fillRect(0, 0, SQUARE, SQUARE);
  canvas.lineJoin = 'round';

  const drawPark = (column: number, row: number) => {
    const luck = chance(column, row);
    if (luck > 0.12) return;
    const [width, height] = [luck < 0.04 ? 4 : 2, luck < 0.07 ? 4 : 2].map((blocks) => blocks * BLOCK);
    const [fromX, fromY] = [column * 4 * BLOCK, row * 4 * BLOCK];
    canvas.beginPath();
    for (const [right, down] of [
      [0, 0],
      [1, 0],
      [1, 1],
      [0, 1],
    ]) {
      const [cornerX, cornerY] = [fromX + right * width, fromY + down * height];
      canvas.lineTo((cornerX + bend(cornerY) - left) * scale, (cornerY + bend(cornerX) - top) * scale);
    }
    canvas.fill();
  };
  if (4 * BLOCK * scale > 8) {
    canvas.fillStyle = colors.park;
    for (const column of near(left, 4 * BLOCK)) for (const row of near(top, 4 * BLOCK)) drawPark(column, row);
  }

  /** The rank of the smallest streets that have room at this zoom level. */
  const lowest = Math.max(0, Math.ceil(Math.log2(CLOSEST / BLOCK / scale)));
  const every = 2 ** lowest;
  const streets = [
    ...near(left, every * BLOCK).map((place) => ({ street: place * every, isUpright: true })),
    ...near(top, every * BLOCK).map((place) => ({ street: place * every, isUpright: false })),
  ]
    .map((one) => ({ ...one, rank: Math.min(4, rankOf(one.street) - lowest) }))
    .sort((one, other) => one.rank - other.rank);
  const zoomed = Math.max(0.6, Math.min(2, scale ** 0.5));
  const drawStreets = (some: typeof streets) => {
    for (const isEdge of [true, false]) {
      for (const { street, isUpright, rank } of some) {
        const across = (along: Units) => street * BLOCK + bend(along);
        trace(isUpright ? top : left, (along) => (isUpright ? [across(along), along] : [along, across(along)]));
        const width = (3 + rank * 1.5) * zoomed;
        if (isEdge) stroke(colors.edge, width + 1.5);
        else stroke(rank > 2 ? colors.avenue : colors.street, width);
      }
    }
  };
  drawStreets(streets.filter(({ rank }) => rank < 2));
  if (RIVER_EVERY * scale > 150) {
    for (const bed of near(left - RIVER_EVERY, RIVER_EVERY)) {
      trace(top, (along) => [(bed + 0.5) * RIVER_EVERY + meander(along), along]);
      stroke(colors.water, 90 * scale + 2);
    }
  }
  // Wide streets cross the rivers on bridges, so draw them last.
  drawStreets(streets.filter(({ rank }) => rank >= 2));
};
