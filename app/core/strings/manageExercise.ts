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
  ok: 'OK',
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
  removeVideoTitle: 'Remove this video?',
  /** The type of these videos in the upload queue. */
  videoType: 'exerciseVideo' as const,
  limits: {
    /** In seconds. */
    maxDuration: UPLOAD_LIMITS.DURATION.EXERCISE_VIDEO,
    orientation: 'portrait' as const,
  },
  library: {
    title: 'Exercises',
    search: 'Search exercises',
    sort: 'Sort',
    filter: 'Filter',
    filterAndSort: 'Filter & Sort',
    filtersApplied: 'Filters applied:',
    any: 'Any',
    reset: 'Reset',
    remove: (label: string) => `Remove ${label}`,
    open: (name: string) => `About ${name}`,
    nothingFound: 'No exercises found',
    nothingFoundText: 'Try other words or fewer filters.',
    picked: 'Your picks, in the order they are added',
    create: 'Create a new exercise',
    blank: 'Blank exercise',
  },
  options: {
    name: {
      label: 'Name',
      add: 'Add a name',
    },
    type: {
      label: 'Record Type',
    },
    instructions: {
      label: 'Instructions',
      editorTitle: 'Instructions',
      placeholder: 'Describe how to do this exercise',
      add: 'Add instructions',
    },
    tags: {
      label: 'Tags',
      add: 'Add tags',
      clear: 'Clear all',
    },
  },
};
