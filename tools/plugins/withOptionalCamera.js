const { withAndroidManifest } = require('expo/config-plugins');

const FEATURES = ['camera', 'camera.autofocus'];

/**
 * Makes the camera optional. The library for calls requires a back camera, so the store wouldn't offer the app to tablets
 * without one.
 */
exports.withOptionalCamera = (config) =>
  withAndroidManifest(config, (manifest) => {
    manifest.modResults.manifest['uses-feature'] = FEATURES.map((name) => ({
      $: {
        'android:name': `android.hardware.${name}`,
        'android:required': 'false',
        'tools:replace': 'android:required',
      },
    }));
    return manifest;
  });
