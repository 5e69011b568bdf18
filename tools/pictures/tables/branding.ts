/*
 * Draws the maker's app icon, marks and logo through the shared brand functions, passing the same
 * brand to each of them.
 */
import { appIcon, iconMark, logoMark, notificationIcon } from '../brand';
import { maker } from '../brands';
import type { PictureTable } from '../types';

export default {
  branding: {
    appIcon: { drawing: appIcon(maker), size: 512 },
    iconMark: { drawing: iconMark(maker), size: 512 },
    notificationIcon: { drawing: notificationIcon(maker), size: 48 },
    logoMark: { drawing: logoMark(maker), size: 96 },
  },
} satisfies PictureTable;
