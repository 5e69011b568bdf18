const { withMainActivity } = require('expo/config-plugins');

const onStop = `
  override fun onStop() {
    super.onStop()
    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU) {
      splashScreen.setOnExitAnimationListener { it.remove() }
    }
  }
`;

/**
 * Android 12 and 13 leave it to the app to take the start picture away. Where the app is left before it has, the library
 * forgets about it, and the picture would lie over the app from then on.
 */
exports.withPassingSplash = (config) =>
  withMainActivity(config, (activity) => {
    const { modResults } = activity;
    modResults.contents = modResults.contents.replace(/class MainActivity.*/, `$&${onStop}`);
    return activity;
  });
