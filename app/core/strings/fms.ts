import { moreMenu } from './moreMenu';

export const fms = {
  fullTitle: 'Full Movement Screen',
  modifiedTitle: 'Modified Movement Screen',
  addStats: 'ADD STATS',
  addComment: 'Add comment',
  dialogTitle: 'Movement screen',
  errorTypeIsNotchanged: 'Unable to change the type of movement screen',
  errorUnableToSave: 'Unable to save movement screen',
  discardText: 'Discard this movement screen?',
  discard: 'Discard',
  cancel: 'Cancel',
  header: {
    total: 'Total score:',
    raw: 'Raw',
    final: 'Final',
  },
  options: {
    enterStats: moreMenu.enterStats,
    editTrackedStats: moreMenu.editTrackedStats,
    editWorkout: 'Edit movement screen',
    changeToFull: 'Change to full FMS',
    changeToModify: 'Change to modified FMS',
    revertToScheduled: moreMenu.revertToScheduled,
    move: moreMenu.move,
    delete: moreMenu.delete,
    cancel: moreMenu.cancel,
  },
};
