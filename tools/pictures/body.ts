import type { Picture } from './types';

const SKIN = '#C3CBD4';
const LINES = '#98A4B1';
const MUSCLE = '#E4572E';

/** Draws the left half, and its mirror image on the right. */
const both = (half: string) => `${half}<g transform="translate(100) scale(-1 1)">${half}</g>`;

const figure = `<ellipse cx="50" cy="15" rx="10" ry="12"/><path d="M44 24h12v10l18 5q4 2 2 10L63 80l4 22H33l4-22-13-31q-2-8 2-10l18-5z"/>
  <g fill="none" stroke="${SKIN}" stroke-linecap="round">${both(
    `<path stroke-width="13" d="M26 46L20 72"/><path stroke-width="9.5" d="M19.5 74L14 100"/><path stroke-width="17.5" d="M40.2 104L40 138"/><path stroke-width="12" d="M40 144L40 184"/>`,
  )}</g>`;

const views = {
  front: 'M31 39q10 1 19 4q9-3 19-4M50 43v16M30 58q10 5 20 1q10 4 20-1M50 59v33',
  back: 'M50 36v56M36 46l5 14-8 4M64 46l-5 14 8 4M50 92v14',
};

const crops = { head: '16 2 68 68', trunk: '12 32 76 76', legs: '0 92 100 100' };

/**
 * A part of the body with one coloured muscle. `half` is the left half of the muscle, as an SVG path in a box of 100 by 200.
 */
export const muscle = (view: keyof typeof views, crop: keyof typeof crops, half: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${crops[crop]}"><g fill="${SKIN}">${figure}</g>
    <path d="${views[view]}" fill="none" stroke="${LINES}" stroke-width="1.4" stroke-linecap="round"/>
    <g fill="${MUSCLE}">${both(`<path d="${half}"/>`)}</g></svg>`,
  size: 40,
});
