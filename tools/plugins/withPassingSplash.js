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
 * Makes sure that the splash screen disappears. On Android 12 and 13 the app must remove it. If the user leaves the app before
 * that, the library forgets to do so, and the splash screen would cover the app permanently.
 */
exports.withPassingSplash = (config) =>
  withMainActivity(config, (activity) => {
    const { modResults } = activity;
    modResults.contents = modResults.contents.replace(/class MainActivity.*/, `$&${onStop}`);
    return activity;
  });
