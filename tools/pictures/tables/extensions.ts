/*
 * Names the filled and outlined gem as bare glyphs.
 */
import type { PictureTable } from '../types';

export default {
  extensions: { gem: 'solid/gem', gemOutline: 'regular/gem' },
} satisfies PictureTable;
