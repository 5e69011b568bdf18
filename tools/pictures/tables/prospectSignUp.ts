/*
 * Offers two location pins, a filled glyph and an outline.
 */
import type { PictureTable } from '../types';

/**
 * The ring and the rounded head share the centre 12, 9.6.
 */
const pin = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.8" stroke-linejoin="round"><path d="M12 21.5s7-6.4 7-11.9a7 7 0 0 0-14 0c0 5.5 7 11.9 7 11.9z"/><circle cx="12" cy="9.6" r="2.5"/></svg>`;

export default {
  prospectSignUp: {
    location: 'solid/location-dot',
    locationReImagine: { drawing: pin },
  },
} satisfies PictureTable;
