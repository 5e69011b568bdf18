/*
 * Shows a blue snowflake in a 72 by 72 picture.
 */
import type { PictureTable } from '../types';

export default {
  membership: { rest: { glyph: 'solid/snowflake', size: [72, 72], color: '#0F70D7', fill: 1 } },
} satisfies PictureTable;
