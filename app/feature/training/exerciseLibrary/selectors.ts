import type { Exercise } from '@/common/workouts/types';
import type { RootState } from '@/core/store/state';
import type { UploadQueueItem } from '@/core/uploads/types';

export const searchExercise = (state: RootState) => state.exerciseLibrary;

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
