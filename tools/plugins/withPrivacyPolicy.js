const { withAndroidManifest, withMainApplication } = require('expo/config-plugins');

const activityFor = (address) => `
/** Opens the privacy policy, to which the phone's own dialogs about health data lead. */
class PrivacyPolicyActivity : android.app.Activity() {
  override fun onCreate(savedInstanceState: android.os.Bundle?) {
    super.onCreate(savedInstanceState)
    val address = android.net.Uri.parse("${address}")
    startActivity(android.content.Intent(android.content.Intent.ACTION_VIEW, address))
    finish()
  }
}
`;

const NAME = '.PrivacyPolicyActivity';
const named = (name) => [{ $: { 'android:name': name } }];

/**
 * Registers the privacy policy for health data. Android 14 requests it by another name than older versions, which need the
 * separate Health Connect app.
 */
exports.withPrivacyPolicy = (config, address) =>
  withAndroidManifest(
    withMainApplication(config, (application) => {
      application.modResults.contents += activityFor(address);
      return application;
    }),
    (manifest) => {
      const [application] = manifest.modResults.manifest.application;
      application.activity.push({
        $: { 'android:name': NAME, 'android:exported': 'true', 'android:theme': '@android:style/Theme.NoDisplay' },
        'intent-filter': [{ action: named('androidx.health.ACTION_SHOW_PERMISSIONS_RATIONALE') }],
      });
      application['activity-alias'] ??= [];
      application['activity-alias'].push({
        $: {
          'android:name': '.HealthPermissionsActivity',
          'android:exported': 'true',
          'android:permission': 'android.permission.START_VIEW_PERMISSION_USAGE',
          'android:targetActivity': NAME,
        },
        'intent-filter': [
          {
            action: named('android.intent.action.VIEW_PERMISSION_USAGE'),
            category: named('android.intent.category.HEALTH_PERMISSIONS'),
          },
        ],
      });
      return manifest;
    },
  );
