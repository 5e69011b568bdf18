/**
 * Holds the wording for entering and viewing body stats, including the errors for a missing entry
 * and a failed save.
 */
export const bodyStats = {
  scheduledTitle: 'Enter Body Stats',
  scheduledButton: 'ADD STATS',
  topText: 'Tap a stat to see its progress',
  navigationBarCancelText: 'CANCEL',
  navigationBarSaveText: 'SAVE',
  errorNotFound: 'Cannot find body stats. Entry may have been deleted.',
  errorUnableToSave: 'Unable to save body stats',
};
