/*
 * Lists the icons of buttons and filter buttons. An entry is either a bare glyph name, when it
 * needs no other settings, or an object with its own drawing made by stroke.
 */
import type { PictureTable } from '../types';

/**
 * Outlines a path in currentColor on a 24-unit grid, so the markup fixes no colour of its own.
 */
const stroke = (path: string, width: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/></svg>`;
/**
 * Shared by both filter icons, which differ in line width alone: 1.5 and 2.5.
 */
const funnel = 'M3.5 5h17l-6.5 8v5.5l-4 2V13z';

export default {
  buttonIcons: {
    icTrack: 'solid/list-check',
    icCheck: 'solid/check',
    icStart: 'solid/play',
    icReload: 'solid/rotate-right',
    icSelectdate: 'regular/calendar-days',
    icCloseCircle: 'regular/circle-xmark',
    close: 'solid/xmark',
    closeWithCircle: 'solid/circle-xmark',
    addCircle: 'solid/circle-plus',
    more: 'solid/ellipsis',
    'checkmark-circle': 'solid/circle-check',
    unchecked: 'regular/circle',
    delete: 'regular/trash-can',
    icLeftArrow: 'solid/chevron-left',
    icRightArrow: 'solid/chevron-right',
    icUpArrow: 'solid/chevron-up',
    question: 'regular/circle-question',
    warning: 'solid/triangle-exclamation',
    checkmark: { drawing: stroke('M5 12.5l4.5 4.5L19 7.5', 2) },
  },
  filterButton: {
    filter: { drawing: stroke(funnel, 1.5) },
    filterBold: { drawing: stroke(funnel, 2.5) },
  },
} satisfies PictureTable;
