import { scene } from '../scene';
import type { Picture, PictureTable } from '../types';

const arrow = (shadow = ''): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 14 24" fill="none" stroke-linecap="round" stroke-linejoin="round">${shadow}<path d="M11 4l-8 8 8 8" stroke="currentColor" stroke-width="2.8"/></svg>`,
  size: [14, 24],
  color: '#FFFFFF',
});

export default {
  exerciseDetails: {
    back: arrow(),
    /** For light grounds, on which the arrow alone would be lost. */
    backWithShadow: arrow(
      [7, 5.6, 4.2]
        .map((width) => `<path d="M11 4l-8 8 8 8" stroke="#101820" stroke-opacity=".2" stroke-width="${width}"/>`)
        .join(''),
    ),
    medal: scene('sports-medal', 'chart-increasing'),
  },
} satisfies PictureTable;
