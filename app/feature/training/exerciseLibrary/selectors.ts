import type { Exercise } from '@/common/workouts/types';
import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';
import type { UploadQueueItem } from '@/core/uploads/types';

export const searchExercise = (state: RootState) => state.exerciseLibrary;

/** Returns a key for a search text together with the current filters and sort order. */
export const nameSearch = ({ exerciseLibrary: { filters, sortBy } }: RootState, phrase: string) => {
  const chosen = Object.entries(filters).filter(([, values]) => values.length);
  return JSON.stringify([phrase.trim(), sortBy.sortBy, ...chosen.sort()]);
};
/** Returns the stored results of the same search. */
export const knownSearch = (state: RootState, phrase: string) =>
  findRecent(state.knownExercises.searches, nameSearch(state, phrase));

/** Tells whether the loaded exercises belong to the current search. */
export const isFound = (state: RootState) => {
  const { phrase, search } = searchExercise(state);
  return search === nameSearch(state, phrase);
};
/**
 * Returns the exercises that the library shows. `undefined` if the current search has no results yet, neither loaded nor
 * stored.
 */
export const foundExercises = (state: RootState): Exercise[] | undefined => {
  const { exercises, phrase } = searchExercise(state);
  return isFound(state) ? exercises : knownSearch(state, phrase)?.exercises;
};

/** Finds an exercise in the search results of the library or of the workout builder. */
export const exerciseById = ({ exerciseLibrary, workoutBuilder }: RootState, id: number): Exercise | undefined =>
  exerciseLibrary.exercises.find((exercise) => exercise.id === id) ?? workoutBuilder.exerciseCache[id];

/**
 * Tells whether the exercise can be edited. Built-in exercises can't. The ids are compared because the store may still contain
 * the exercise of the previous screen.
 */
export const isExerciseEditable = (exercise: Partial<Pick<Exercise, 'id' | 'isCustom'>>, id: number) =>
  exercise.id === id && exercise.isCustom === true;

/** Returns a function that finds the pending video upload of an exercise. */
export const exerciseUploading = (videos: readonly UploadQueueItem[]) => (id: number) =>
  videos.find(({ exerciseId }) => exerciseId === id);
export const exerciseUploadPreview = ({ fileInfo }: UploadQueueItem) => ({ uri: fileInfo.previewUri as string });
