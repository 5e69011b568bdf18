const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const CHANGES = [
  'colorMode',
  'density',
  'fontScale',
  'fontWeightAdjustment',
  'grammaticalGender',
  'mcc',
  'mnc',
  'navigation',
  'touchscreen',
];

/**
 * Keeps the Android activity alive when the phone's settings change, for example the text size or a connected keyboard. Android
 * restarts the activity after each change that isn't listed, and everything has to render again.
 */
exports.withLastingActivity = (config) =>
  withAndroidManifest(config, (manifest) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    activity.$['android:configChanges'] = [activity.$['android:configChanges'], ...CHANGES].join('|');
    return manifest;
  });
