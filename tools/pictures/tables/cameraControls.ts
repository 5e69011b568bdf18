/*
 * Draws the controls of a camera screen. Simple icons come from the Phosphor set through outline
 * and are coloured white by their entry, while the record, stop and play buttons are composed by
 * svg with their colours in the markup.
 */
import type { Picture, PictureTable } from '../types';

const outlines: Record<string, { body: string }> = require('@iconify-json/ph/icons.json').icons;
const WHITE = '#FFFFFF';
const outline = (name: string, size: number): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${outlines[name].body}</svg>`,
  size,
  color: WHITE,
});
/**
 * Uses the size as the view box too, so one unit of the content is one unit of the picture. In
 * icRecord, the ring of radius 34.5 and width 5 ends exactly at 37, half of 74.
 */
const svg = (size: number, content: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">${content}</svg>`,
  size,
});

/**
 * For ic_flashAuto, the bolt moves 34 units left to make room for a letter A drawn from x 168 to
 * 232.
 */
export default {
  cameraControls: {
    'switch-camera': outline('camera-rotate', 36),
    icRecord: svg(
      74,
      `<circle cx="37" cy="37" r="34.5" fill="none" stroke="${WHITE}" stroke-width="5"/><circle cx="37" cy="37" r="28" fill="#F0433A"/>`,
    ),
    icStop: svg(74, '<rect x="24" y="24" width="26" height="26" rx="5" fill="#F0433A"/>'),
    icPlay: svg(
      74,
      `<circle cx="37" cy="37" r="35" fill="#000" fill-opacity=".5" stroke="${WHITE}" stroke-width="3"/><path d="M29 23.5a2 2 0 0 1 3-1.7l21 13.4a2 2 0 0 1 0 3.6L32 52.2a2 2 0 0 1-3-1.7z" fill="${WHITE}"/>`,
    ),
    icVidback: outline('arrow-left-bold', 28),
    ic_flashOn: outline('lightning-fill', 28),
    ic_flashOff: outline('lightning-slash', 28),
    ic_flashAuto: {
      drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256"><g transform="translate(-34 0)">${outlines.lightning.body}</g><path d="M168 232l32-84 32 84m-54-26h44" fill="none" stroke="currentColor" stroke-width="18" stroke-linecap="round" stroke-linejoin="round"/></svg>`,
      size: 28,
      color: WHITE,
    },
  },
} satisfies PictureTable;
