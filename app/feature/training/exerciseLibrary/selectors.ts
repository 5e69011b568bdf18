import type { Exercise } from '@/common/workouts/types';
import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';
import type { UploadQueueItem } from '@/core/uploads/types';

export const searchExercise = (state: RootState) => state.exerciseLibrary;

/** Names the search for a text with the filters and the order that are chosen now. */
export const nameSearch = ({ exerciseLibrary: { filters, sortBy } }: RootState, phrase: string) => {
  const chosen = Object.entries(filters).filter(([, values]) => values.length);
  return JSON.stringify([phrase.trim(), sortBy.sortBy, ...chosen.sort()]);
};
/** What the same search has found the last time. */
export const knownSearch = (state: RootState, phrase: string) =>
  findRecent(state.knownExercises.searches, nameSearch(state, phrase));

/** Does the library hold what is searched for now, and not what was searched for before? */
export const isFound = (state: RootState) => {
  const { phrase, search } = searchExercise(state);
  return search === nameSearch(state, phrase);
};
/** What the library shows. There is none as long as nothing is known of what is searched for. */
export const foundExercises = (state: RootState): Exercise[] | undefined => {
  const { exercises, phrase } = searchExercise(state);
  return isFound(state) ? exercises : knownSearch(state, phrase)?.exercises;
};

/** An exercise that one of the searches has found. */
export const exerciseById = ({ exerciseLibrary, workoutBuilder }: RootState, id: number): Exercise | undefined =>
  exerciseLibrary.exercises.find((exercise) => exercise.id === id) ?? workoutBuilder.exerciseCache[id];

/** Built-in exercises are the same for everyone. The exercise may still be that of the screen before. */
export const isExerciseEditable = (exercise: Partial<Pick<Exercise, 'id' | 'isCustom'>>, id: number) =>
  exercise.id === id && exercise.isCustom === true;

/** Finds the video that is on its way to an exercise. */
export const exerciseUploading = (videos: readonly UploadQueueItem[]) => (id: number) =>
  videos.find(({ exerciseId }) => exerciseId === id);
export const exerciseUploadPreview = ({ fileInfo }: UploadQueueItem) => ({ uri: fileInfo.previewUri as string });
