import type { RootState } from '@/core/store/state';

const rpeLevels = [
  'effortless',
  'really easy',
  'easy',
  'somewhat easy',
  'moderate',
  'somewhat hard',
  'hard',
  'really hard',
  'extremely hard',
  'beyond hard',
];
export const HIGHEST_RATING = rpeLevels.length;

/** Returns the name of a rating: how hard the workout felt. */
export const getRPELevel = (rating: number) => rpeLevels[Math.min(Math.max(rating, 1), HIGHEST_RATING) - 1];

export const RPE = {
  /** Tells whether the workout has to be rated at its next save. */
  forceToShowPRE: ({ rpe }: RootState, id: number) => rpe[id]?.forceToShow ?? false,
};

declare module '@/core/store/state' {
  interface Services {
    RPE: typeof RPE;
  }
}
