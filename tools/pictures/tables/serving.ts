/*
 * Gives the verified mark a circle-check glyph at size 20.
 */
import type { PictureTable } from '../types';

export default { serving: { verified: { glyph: 'solid/circle-check', size: 20, fill: 1 } } } satisfies PictureTable;
