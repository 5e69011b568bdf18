/*
 * Composes small watch illustrations as SVG text. The helpers glyph, ring, bar and hands each
 * return a fragment in the coordinates of the 120 by 148 canvas, and watch places those fragments
 * over the case and strap. Later fragments paint over earlier ones, so their order in a template
 * matters. The helpers and colours are constants, and must stand above the first line that uses
 * them during loading.
 */
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * Nests an icon as an inner svg with its own 256-unit box, so x, y and size are in watch units.
 * The colour is written into the markup because one drawing mixes several colours. To centre an
 * icon in a ring, x is 60 and y is 74, each less half the size: size 28 gives (46, 60).
 */
const glyph = (name: string, color: string, x: number, y: number, size: number) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 256 256">${icons[name].body.replaceAll('currentColor', color)}</svg>`;

/** A part of a ring around (60, 74). It starts at the top. */
const ring = (radius: number, color: string, share: number, width = 7) => {
  // The circumference turns a share into a dash length: radius 30 gives about 188.5, so a share of
  // 0.65 draws about 122.5.
  const length = 2 * Math.PI * radius;
  const circle = `<circle cx="60" cy="74" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"`;
  // A pale full circle goes under the coloured part. The gap is a whole circumference, so the dash
  // cannot repeat, and the turn by -90 degrees moves its start from the right-hand side to the
  // top.
  return `${circle} stroke-opacity="0.25"/>${circle} stroke-linecap="round" stroke-dasharray="${length * share} ${length}" transform="rotate(-90 60 74)"/>`;
};
const bar = (x: number, y: number, width: number, color: string, height = 6) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${height / 2}" fill="${color}"/>`;
const hands = (color: string) =>
  `<g stroke="${color}" stroke-width="4" stroke-linecap="round"><path d="M60 74L46 64M60 74L76 50"/></g><circle cx="60" cy="74" r="4" fill="${color}"/>`;

/** A watch with content on its screen, which goes from (26, 34) to (94, 114). */
const watch = (screen: string, strap = '#3D4A5C'): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 148">
  <path d="M32 34L37 4Q38 0 42 0L78 0Q82 0 83 4L88 34ZM32 114L37 144Q38 148 42 148L78 148Q82 148 83 144L88 114Z" fill="${strap}"/>
  <rect x="100" y="52" width="6" height="18" rx="3" fill="#5A6677"/>
  <rect x="18" y="24" width="84" height="100" rx="24" fill="#5A6677"/>
  <rect x="21" y="27" width="78" height="94" rx="21" fill="#0E1116"/>
  ${screen}
</svg>`,
  size: [120, 148],
});

const [red, green, blue, orange, violet, white, gray] = [
  '#FF5A6E',
  '#4ED58A',
  '#4DA3FF',
  '#FFB03A',
  '#A98BFF',
  '#FFFFFF',
  '#8D98A7',
];
/**
 * Rows are 19 apart. The dots sit at y 56, 75 and 94, and each bar starts 3 higher because it is 6
 * high, which centres it on its dot.
 */
const listed = [green, orange, blue]
  .map(
    (color, index) =>
      `<circle cx="38" cy="${56 + index * 19}" r="5" fill="${color}"/>${bar(48, 53 + index * 19, [38, 30, 34][index], white)}`,
  )
  .join('');
/**
 * Twelve marks, 30 degrees apart. Hours 0, 3, 6 and 9 leave no remainder and get the longer mark,
 * down to 49 instead of 46.
 */
const ticks = Array.from(
  { length: 12 },
  (_, hour) =>
    `<path d="M60 42V${hour % 3 ? 46 : 49}" stroke="${gray}" stroke-width="2.5" stroke-linecap="round" transform="rotate(${hour * 30} 60 74)"/>`,
).join('');

export default {
  appleWatch: {
    startedStreak: watch(`${glyph('flame-fill', orange, 38, 42, 44)}${bar(42, 94, 36, white)}`, '#B4553C'),
    outdoor: watch(
      `${glyph('person-simple-run-fill', green, 36, 38, 48)}${bar(36, 94, 48, gray)}${bar(36, 94, 30, green)}`,
    ),
    thingsToDo: watch(listed, '#2C6E8F'),
    intervalWorkout: watch(`${ring(30, orange, 0.65)}${glyph('barbell-fill', white, 46, 60, 28)}`, '#7A4B2E'),
    dailyActivity: watch(`${ring(31, red, 0.8)}${ring(22, green, 0.6)}${ring(13, blue, 0.9)}`),
    battery: watch(`${ring(30, green, 0.85)}${glyph('lightning-fill', green, 45, 59, 30)}`, '#3F7355'),
    sleep: watch(
      `${glyph('moon-stars-fill', violet, 38, 40, 44)}${bar(36, 94, 18, violet)}${bar(58, 94, 26, violet)}`,
      '#4C4478',
    ),
    stepByStep: watch(`${ring(33, red, 0.75, 5)}${ring(26, green, 0.55, 5)}${hands(white)}`, '#B4553C'),
    walker: watch(
      `${glyph('sneaker-move-fill', green, 40, 36, 40)}${bar(34, 84, 52, white, 10)}${bar(34, 101, 34, green)}`,
      '#3F7355',
    ),
    easyStart: watch(
      `${bar(34, 42, 52, white, 14)}${[red, orange, blue].map((color, index) => bar(34, 68 + index * 13, [44, 30, 50][index], color, 7)).join('')}`,
      '#2C6E8F',
    ),
    monochromatic: watch(`${ticks}${hands(white)}`, '#20252B'),
  },
} satisfies PictureTable;
