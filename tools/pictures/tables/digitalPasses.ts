import type { PictureTable } from '../types';

export default {
  digitalPasses: {
    appleWallet: { glyph: 'solid/wallet', size: 32, color: '#FFFFFF' },
    customAppleWallet: {
      glyph: 'solid/wallet',
      size: 32,
      color: '#FFFFFF',
      on: { shape: 'square', color: '#357BCE' },
    },
    gPayBtn: { glyph: 'brands/google-pay', size: [64, 28], color: '#424D5A' },
    profilePlaceholder: { glyph: 'solid/user', size: 120, color: '#FFFFFF', on: { shape: 'circle', color: '#AEB7C1' } },
  },
} satisfies PictureTable;
