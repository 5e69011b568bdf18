import { UPLOAD_LIMITS } from '@/core/server/constants';
import { moreMenu } from './moreMenu';

export const manageExercise = {
  inserting: 'Insert Exercises',
  addExercises: 'Add Exercises',
  add: 'Add',
  added: 'Added',
  substitute: 'Substitute',
  edit: 'Edit',
  saveHeader: 'SAVE',
  cancelHeader: 'CANCEL',
  ok: 'Ok',
  cancel: moreMenu.cancel,
  deleteExercise: 'Delete exercise',
  nameDialogTitle: 'Exercise name',
  submitDialog: 'Save',
  cancelDialog: 'Cancel',
  emptyNameAlertTitle: 'Name is missing',
  emptyNameAlertText: 'Please give the exercise a name.',
  addVideo: 'Add a video to show how the exercise is done.',
  addVideoButton: 'Add video',
  takeVideo: 'Take a video',
  pickVideo: 'Pick from library',
  pickAgain: 'Pick another',
  replaceVideo: 'Replace video',
  removeVideo: 'Remove video',
  /** The kind under which these videos wait in the upload queue. */
  videoType: 'exerciseVideo' as const,
  limits: {
    /** In seconds. */
    maxDuration: UPLOAD_LIMITS.DURATION.EXERCISE_VIDEO,
    orientation: 'portrait' as const,
  },
  options: {
    name: {
      label: 'Name',
    },
    type: {
      label: 'Record Type',
    },
    instructions: {
      label: 'Instructions',
      editorTitle: 'Instructions',
      placeholder: 'Describe how to do this exercise',
    },
    tags: {
      label: 'Tags',
    },
  },
};
