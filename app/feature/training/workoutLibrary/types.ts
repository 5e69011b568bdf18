import type { WorkoutList } from '@/feature/training/programs/phases/types';

/** The workouts that the business shares, and the user's own. */
export const LibraryView = { Shared: 'shared', Mine: 'mine' } as const;
export type LibraryView = (typeof LibraryView)[keyof typeof LibraryView];

/** Workouts that are loaded at a time. */
export const LIBRARY_PAGE = 20;

/** What is loaded of each library. Filled when the library is opened. */
export type WorkoutLibraryState = Record<LibraryView, WorkoutList>;

declare module '@/core/store/state' {
  interface RootState {
    workoutLibrary: WorkoutLibraryState;
  }
}
