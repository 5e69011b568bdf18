const { withAndroidManifest, withMainApplication } = require('expo/config-plugins');

const loader = `
/** Starts the scripts for a push or for work in the background, and leaves them running. */
@androidx.annotation.Keep
class ScriptLoader : expo.modules.apploader.HeadlessAppLoader {
  override fun loadApp(
    context: android.content.Context,
    params: expo.modules.apploader.HeadlessAppLoader.Params?,
    alreadyRunning: Runnable?,
    callback: expo.modules.core.interfaces.Consumer<Boolean>?
  ) {
    val app = context.applicationContext as ReactApplication
    android.os.Handler(context.mainLooper).post { app.reactHost?.start() }
  }

  override fun isRunning(appScopeKey: String?) = false

  override fun invalidateApp(appScopeKey: String?) = false
}

/** Lets work in the background outlast the scripts that it began with, whose context is gone when they start anew. */
class LastingTasks : ReactPackage {
  @Suppress("OVERRIDE_DEPRECATION")
  override fun createNativeModules(
    reactContext: com.facebook.react.bridge.ReactApplicationContext
  ): List<com.facebook.react.bridge.NativeModule> {
    expo.modules.taskManager.TaskManagerPackage().getTaskServiceImpl(reactContext.applicationContext)
    return emptyList()
  }

  override fun createViewManagers(
    reactContext: com.facebook.react.bridge.ReactApplicationContext
  ): List<com.facebook.react.uimanager.ViewManager<*, *>> = emptyList()
}
`;

/**
 * Keeps the JavaScript running after a push notification. The library's own loader stops it two seconds later. If the user has
 * opened the app by then, the loader leaves it running but no longer passes on push notifications.
 */
exports.withLastingPushes = (config) =>
  withAndroidManifest(
    withMainApplication(config, (application) => {
      const { modResults } = application;
      // This must come before the library's own package, which would tie background tasks to the context of the current
      // JavaScript. That context ends when the JavaScript restarts.
      modResults.contents = modResults.contents
        .replace('packages.apply {', '$&\n          add(0, LastingTasks())')
        .concat(loader);
      return application;
    }),
    (manifest) => {
      manifest.modResults.manifest.application[0]['meta-data'].push({
        $: {
          'android:name': 'org.unimodules.core.AppLoader#react-native-headless',
          'android:value': `${config.android.package}.ScriptLoader`,
          'tools:replace': 'android:value',
        },
      });
      return manifest;
    },
  );
