/*
 * Spreads two draw calls into one group, since each passes its own number.
 */
import { draw } from '../phosphor';
import type { PictureTable } from '../types';

export default {
  notificationCenter: {
    ...draw({ bell: 'bell-simple-ringing-duotone' }, 64),
    ...draw({ checkMark: 'check-bold' }, 24),
  },
} satisfies PictureTable;
