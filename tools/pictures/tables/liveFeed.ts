/*
 * Pairs a plain medal with a white dumbbell on a blue circle.
 */
import type { PictureTable } from '../types';

export default {
  liveFeed: {
    first: 'solid/medal',
    finished: {
      glyph: 'solid/dumbbell',
      color: '#FFFFFF',
      on: { shape: 'circle', color: '#2F6BEA' },
      size: 16,
      fill: 0.75,
    },
  },
} satisfies PictureTable;
