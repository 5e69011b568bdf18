/**
 * Holds the wording shown while an app update is announced and installed.
 */
export const codePush = {
  // Needs a known version; `installingTextDefault` does without one.
  installingTextWithAppVersion: (version: string) => `Installing an update for version ${version}`,
  installingTextDefault: 'Installing an update...',
  alertText: 'New version of the app is available and will be updated shortly!',
  alertButton: 'OK',
};
