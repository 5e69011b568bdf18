/*
 * Collects small arrows, check marks and glyphs for lists, buttons, graphs, notes and similar
 * groups. Simple strokes go through one helper, the pinned workout is composed from two Font
 * Awesome paths, and the remaining entries just name a glyph. An entry without a colour leaves
 * that choice to other code.
 */
import { faDumbbell } from '@fortawesome/free-solid-svg-icons/faDumbbell';
import { faThumbtack } from '@fortawesome/free-solid-svg-icons/faThumbtack';
import type { PictureTable } from '../types';

const grey = '#9AA4AF';
/**
 * The path is only stroked, never filled, and takes currentColor. The width is measured in box
 * units, so it shrinks with the picture: 3 in a box of 24 shown at size 12 comes out as 1.5.
 */
const line = (path: string, width: number, box = '0 0 24 24') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}" fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/></svg>`;

/**
 * Element 4 of a Font Awesome icon array is its path data. Transforms apply from right to left, so
 * the thumbtack is scaled, then turned, then moved. On a grid 512 high, .0275 gives about 14
 * units, and moved down by 9 the dumbbell ends near 23, inside the box of 24.
 */
const pinnedWorkout = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="currentColor">
  <path transform="translate(0 9) scale(.0275)" d="${faDumbbell.icon[4]}"/>
  <path transform="translate(13 0) rotate(20) scale(.022)" d="${faThumbtack.icon[4]}"/>
</svg>`;

/**
 * Arrows with their own box need a size of the same proportions, such as 12 by 18 for '0 0 12 18'.
 */
export default {
  listRightArrow: { icArrow: { drawing: line('M8 3l9 9-9 9', 3), size: 12, color: grey } },
  selectableItem: { rectangle: { drawing: line('M3.5 13l5.5 5.5L20.5 6', 2.4) } },
  list: {
    icArrow: { drawing: line('M9 5l7 7-7 7', 2), size: 16, color: grey },
    arrowRight: { drawing: line('M2.5 2l7 7-7 7', 1.6, '0 0 12 18'), size: [12, 18], color: '#6D6A6A' },
    menuArrowRight: { drawing: line('M9 5l7 7-7 7', 2.6), size: 20 },
  },
  listButton: {
    ic_options: { glyph: 'solid/ellipsis-vertical', size: 20, color: '#66727F' },
    checkMark: { drawing: line('M3 12.5l6 6L21 5.5', 3) },
  },
  upload: {
    ic_uploading: { glyph: 'solid/cloud-arrow-up', size: 24, color: '#0F70D7' },
    ic_failed: { glyph: 'solid/circle-exclamation', size: 22, color: '#D12C47' },
  },
  actionSectionTitle: { downArrow: { drawing: line('M2 1.5l6 5 6-5', 1.8, '0 0 16 8'), size: [16, 8] } },
  graphs: {
    icArrowDown: { drawing: line('M1.5 1l5.5 5 5.5-5', 1.4, '0 0 14 7'), size: [14, 7] },
    arrowDown: { drawing: line('M2 1.5l7 7 7-7', 2.6, '0 0 18 10'), size: [18, 10] },
  },
  notes: {
    ic_notes: 'regular/note-sticky',
    ic_pinned: 'solid/thumbtack',
    ic_unpinnedWorkout: 'solid/dumbbell',
    ic_pinnedWorkout: { drawing: pinnedWorkout },
    'ic-edit': 'solid/pen',
  },
  trainingPlan: {
    icPdf: 'regular/file-pdf',
    ic_more3: { glyph: 'solid/ellipsis-vertical', size: 24 },
    ic_show_all: { glyph: 'solid/table-list', size: 16 },
    scrollableNext: 'solid/circle-arrow-right',
    check: 'regular/square-check',
    star: 'regular/star',
    'import-from': 'solid/file-import',
  },
  dailyScreen: { longestStreak: { glyph: 'solid/trophy', size: 96 } },
  groupMembersPicker: {
    checked: { glyph: 'solid/circle-check', size: 24, color: '#0F70D7' },
    unchecked: { glyph: 'regular/circle', size: 24, color: '#AEB7C1' },
  },
} satisfies PictureTable;
