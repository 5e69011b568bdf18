const { withMainActivity } = require('expo/config-plugins');

const prepare = `
    dev.matinzd.healthconnect.permissions.HealthConnectPermissionDelegate.setPermissionDelegate(this)
`;

/** The phone's dialog for health data must be made ready with the activity. Asking for it would end the app otherwise. */
exports.withHealthPermissions = (config) =>
  withMainActivity(config, (activity) => {
    const { modResults } = activity;
    modResults.contents = modResults.contents.replace(/super\.onCreate\(.*/, `$&${prepare}`);
    return activity;
  });
