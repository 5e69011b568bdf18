/*
 * Describes the options icon and the streak medal of goal tiles.
 */
import type { PictureTable } from '../types';

export default {
  goalTiles: {
    ic_options: { glyph: 'solid/ellipsis', size: 24, fill: 0.75 },
    longestStreak: { glyph: 'solid/medal', size: 20, color: '#FFFFFF' },
  },
} satisfies PictureTable;
