const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const CHANGES = ['density', 'fontScale', 'fontWeightAdjustment', 'navigation'];

/** Android ends the activity at each change that isn't named, such as of the text size or a keyboard, and all is drawn anew. */
exports.withLastingActivity = (config) =>
  withAndroidManifest(config, (manifest) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    activity.$['android:configChanges'] = [activity.$['android:configChanges'], ...CHANGES].join('|');
    return manifest;
  });
