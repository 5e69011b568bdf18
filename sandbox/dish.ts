/*
 * Builds a picture of a meal as SVG text, renders it to a PNG and keeps the result in memory. A
 * request first looks for a kept picture; otherwise the look is drawn as a plate or a glass on a
 * table background. For a plate, each layer becomes a group of copies of one food drawing, placed
 * by a fixed formula, so the same look gives the same arrangement again.
 */
import { Resvg } from '@resvg/resvg-js';

/** The drawings of the foods, seen from above, each centred at 0, 0. */
const foods = {
  leaf: '<path d="M-9 0q9-12 18 0-9 12-18 0z" fill="#5D9F48"/><path d="M-7 0h14" stroke="#A4D07A"/>',
  paleLeaf: '<path d="M-9 0q9-12 18 0-9 12-18 0z" fill="#9CCB72"/><path d="M-7 0h14" stroke="#CDE7AE"/>',
  tomato: '<circle r="6" fill="#E4533D"/><circle cx="-2" cy="-2" r="1.6" fill="#F7A08F"/>',
  egg: '<ellipse rx="11" ry="9" fill="#FFF"/><circle r="4.8" fill="#F8BE3A"/>',
  blueberry: '<circle r="3.6" fill="#4A4E8F"/><circle cx="-1" cy="-1" r="1.1" fill="#9CA0D6"/>',
  strawberry:
    '<path d="M0 6q-7-6-4-11 4-2 8 0 3 5-4 11z" fill="#DD3B45"/><path d="M-3-5h6" stroke="#5D9F48" stroke-width="2"/>',
  banana: '<circle r="6" fill="#F6E3A1" stroke="#E8C768"/><path d="M0-2v4M-2 0h4" stroke="#CFA94F" stroke-width=".8"/>',
  nut: '<ellipse rx="4" ry="2.6" fill="#B57B45"/><path d="M-3 0h6" stroke="#8F5C2E" stroke-width=".6"/>',
  avocado: '<path d="M-10 3q10-13 20 0-10-4-20 0z" fill="#B9D36C" stroke="#55803A" stroke-width="1.4"/>',
  toast:
    '<rect x="-17" y="-14" width="34" height="28" rx="6" fill="#B97A3E"/><rect x="-14.5" y="-11.5" width="29" height="23" rx="4" fill="#EBC48D"/>',
  pancake: '<circle r="24" fill="#B97437"/><circle r="21.5" fill="#E3A95C"/>',
  butter: '<rect x="-5" y="-5" width="10" height="10" rx="1.5" fill="#FBE58F"/>',
  chicken:
    '<path d="M-16 4q-2-12 12-12t20 8q-2 10-16 9t-16-5z" fill="#D99A55"/><path d="M-8-6l4 13M0-7l4 14M8-5l2 10" stroke="#9C6127" stroke-width="1.8"/>',
  salmon:
    '<path d="M-19-5q18-8 38 1v8q-18 7-38 1z" fill="#F28A63"/><path d="M-12-6q5 6 0 12M-3-8q5 8 0 15M7-7q5 7 0 14" fill="none" stroke="#FBC4A8" stroke-width="1.6"/>',
  steak:
    '<path d="M-19 3q-3-15 14-14t24 8q2 12-14 13t-24-7z" fill="#7A4030"/><path d="M-10-8l5 16M-1-10l5 18M8-8l4 14" stroke="#4C241A" stroke-width="2"/>',
  broccoli:
    '<path d="M-2 2h4v8h-4z" fill="#A9CC7C"/><circle cx="-4" r="5" fill="#3F8A43"/><circle cx="4" r="5" fill="#4C9A4C"/><circle cy="-4" r="5" fill="#5BAA56"/>',
  potato:
    '<ellipse rx="8" ry="6" fill="#E9C46E"/><path d="M-5-2q4-3 9 0" fill="none" stroke="#F8E3A8" stroke-width="1.6"/>',
  bean: '<path d="M-9-1q9-5 18 0v3q-9-5-18 0z" fill="#4F9140"/>',
  carrot: '<circle r="4.6" fill="#F08A35"/><circle r="1.8" fill="#F8B26A"/>',
  shrimp: '<path d="M-6 3a7 7 0 1 1 11 3" fill="none" stroke="#F59A7A" stroke-width="4.6" stroke-linecap="round"/>',
  chickpea: '<circle r="3.4" fill="#E2BC78"/><circle cx="-1" cy="-1" r="1" fill="#F6E0B4"/>',
  noodle:
    '<path d="M-14 0q7-10 14 0t14 0" fill="none" stroke="#F2D27C" stroke-width="2.6"/><path d="M-12 3q6-9 12 0t12 0" fill="none" stroke="#DDB65A" stroke-width="1"/>',
  grain: '<path d="M-2 0h4" stroke="#FFF" stroke-width="2.2" stroke-linecap="round"/>',
  oat: '<ellipse rx="3" ry="2" fill="#F4E7C9"/>',
  apple:
    '<path d="M-10 4a10.5 10.5 0 0 1 20 0z" fill="#F9EFC9"/><path d="M-10 4a10.5 10.5 0 0 1 20 0" fill="none" stroke="#D23F3F" stroke-width="2.4"/>',
  tofu: '<rect x="-5" y="-5" width="10" height="10" rx="1.5" fill="#F3E2BD" stroke="#CFA25C"/>',
} as const;

