/*
 * Puts a white user glyph on a grey circle for noPhoto.
 */
import type { PictureTable } from '../types';

export default {
  messenger: {
    noPhoto: { glyph: 'solid/user', size: 96, color: '#FFFFFF', on: { shape: 'circle', color: '#B5BFC9' } },
  },
} satisfies PictureTable;
