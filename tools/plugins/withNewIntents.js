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
 * Where Android has ended the app, it makes the activity anew with the link or push that opened it long ago, and hands over
 * the new one before there are scripts to hear it.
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
