/*
 * Describes the icons for kinds of files.
 */
import type { Picture, PictureTable } from '../types';

/**
 * Adds the solid prefix, so callers pass the bare name: 'file-pdf' becomes 'solid/file-pdf'.
 */
const icon = (glyph: string, color: string): Picture => ({ glyph: `solid/${glyph}`, size: 32, color });

/** Each file type has the colour of its best-known program. */
export default {
  files: {
    ic_excel: icon('file-excel', '#1E7B48'),
    ic_file: icon('file-lines', '#66727F'),
    ic_pdf: icon('file-pdf', '#D12C47'),
    ic_powerpoint: icon('file-powerpoint', '#C4532A'),
    ic_word: icon('file-word', '#0F70D7'),
    ic_photo: icon('file-image', '#7A4FB5'),
  },
} satisfies PictureTable;
