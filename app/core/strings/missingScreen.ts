/** Stands where a screen is named whose feature isn't there yet. */
export const missingScreen = {
  text: 'We are still building this part of the app.',
  parameters: 'Opened with',
};
