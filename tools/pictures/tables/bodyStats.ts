/*
 * Combines a two-part scene with a Phosphor hand icon in one table.
 */
import { draw } from '../phosphor';
import { scene } from '../scene';
import type { PictureTable } from '../types';

export default {
  bodyStats: {
    scheduled: scene('balance-scale', 'straight-ruler'),
    ...draw({ hand: 'hand-tap-bold' }),
  },
} satisfies PictureTable;
