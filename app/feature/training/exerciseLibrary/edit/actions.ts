import type { VideoFile } from '@/common/video/types';
import type { Exercise } from '@/common/workouts/types';
import type { Edit } from '@/core/server/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { EditedExercise } from '@/feature/training/exerciseLibrary/edit/types';
import type { ExerciseFields, ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

// Actions that change the exercise in the editor

export const updateCurrentExercise = createAction('UPDATE_CURRENT_EXERCISE', (data: Partial<EditedExercise>) => ({
  payload: { data },
}));
/** Opens an exercise in the editor. Without an exercise, opens an empty one. */
export const resetCurrentExercise = createAction('RESET_CURRENT_EXERCISE', (currentExercise?: Exercise) => ({
  payload: { currentExercise },
}));
/** Shows the unfinished new exercise in the editor again, after the user has looked at another exercise. */
export const resumeNewExercise = createAction('RESUME_NEW_EXERCISE');
/** Updates the editor with the server's version of the exercise. Does nothing if the editor shows another exercise by now. */
export const setEditExerciseData = createAction('SET_EDIT_EXERCISE_DATA', (exercise: Exercise) => ({
  payload: { exercise },
}));
/** Selects a tag, or removes it if it is selected. */
export const updateTag = createAction(
  'EXERCISE_TAG_UPDATE',
  (type: keyof ExerciseTagRecord, value: string, singleChoice = false) => ({ payload: { type, value, singleChoice } }),
);
export const resetExercisesTags = createAction('RESET_EXERCISES_TAGS');
export const showActivityIndicator = createAction('MANAGE_EXERCISES_PROGRESS', (id: number, inProgress: boolean) => ({
  payload: { id, inProgress },
}));

// Actions that load, save or delete exercises on the server

export const getExercise = createAction('GET_EXERCISE', (id: number) => ({ payload: { id } }));
/**
 * Like `getExercise`, but without a loading indicator. Used when the exercise may have changed on the server, for example
 * because its video is ready.
 */
export const refreshExercise = createAction('REFRESH_EXERCISE', (id: number) => ({ payload: { id } }));
export const addNewExercise = createAction<
  Pick<Exercise, 'name' | 'description' | 'recordType' | 'tags'> & Pick<EditedExercise, 'fileInfo'>
>('ADD_NEW_EXERCISE');
/**
 * Saves the changed fields of an exercise. If the save fails, calls `onRefused` after the user has closed the error
 * message. `seen` is the text of the instructions before the user edited it.
 */
export const saveExistingExercise = createAction(
  'SAVE_EXISTING_EXERCISE',
  (id: number, data: ExerciseFields, onRefused?: () => void, seen?: string) => ({
    payload: { id, data, onRefused, seen },
  }),
);
/** Saves the changed tags. */
export const saveExerciseTags = createAction(
  'SAVE_EXERCISE_TAGS',
  (id: number, edit: Edit<ExerciseTagRecord>, isZarvo: boolean) => ({ payload: { id, edit, isZarvo } }),
);
export const deleteExercise = createAction('DELETE_EXERCISE', (id: number) => ({ payload: { id } }));
/** Opens the editor for an exercise's tags. At first, the saved tags are selected. */
export const openEditTags = createAction('OPEN_EDIT_TAGS', (id: number) => ({ payload: { id } }));

// Actions for the videos of exercises

/** Adds the video of an exercise to the upload queue. It replaces a pending video of the same exercise. */
export const sendExerciseVideo = createAction('SEND_EXERCISE_VIDEO', (fileInfo: VideoFile, exerciseId: number) => ({
  payload: { fileInfo, exerciseId },
}));
/** Uploads a video. The upload queue dispatches this action when it reaches the video. */
export const uploadExerciseVideo = createAction('UPLOAD_EXERCISE_VIDEO', (file: UploadQueueItem) => ({
  payload: { file },
}));
export const videoFinishUpload = createAction('VIDEO_FINISH_UPLOAD', (id: number) => ({ payload: { id } }));
/** Deletes the video of an exercise. If its upload is still pending, cancels the upload instead. */
export const removeVideo = createAction('REMOVE_EXERCISE_VIDEO', (id: number) => ({ payload: { id } }));
