import type { WorkoutList } from '@/feature/training/programs/phases/types';

/** The shared workouts of the business, or the user's own. */
export const LibraryView = { Shared: 'shared', Mine: 'mine' } as const;
export type LibraryView = (typeof LibraryView)[keyof typeof LibraryView];

/** How many workouts are loaded at a time. */
export const LIBRARY_PAGE = 20;

/** The loaded workouts of each library. */
export type WorkoutLibraryState = Record<LibraryView, WorkoutList>;

declare module '@/core/store/state' {
  interface RootState {
    workoutLibrary: WorkoutLibraryState;
  }
}
