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

/** Android ends the activity at each change that isn't named, such as of the text size or a keyboard, and all is drawn anew. */
exports.withLastingActivity = (config) =>
  withAndroidManifest(config, (manifest) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    activity.$['android:configChanges'] = [activity.$['android:configChanges'], ...CHANGES].join('|');
    return manifest;
  });
