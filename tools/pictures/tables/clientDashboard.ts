/*
 * Describes the single settings icon of the client dashboard.
 */
import type { PictureTable } from '../types';

export default {
  clientDashboard: {
    settings: { glyph: 'solid/sliders', size: 20 },
  },
} satisfies PictureTable;
