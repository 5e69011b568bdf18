/*
 * Describes a white back arrow, drawn in a box of the same 14 by 24 as its size, and a medal
 * scene.
 */
import { scene } from '../scene';
import type { PictureTable } from '../types';

export default {
  exerciseDetails: {
    back: {
      drawing:
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 14 24" fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="M11 4l-8 8 8 8" stroke="currentColor" stroke-width="2.8"/></svg>',
      size: [14, 24],
      color: '#FFFFFF',
    },
    medal: scene('sports-medal', 'chart-increasing'),
  },
} satisfies PictureTable;
