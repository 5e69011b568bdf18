const { withAndroidManifest } = require('expo/config-plugins');

const FEATURES = ['camera', 'camera.autofocus'];

/** The library for calls demands a camera at the back. The store would offer the app to no tablet without one. */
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
