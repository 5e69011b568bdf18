import { Resvg } from '@resvg/resvg-js';

const faces: Record<string, { body: string }> = require('@iconify-json/fluent-emoji-flat/icons.json').icons;

const walls = ['#BFDBFC', '#C1EDD7', '#FFE1C5', '#FFEDAF', '#FFC9CF', '#DCD3F2'];
const shirts = ['#4094F7', '#3AA771', '#D48943', '#6D5BA8', '#D44D5C', '#3B4A5A', '#1F9C9C'];

const draw = (face: string, colors: number) => {
  const { body } = faces[face];
  // The drawing of a person with a headscarf already includes the shoulders.
  const person = face.includes('headscarf')
    ? `<g transform="translate(-3.2 2) scale(1.7)">${body}</g>`
    : `<path fill="${shirts[colors % shirts.length]}" d="M3 48c0-9 8-14 21-14s21 5 21 14z"/>
       <path d="M17 34.3q7 7 14 0v3q-7 6-14 0z" opacity=".15"/>
       <g transform="translate(8.8 7) scale(.95)">${body}</g>`;
  const wall = walls[colors % walls.length];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path fill="${wall}" d="M0 0h48v48H0z"/>${person}</svg>`;
  return new Resvg(svg, { fitTo: { mode: 'width', value: 360 } }).render().asPng();
};

/** Draws an object on a coloured background. */
const drawThing = (thing: string, colors: number) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path fill="${walls[colors % walls.length]}" d="M0 0h48v48H0z"/><g transform="translate(9 9) scale(.94)">${faces[thing].body}</g></svg>`;
  return new Resvg(svg, { fitTo: { mode: 'width', value: 360 } }).render().asPng();
};

const drawn = new Map<string, Buffer>();
/** Caches drawings. They are created at the first request, because each test starts its own sandbox. */
const once = (make: typeof draw) => (name: string, colors: number) => {
  const key = `${name} ${colors}`;
  const picture = drawn.get(key) ?? make(name, colors);
  drawn.set(key, picture);
  return picture;
};
/** Returns a profile picture. */
export const portrait = once(draw);
/** Returns the image of a challenge. */
export const emblem = once(drawThing);
