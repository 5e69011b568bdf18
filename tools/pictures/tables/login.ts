/*
 * Draws the maker's logo in its control colour and names plain glyphs for the other entries.
 */
import { barLogo } from '../brand';
import { maker } from '../brands';
import type { PictureTable } from '../types';

export default {
  login: {
    logo: { drawing: barLogo(maker, maker.controlColor), size: [200, 52] },
    user: 'solid/user',
    business: 'solid/building',
    password: 'solid/lock',
  },
} satisfies PictureTable;
