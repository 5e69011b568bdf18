import type { VideoFile } from '@/common/video/types';
import type { Exercise } from '@/common/workouts/types';
import type { Edit } from '@/core/server/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { EditedExercise } from '@/feature/training/exerciseLibrary/edit/types';
import type { ExerciseFields, ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

// What the editor holds

export const updateCurrentExercise = createAction('UPDATE_CURRENT_EXERCISE', (data: Partial<EditedExercise>) => ({
  payload: { data },
}));
/** Puts an exercise on the editor's table; without one, an empty one. */
export const resetCurrentExercise = createAction('RESET_CURRENT_EXERCISE', (currentExercise?: Exercise) => ({
  payload: { currentExercise },
}));
/** Puts the new exercise back on the table that another one was opened over. */
export const resumeNewExercise = createAction('RESUME_NEW_EXERCISE');
/** Brings what the server has of the exercise. Nothing happens when the editor has gone on to another one. */
export const setEditExerciseData = createAction('SET_EDIT_EXERCISE_DATA', (exercise: Exercise) => ({
  payload: { exercise },
}));
/** Chooses a tag, or takes it back. */
export const updateTag = createAction(
  'EXERCISE_TAG_UPDATE',
  (type: keyof ExerciseTagRecord, value: string, singleChoice = false) => ({ payload: { type, value, singleChoice } }),
);
export const resetExercisesTags = createAction('RESET_EXERCISES_TAGS');
export const showActivityIndicator = createAction('MANAGE_EXERCISES_PROGRESS', (id: number, inProgress: boolean) => ({
  payload: { id, inProgress },
}));

// Exercises on the server

export const getExercise = createAction('GET_EXERCISE', (id: number) => ({ payload: { id } }));
/** The same without keeping anybody waiting, for what may have changed on the server: its video is ready, for one. */
export const refreshExercise = createAction('REFRESH_EXERCISE', (id: number) => ({ payload: { id } }));
export const addNewExercise = createAction<
  Pick<Exercise, 'name' | 'description' | 'recordType' | 'tags'> & Pick<EditedExercise, 'fileInfo'>
>('ADD_NEW_EXERCISE');
/** `onRefused` is called once the user has read that it wasn't saved. Of new instructions `seen` are those that stood there before. */
export const saveExistingExercise = createAction(
  'SAVE_EXISTING_EXERCISE',
  (id: number, data: ExerciseFields, onRefused?: () => void, seen?: string) => ({
    payload: { id, data, onRefused, seen },
  }),
);
/** Saves what was changed of the tags. */
export const saveExerciseTags = createAction(
  'SAVE_EXERCISE_TAGS',
  (id: number, edit: Edit<ExerciseTagRecord>, isZarvo: boolean) => ({ payload: { id, edit, isZarvo } }),
);
export const deleteExercise = createAction('DELETE_EXERCISE', (id: number) => ({ payload: { id } }));
/** Opens the tags of an exercise as they were saved. */
export const openEditTags = createAction('OPEN_EDIT_TAGS', (id: number) => ({ payload: { id } }));

// Their videos

/** Has the video of an exercise sent. It takes the place of any other that is on its way there. */
export const sendExerciseVideo = createAction('SEND_EXERCISE_VIDEO', (fileInfo: VideoFile, exerciseId: number) => ({
  payload: { fileInfo, exerciseId },
}));
/** The upload queue sends it for the item whose turn it is. */
export const uploadExerciseVideo = createAction('UPLOAD_EXERCISE_VIDEO', (file: UploadQueueItem) => ({
  payload: { file },
}));
export const videoFinishUpload = createAction('VIDEO_FINISH_UPLOAD', (id: number) => ({ payload: { id } }));
/** Removes the video that is on its way to the exercise; when there is none, the exercise's own. */
export const removeVideo = createAction('REMOVE_EXERCISE_VIDEO', (id: number) => ({ payload: { id } }));
