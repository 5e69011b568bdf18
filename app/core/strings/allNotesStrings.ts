/**
 * Labels for the actions on a note, with separate ones for pinning and unpinning.
 */
export const allNotesStrings = {
  actionOptions: {
    delete: 'Delete',
    edit: 'Edit Note',
    unpin: 'Unpin Note',
    pin: 'Pin Note',
    cancel: 'Cancel',
  },
};
