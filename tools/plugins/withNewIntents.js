const { withMainActivity } = require('expo/config-plugins');

const onCreate = `
    // What opened an earlier run was dealt with then. What opens this one follows.
    val isOld = savedInstanceState != null || intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (isOld) intent = Intent()
    // Scripts that have outlived an earlier activity don't ask what opens this one.
    reactHost?.run { if (currentReactContext != null) onNewIntent(intent) }
`;

const onNewIntent = `
  override fun onNewIntent(intent: Intent) {
    // Scripts that haven't begun yet ask for it then.
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/**
 * Prevents the app from opening an old link again. After Android has closed the app, it restarts the activity with the link or
 * notification that opened the app long ago, and passes on the new one before the JavaScript runs.
 */
exports.withNewIntents = (config) =>
  withMainActivity(config, (activity) => {
    const { modResults } = activity;
    modResults.contents = modResults.contents
      .replace('\nimport android.os.Build', '\nimport android.content.Intent$&')
      .replace(/override fun onCreate\(.*/, `$&${onCreate}`)
      .replace(/class MainActivity.*/, `$&${onNewIntent}`);
    return activity;
  });
