/*
 * Combines one picture for each entry in movements with score badges, a placeholder, a comment
 * icon and a scene. The movement pictures are spread first, so a later key of the same name would
 * replace one.
 */
import { drawMovement, movements } from '../movement';
import { draw } from '../phosphor';
import { scene } from '../scene';
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * The tuple type keeps name and picture as a pair for Object.fromEntries.
 */
const tests = Object.entries(movements).map(([name, movement]): [string, Picture] => [
  name,
  { drawing: drawMovement(movement, 1), size: [96, 54] },
]);

/**
 * The box runs from -96 to 352 on both axes, so its centre is 128, the centre of the icon too. The
 * circle's radius of 220 leaves a margin of 4.
 */
const score = (glyph: string, color: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-96 -96 448 448"><circle cx="128" cy="128" r="220" fill="${color}"/><g color="#FFF">${icons[glyph].body.replaceAll('currentColor', '#FFF')}</g></svg>`,
  size: 80,
});

export default {
  fms: {
    ...Object.fromEntries(tests),
    comingSoon: {
      drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 360"><rect width="640" height="360" fill="#EEF2F6"/><g transform="translate(230 90) scale(.7)">${icons['film-slate-bold'].body.replaceAll('currentColor', '#9AA8B7')}</g></svg>`,
      size: [96, 54],
    },
    ...draw({ comment: 'chat-text-bold' }),
    scheduled: scene('person-cartwheeling', 'clipboard'),
    three: score('number-three-bold', '#1E9E6A'),
    two: score('number-two-bold', '#0F70D7'),
    one: score('number-one-bold', '#DB5A0B'),
    zero: score('number-zero-bold', '#CF2435'),
    plus: score('plus-bold', '#0F70D7'),
    minus: score('minus-bold', '#5A6675'),
  },
} satisfies PictureTable;
