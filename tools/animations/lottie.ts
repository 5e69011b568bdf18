/* Helpers for drawing vector animations, and the function that converts them to a Lottie file. */

export const SIZE = 400;
export const FRAMES_A_SECOND = 30;

type Point = [x: number, y: number];
type Fill = { fill?: string; line?: string; width?: number; opacity?: number };
export type Shape = Fill &
  (
    | { path: string }
    | { rect: [x: number, y: number, width: number, height: number, radius?: number] }
    | { circle: [x: number, y: number, radius: number] }
  ) & {
    /** Draws the line gradually from its start. The values are in percent. */
    drawn?: Key[];
  };

/** The value at a frame. The movement between two keys starts and ends slowly. */
export type Key = [frame: number, value: number | Point];

/** Shapes that move together. They turn and grow around `pivot`. */
export type Part = {
  shapes: Shape[];
  pivot?: Point;
  /** In pixels, relative to the original position. */
  move?: Key[];
  /** In degrees, clockwise. */
  turn?: Key[];
  /** In percent. */
  scale?: Key[];
  fade?: Key[];
  /** Moves at a constant speed, like a wheel. */
  isEven?: boolean;
};

/** A scene with its parts, from back to front, that is visible between two frames. `scale` applies to the whole scene. */
export type Scene = { from: number; to: number; scale: Key[]; parts: Part[] };

const fixed = (value: unknown) => ({ a: 0, k: value });
const round = (value: number) => Math.round(value * 100) / 100;

const color = (hex: string) =>
  [...hex.matchAll(/[\da-f]{2}/gi)].map(([part]) => round(Number.parseInt(part, 16) / 255));

/** Converts a value to Lottie's format. Without keys it is constant. Keys count their frames from the start of the scene. */
const animated = (
  keys: Key[] | undefined,
  rest: number | Point,
  start: number,
  toValue: (value: number | Point) => number[],
  isEven = false,
) => {
  if (!keys) return fixed(toValue(rest));
  const [x1, x2] = isEven ? [1, 0] : [0.4, 0.4];
  const [y1, y2] = isEven ? [1, 0] : [1, 0];
  const ease = { i: { x: [x1], y: [y1] }, o: { x: [x2], y: [y2] } };
  return {
    a: 1,
    k: keys.map(([frame, value], index) => ({
      t: start + frame,
      s: toValue(value),
      ...(index < keys.length - 1 && ease),
    })),
  };
};
const single = (value: number | Point) => [value as number];

/** The outlines of an SVG path. Supports only the absolute commands M, L, C, Q and Z. */
const outlines = (path: string) => {
  const found: { c: boolean; v: Point[]; i: Point[]; o: Point[] }[] = [];
  for (const [, command, numbers] of path.matchAll(/([MLCQZ])([^MLCQZ]*)/g)) {
    const values = [...numbers.matchAll(/-?[\d.]+/g)].map(Number);
    const points = Array.from(
      { length: values.length / 2 },
      (_, index): Point => [values[index * 2], values[index * 2 + 1]],
    );
    const add = (point: Point, control: Point = point) => {
      const outline = found.at(-1)!;
      outline.v.push(point);
      outline.i.push([round(control[0] - point[0]), round(control[1] - point[1])]);
      outline.o.push([0, 0]);
    };
    const leave = (control: Point) => {
      const { v, o } = found.at(-1)!;
      const [x, y] = v.at(-1)!;
      o[o.length - 1] = [round(control[0] - x), round(control[1] - y)];
    };
    if (command === 'M') found.push({ c: false, v: [], i: [], o: [] });
    if (command === 'Z') found.at(-1)!.c = true;
    if (command === 'M' || command === 'L') for (const point of points) add(point);
    if (command === 'C') {
      for (let index = 0; index < points.length; index += 3) {
        leave(points[index]);
        add(points[index + 2], points[index + 1]);
      }
    }
    if (command === 'Q') {
      for (let index = 0; index < points.length; index += 2) {
        const [control, end] = [points[index], points[index + 1]];
        const start = found.at(-1)!.v.at(-1)!;
        const towards = (from: Point): Point => [
          from[0] + ((control[0] - from[0]) * 2) / 3,
          from[1] + ((control[1] - from[1]) * 2) / 3,
        ];
        leave(towards(start));
        add(end, towards(end));
      }
    }
  }
  return found;
};

const still = { ty: 'tr', p: fixed([0, 0]), a: fixed([0, 0]), s: fixed([100, 100]), r: fixed(0), o: fixed(100) };

const group = (shape: Shape, start: number) => {
  const items: object[] = [];
  if ('path' in shape) items.push(...outlines(shape.path).map((outline) => ({ ty: 'sh', ks: fixed(outline) })));
  if ('rect' in shape) {
    const [x, y, width, height, radius = 0] = shape.rect;
    items.push({
      ty: 'rc',
      d: 1,
      s: fixed([width, height]),
      p: fixed([x + width / 2, y + height / 2]),
      r: fixed(radius),
    });
  }
  if ('circle' in shape) {
    const [x, y, radius] = shape.circle;
    items.push({ ty: 'el', d: 1, s: fixed([radius * 2, radius * 2]), p: fixed([x, y]) });
  }
  if (shape.drawn)
    items.push({ ty: 'tm', m: 1, s: fixed(0), e: animated(shape.drawn, 100, start, single), o: fixed(0) });
  const opacity = fixed((shape.opacity ?? 1) * 100);
  if (shape.line)
    items.push({ ty: 'st', c: fixed(color(shape.line)), o: opacity, w: fixed(shape.width ?? 8), lc: 2, lj: 2 });
  if (shape.fill) items.push({ ty: 'fl', c: fixed(color(shape.fill)), o: opacity, r: 1 });
  return { ty: 'gr', it: [...items, still] };
};

const toScale = (value: number | Point) => (Array.isArray(value) ? value : [value, value]);

export const toLottie = (name: string, frames: number, scenes: Scene[]) => {
  let layers: object[] = [];
  for (const { from, to, parts, scale } of scenes) {
    const center: Point = [SIZE / 2, SIZE / 2];
    const common = { ip: from, op: to, st: 0, sr: 1, bm: 0 };
    const holder = layers.length + 1;
    const place = { a: fixed(center), p: fixed(center), r: fixed(0), o: fixed(100) };
    const drawn = parts.map(({ shapes, pivot = center, move, turn, scale: own, fade, isEven }, index) => ({
      ...common,
      ty: 4,
      ind: holder + 1 + index,
      parent: holder,
      ks: {
        a: fixed(pivot),
        p: animated(move, [0, 0], from, (value) => [pivot[0] + (value as Point)[0], pivot[1] + (value as Point)[1]]),
        r: animated(turn, 0, from, single, isEven),
        s: animated(own, 100, from, toScale),
        o: animated(fade, 100, from, single),
      },
      shapes: shapes.map((shape) => group(shape, from)).reverse(),
    }));
    layers = [
      ...layers,
      { ...common, ty: 3, ind: holder, ks: { ...place, s: animated(scale, 100, from, toScale) } },
      ...drawn,
    ];
  }
  // A Lottie file lists the front layers first.
  layers.reverse();
  return { v: '5.7.0', nm: name, fr: FRAMES_A_SECOND, ip: 0, op: frames, w: SIZE, h: SIZE, ddd: 0, assets: [], layers };
};
