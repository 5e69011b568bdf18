/*
 * Names an SVG file of 230 by 244 instead of holding markup.
 */
import type { PictureTable } from '../types';

export default { appUpdate: { upgrading: { drawing: 'upgrading.svg', size: [230, 244] } } } satisfies PictureTable;
