const { withAppDelegate } = require('expo/config-plugins');

const register = `    NotificationCenterManager.shared.addDelegate(TimeToAnswer())
    // Who answers without opening the app wakes it without a scene, and only a scene would start the scripts.
    DispatchQueue.main.asyncAfter(deadline: .now() + 1) {
      factory.rootViewFactory.initializeReactHost(
        launchOptions: launchOptions,
        bundleConfiguration: factory.bundleConfiguration,
        devMenuConfiguration: factory.devMenuConfiguration ?? RCTDevMenuConfiguration.default())
    }

`;

const delegate = `
/** Keeps the app running while it sends what was answered to a notification. */
class TimeToAnswer: NotificationDelegate {
  func didReceive(_ response: UNNotificationResponse, completionHandler: @escaping () -> Void) -> Bool {
    var task = UIBackgroundTaskIdentifier.invalid
    let end = { UIApplication.shared.endBackgroundTask(task) }
    task = UIApplication.shared.beginBackgroundTask { end() }
    DispatchQueue.main.asyncAfter(deadline: .now() + 25) { end() }
    return false
  }
}
`;

/**
 * Gives the app time to send a reply from a notification. The library tells the iPhone at once that it has finished, and the
 * iPhone may then stop the app before the reply has been sent.
 */
exports.withTimeToAnswer = (config) =>
  withAppDelegate(config, (app) => {
    const { modResults } = app;
    modResults.contents = modResults.contents
      .replace('internal import Expo\n', '$&internal import ExpoNotifications\nimport UserNotifications\n')
      .replace(/ {4}return super\.application\(application, didFinishLaunching.*/, `${register}$&`)
      .concat(delegate);
    return app;
  });
