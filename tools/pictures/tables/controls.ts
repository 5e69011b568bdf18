/*
 * Describes the parts of shared controls: list handles, search bars, note flags, sliders and star
 * ratings. Shapes drawn by hand stand first as SVG constants, and the tables combine them with
 * named glyphs.
 */
import type { PictureTable } from '../types';

const grip = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round"><path d="M4 7h16M4 12h16M4 17h16"/></svg>`;

/**
 * The handle starts at (16, 16), just outside the rim, where the round line ends overlap. The two
 * search bars pass different widths, 2.4 and 1.7.
 */
const lens = (width: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round"><circle cx="10.5" cy="10.5" r="7"/><path d="M16 16l5.5 5.5"/></svg>`;

const cross = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2.2" stroke-linecap="round"><path d="M5 5l14 14M19 5L5 19"/></svg>`;

/**
 * The faint black circle lies one unit lower than the white one and acts as its shadow, so it must
 * be drawn first.
 */
const knob = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 28 28"><circle cx="14" cy="14.5" r="12.5" fill="#000" opacity=".12"/><circle cx="14" cy="13.5" r="12" fill="#fff" stroke="#C9D0D7"/></svg>`;

const groove = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 4"><rect width="48" height="4" rx="2" fill="currentColor"/></svg>`;

/**
 * Both note flags use the same thumbtack, and only the unflagged one has a turn of 45.
 */
export default {
  draggableSectionList: { icMenu: { drawing: grip, size: 20, color: '#9AA4AF' } },
  searchBar: {
    'ic-search': { drawing: lens(2.4), size: 16 },
    'ic-clear': { glyph: 'solid/circle-xmark', size: 16 },
  },
  XolSearchBar: { 'ic-search': { drawing: lens(1.7), size: 16 }, 'ic-clear': { drawing: cross, size: 16 } },
  noteEditor: {
    icUnflaged: { glyph: 'solid/thumbtack', size: 16, turn: 45 },
    icFlaged: { glyph: 'solid/thumbtack', size: 16 },
  },
  slider: {
    Oval: { drawing: knob, size: 28 },
    track: { drawing: groove, size: [48, 4], color: '#C9D0D7' },
  },
  starRating: {
    star: { glyph: 'regular/star', size: 32 },
    starFilled: { glyph: 'solid/star', size: 32 },
    upTriangle: { glyph: 'solid/caret-up', size: 24 },
  },
} satisfies PictureTable;
