import type { PictureTable } from '../types';

/** The water in the glass, with the surface at the top, and drops for the background. */
export default {
  waterTracker: {
    waterLevel: {
      size: 250,
      drawing:
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 250 250"><path d="M0 16Q31 0 62 12T125 14T188 12T250 14V250H0z" fill="#7CC0F0"/><path d="M0 24Q31 34 62 24T125 24T188 26T250 20V250H0z" fill="#2F80C9"/><g fill="#FFF" opacity=".28"><circle cx="58" cy="92" r="6"/><circle cx="92" cy="176" r="9"/><circle cx="178" cy="72" r="5"/><circle cx="198" cy="150" r="7"/><circle cx="140" cy="212" r="5"/></g></svg>',
    },
    waterIntakeBg: {
      size: [360, 480],
      drawing:
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 480"><path d="M0 400Q60 372 120 394T240 392T360 388V480H0z" fill="#DCEEFB"/><path d="M0 430Q60 446 120 428T240 432T360 420V480H0z" fill="#C5E2F7"/><g fill="#DCEEFB"><path d="M40 60q14 20 14 32a14 14 0 0 1-28 0q0-12 14-32z"/><path d="M322 110q10 15 10 24a10 10 0 0 1-20 0q0-9 10-24z"/><path d="M300 26q7 10 7 17a7 7 0 0 1-14 0q0-7 7-17z"/><path d="M22 300q8 12 8 19a8 8 0 0 1-16 0q0-7 8-19z"/></g></svg>',
    },
  },
} satisfies PictureTable;
