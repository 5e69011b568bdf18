/**
 * The message for when the settings of a group can't be saved.
 */
export const addons = {
  errorMessage: 'Unable to save group settings',
};
