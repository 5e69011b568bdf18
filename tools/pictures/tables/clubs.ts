/*
 * Maps club picture names to Phosphor icons, with separate outlined and filled hearts.
 */
import { draw } from '../phosphor';
import type { PictureTable } from '../types';

export default {
  clubs: draw({
    heart: 'heart',
    heartFilled: 'heart-fill',
    directions: 'navigation-arrow-fill',
    myPosition: 'crosshair',
    homeClub: 'house-line',
    marker: 'map-pin',
  }),
} satisfies PictureTable;
