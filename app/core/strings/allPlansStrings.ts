/**
 * Labels for managing training plans, where deleting one can either leave the next plan in place
 * or move it up.
 */
export const allPlansStrings = {
  actionOptions: {
    delete: 'Delete',
    saveAs: 'Duplicate',
    edit: 'Edit',
    extend: 'Extend this move next back',
    cancel: 'Cancel',
  },
  actionSubOptions: {
    delete: 'Delete this',
    deleteMoveUp: 'Delete this, move next up',
    cancel: 'Cancel',
  },
  actionWeekMonth: {
    weeks: 'Weeks',
    months: 'Months',
  },
  addNewPlan: '+ Add Next Training Phase',
};
