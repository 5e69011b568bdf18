/**
 * The size of a landscape. Positions in it count from the middle, where the trail is. So a wider window shows more on both
 * sides, and nothing moves.
 */
export type Frame = { width: number; height: number };

type Point = readonly [x: number, y: number];

/** Returns a pseudo-random number between 0 and 1, which is always the same for the same place and seed. */
const jitter = (place: number, seed: number) => {
  const value = Math.sin(place * 127.1 + seed * 311.7) * 43758.5453;
  return value - Math.floor(value);
};

const places = ({ width }: Frame, step: number) => {
  const half = Math.ceil(width / 2 / step) + 1;
  return Array.from({ length: half * 2 + 1 }, (_, index) => index - half);
};

const line = (points: Point[]) => points.map(([x, y]) => `L${x.toFixed(1)} ${y.toFixed(1)}`).join('');
const ground = ({ width, height }: Frame, points: Point[]) =>
  `M${-width} ${height}${line(points)}L${width * 2} ${height}Z`;

/** Returns the outline of pointed mountains. `y` is the position of their feet. */
export const range = (frame: Frame, y: number, rise: number, seed: number, step = 34) =>
  ground(
    frame,
    places(frame, step).map((place) => {
      const isTop = place % 2 !== 0;
      const up = isTop ? 0.55 + jitter(place, seed) * 0.45 : jitter(place, seed) * 0.35;
      return [frame.width / 2 + (place + jitter(place, seed + 1) * 0.4) * step, y - up * rise];
    }),
  );

/** Returns the outline of flat-topped rocks. */
export const mesas = (frame: Frame, y: number, rise: number, seed: number, step = 90) =>
  ground(
    frame,
    places(frame, step).flatMap((place): Point[] => {
      const left = frame.width / 2 + place * step;
      const top = y - rise * (0.3 + jitter(place, seed) * 0.7);
      const width = step * (0.45 + jitter(place, seed + 2) * 0.3);
      return [
        [left, y],
        [left + 8, top],
        [left + width, top],
        [left + width + 10, y],
      ];
    }),
  );

/** Returns the outline of rolling hills or dunes. */
export const hills = (frame: Frame, y: number, rise: number, length: number, shift = 0) =>
  ground(
    frame,
    places(frame, 12).map((place) => {
      const x = place * 12;
      const wave = Math.sin(x / length + shift) * 0.7 + Math.sin(x / (length * 0.45) + shift * 2) * 0.3;
      return [frame.width / 2 + x, y - wave * rise];
    }),
  );

/** The heights at which the edges of the mountain bend, as fractions from the top. */
const bends = [0, 0.05, 0.11, 0.18, 0.27, 0.36, 0.47, 0.6, 0.76, 1];
/** How far each bend of the mountain's edges is moved sideways. */
const sway = [0, 3, -4, 6, -5, 7, -6, 8, -5, 0];
/** The number of bends that the snow cap covers. */
const CAP = 4;
/** The heights of the points along the lower edge of the snow cap, as fractions from the top. */
const jags = [0.32, 0.21, 0.34, 0.23, 0.31];

/** Draws the mountain: its body, the shaded part and the snow cap. `flatness` is half the width of the top. */
export const mountain = ({ width, height }: Frame, top: number, flatness = 0) => {
  const middle = width / 2;
  const at = (part: number) => top + part * (height - top);
  const slope = (side: -1 | 1): Point[] =>
    bends.map((part, index) => [middle + side * (flatness + part * 290 + sway[index]), at(part)]);
  const [left, right] = [slope(-1), slope(1)];
  const ridge: Point[] = [0.1, 0.2, 0.34, 0.5, 0.7, 1].map((part, index) => [
    middle + [14, -4, 22, -8, 20, 6][index],
    at(part),
  ]);
  const [from, to] = [right[CAP][0], left[CAP][0]];
  const edge = jags.map((part, index): Point => [from + ((to - from) * (index + 1)) / (jags.length + 1), at(part)]);
  const draw = (points: Point[]) => `M${middle} ${top}${line(points)}Z`;
  return {
    body: draw([...right, ...left.toReversed()]),
    shade: draw([...ridge, ...right.toReversed()]),
    cap: draw([...right.slice(0, CAP + 1), ...edge, ...left.slice(0, CAP + 1).toReversed()]),
  };
};

/** Draws the trail as a curve through all points. */
export const trail = (points: readonly Point[]) =>
  points
    .map(([x, y], index) => {
      if (!index) return `M${x} ${y}`;
      const [fromX, fromY] = points[index - 1];
      const middle = (fromY + y) / 2;
      return `C${fromX} ${middle} ${x} ${middle} ${x} ${y}`;
    })
    .join('');

/** Returns the positions and sizes of trees or rocks, which are on both sides of the trail and never on it. */
export const scatter = (frame: Frame, y: number, depth: number, step: number, seed = step) =>
  places(frame, step)
    .filter((place) => Math.abs(place * step) > 100)
    .map((place) => ({
      x: frame.width / 2 + (place + jitter(place, seed)) * step,
      y: y + jitter(place, seed + 3) * depth,
      size: 0.7 + jitter(place, seed + 5) * 0.6,
    }))
    .sort((one, other) => one.y - other.y);
