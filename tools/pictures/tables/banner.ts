/*
 * Describes the icons of several banners. Most are named glyphs, while the missing-connection icon
 * is built as SVG from the Phosphor set. The small banner icons set no colour, and the larger
 * warnings and the connection icon are white.
 */
import type { PictureTable } from '../types';

/**
 * Loaded for a single icon, wifi-slash-bold; a missing name would throw during loading.
 */
const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

const white = '#FFFFFF';

export default {
  banner: {
    sleep: { glyph: 'solid/moon', size: 18 },
    close: { glyph: 'solid/xmark', size: 18 },
    warning: { glyph: 'solid/triangle-exclamation', size: 18, fill: 1 },
    question: { glyph: 'regular/circle-question', size: 18, fill: 1 },
  },
  xolWarningBanner: { warning: { glyph: 'solid/triangle-exclamation', size: 24, color: white } },
  warningBanner: { warning: { glyph: 'solid/circle-exclamation', size: 24, color: white } },
  noInternetConnection: {
    icNointernetConnection: {
      drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons['wifi-slash-bold'].body}</svg>`,
      size: 20,
      color: white,
    },
  },
} satisfies PictureTable;
