/*
 * Draws the business's own icon, splash screen and logos; the sizes in pairs are width, then
 * height.
 */
import { appIcon, barLogo, splash, tallLogo } from '../brand';
import { business } from '../brands';
import type { PictureTable } from '../types';

export default {
  edition: {
    appIcon: { drawing: appIcon(business), size: 64 },
    splash: { drawing: splash(business), size: [240, 519] },
    tallLogo: { drawing: tallLogo(business), size: [280, 276] },
    barLogo: { drawing: barLogo(business), size: [300, 78] },
  },
} satisfies PictureTable;
