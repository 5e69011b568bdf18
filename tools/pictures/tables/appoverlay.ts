/*
 * Describes white glyphs of size 68 for an overlay; onTile holds the shared size and colour, so a
 * change there reaches every entry.
 */
import type { Picture, PictureTable } from '../types';

const onTile = (glyph: string): Picture => ({ glyph, size: 68, color: '#FFFFFF' });

export default {
  appoverlay: {
    checkmark: onTile('solid/check'),
    sent: onTile('solid/paper-plane'),
    ic_calendarAdd: onTile('solid/calendar-plus'),
    micOn: onTile('solid/microphone'),
    micOff: onTile('solid/microphone-slash'),
    error: onTile('solid/triangle-exclamation'),
  },
} satisfies PictureTable;
