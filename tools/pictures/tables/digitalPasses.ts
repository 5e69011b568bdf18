/*
 * Describes two wallet pictures; the payment mark is wide, at 64 by 28.
 */
import type { PictureTable } from '../types';

export default {
  digitalPasses: {
    appleWallet: { glyph: 'solid/wallet', size: 32, color: '#FFFFFF' },
    gPayBtn: { glyph: 'brands/google-pay', size: [64, 28], color: '#424D5A' },
  },
} satisfies PictureTable;
