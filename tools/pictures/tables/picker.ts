/*
 * Draws a blue check mark with square ends and sharp corners, unlike the rounded strokes in the
 * list table.
 */
import type { PictureTable } from '../types';

const check =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2.2" stroke-linecap="square" stroke-linejoin="miter"><path d="M4 12.5l5.5 5.5L20 7"/></svg>';

export default { picker: { checkmark: { drawing: check, size: 16, color: '#0F70D7' } } } satisfies PictureTable;
