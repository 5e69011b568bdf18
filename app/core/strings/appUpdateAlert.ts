/**
 * Texts of the alert that lets users of an older app version update now or later.
 */
export const appUpdateAlert = {
  title: 'Update Alert!',
  description:
    'You’re using an older version of the app. Update now on the App Store or Google Play for the best experience.',
  updateButton: 'Update Now',
  cancelButton: 'Update Later',
};
