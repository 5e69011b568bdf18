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

/** How hard a workout felt, in words. */
export const getRPELevel = (rating: number) => rpeLevels[Math.min(Math.max(rating, 1), HIGHEST_RATING) - 1];

export const RPE = {
  /** Is the workout to be rated at its next save in any case? */
  forceToShowPRE: ({ rpe }: RootState, id: number) => rpe[id]?.forceToShow ?? false,
};

declare module '@/core/store/state' {
  interface Services {
    RPE: typeof RPE;
  }
}