/** A number of pieces of one food, spread over a part of the plate. `x` and `y` are the centre. */
export type Layer = [food: keyof typeof foods, count: number, reach?: number, x?: number, y?: number];
/**
 * The order of the layers matters, because SVG paints later shapes over earlier ones. Sauces or
 * bases come first and toppings last.
 */
export type Look = {
  layers: Layer[];
  /** The colour of the plate's or the glass's content. */
  ground?: string;
  /**
   * A drink shows only `ground`. Its layers aren't drawn.
   */
  isDrink?: boolean;
};

/** Spreads the pieces in a spiral, like the seeds of a sunflower. This leaves no gaps and no rows. */
const spread = ([food, count, reach = 26, x = 50, y = 50]: Layer) =>
  Array.from({ length: count }, (_, index) => {
    // Each piece turns 2.4 radians further, about 137.5 degrees. The square root gives each piece
    // about the same area, as the outer rings have more room. With 4 pieces and a reach of 26, the
    // first is 7.1 from the centre and the last 23.6. A single piece is also off the centre, by
    // 14.2, unless its reach is 0.
    const [turn, distance] = [index * 2.4, reach * Math.sqrt((index + 0.3) / count)];
    const place = `${x + distance * Math.cos(turn)} ${y + distance * Math.sin(turn)}`;
    // A reach of 0 puts the pieces exactly at `x`, `y` and leaves them upright, which suits one
    // large food. Otherwise each is turned 47 degrees more than the one before, so that the copies
    // don't look alike.
    return `<g transform="translate(${place}) rotate(${reach && index * 47})">${foods[food]}</g>`;
  }).join('');

/**
 * The background colour of each table and the colour of its lines.
 */
const tables = [
  ['#C99E73', '#B98B5F'],
  ['#DDE3E6', '#CDD5D9'],
  ['#8A6A52', '#7B5C46'],
  ['#BFD0C4', '#B0C3B6'],
];

/**
 * From bottom to top: the shadow, the rim, the well and the content, then the food. The centres of
 * the pieces stay within their reach, so the default of 26 keeps them inside the content's radius
 * of 33.
 */
const plate = ({ layers, ground = '#F3F3EF' }: Look) => `<circle cx="51" cy="53" r="42" opacity=".18"/>
  <circle cx="50" cy="50" r="41" fill="#FBFBF9"/><circle cx="50" cy="50" r="34" fill="#E1E4DE"/>
  <circle cx="50" cy="50" r="33" fill="${ground}"/>${layers.map(spread).join('')}`;

/** Draws a glass from the side, because it can't be recognised from above. */
const glass = ({ ground }: Look) => `<path d="M0 0h100v72H0z" fill="#E9EEF0"/>
  <ellipse cx="52" cy="88" rx="25" ry="5" opacity=".18"/><path d="M60 30l9-24 9 3" fill="none" stroke="#E4533D" stroke-width="4"/>
  <path d="M27 14h46l-6 72q-1 4-5 4H38q-4 0-5-4z" fill="#FFF" opacity=".75"/>
  <path d="M29.5 30h41l-4.6 54q-.4 3-4 3H38q-3.5 0-4-3z" fill="${ground}"/>
  <ellipse cx="50" cy="30" rx="20.5" ry="4" fill="#FFF" opacity=".55"/>
  <path d="M36 38l3 40" stroke="#FFF" stroke-width="4" stroke-linecap="round" opacity=".5"/>`;

const draw = (look: Look, table: number) => {
  // The remainder lets any whole number from 0 choose a table: 5 gives the second of the four. A
  // number such as -1 would find no entry, and the destructuring would throw.
  const [wood, seam] = tables[table % tables.length];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
    <rect width="100" height="100" fill="${wood}"/><path d="M0 24h100M0 58h100M0 88h100" stroke="${seam}"/>
    ${look.isDrink ? glass(look) : plate(look)}</svg>`;
  // The drawing is 100 units wide, so one unit becomes 4 pixels.
  return new Resvg(svg, { fitTo: { mode: 'width', value: 400 } }).render().asPng();
};

const drawn = new Map<string, Buffer>();
/** Returns the image of a meal. It is drawn at the first request. */
export const drawDish = (name: string, look: Look, table: number) => {
  // The look isn't part of the key, so a name must always come with the same look. Otherwise the
  // picture drawn first is returned. Tables 1 and 5 share a picture, because they have the same
  // remainder.
  const key = `${name} ${table % tables.length}`;
  const picture = drawn.get(key) ?? draw(look, table);
  drawn.set(key, picture);
  return picture;
};
