import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withAndroidManifest, withGradleProperties } from 'expo/config-plugins';
import { withChosenPhotos } from './tools/plugins/withChosenPhotos';
import { withLastingActivity } from './tools/plugins/withLastingActivity';
import { withLastingPushes } from './tools/plugins/withLastingPushes';
import { withNewIntents } from './tools/plugins/withNewIntents';
import { withOptionalCamera } from './tools/plugins/withOptionalCamera';
import { withPassingSplash } from './tools/plugins/withPassingSplash';
import { withPrivacyPolicy } from './tools/plugins/withPrivacyPolicy';
import { withSentOnce } from './tools/plugins/withSentOnce';
import { withTimeToAnswer } from './tools/plugins/withTimeToAnswer';

const { env } = process;

// Editions for single businesses are built from the same code. They differ in the settings of tools/release/settings.ts, the
// drawn pictures and the copied keys.
const name = env.EXPO_PUBLIC_APP_NAME ?? 'Quillmoor';
const bundleId = env.APP_BUNDLE_ID ?? 'com.quillmoor.app';
const buildNumber = env.APP_BUILD_NUMBER ?? '1';
const color = env.EXPO_PUBLIC_BAR_COLOR ?? '#1F8FF0';
/** The app itself links to the same page. */
const privacyPolicy = `https://www.${env.EXPO_PUBLIC_API_ENDPOINT ?? 'quillmoor'}.com/privacy`;
const picture = (file: string) => `./app/assets/made/branding/${file}.png`;

/** The icons of businesses that an iPhone can show for the app: `icon4821.png` belongs to the business with the id 4821. */
const icons = path.join(__dirname, 'native/icons');
const iconFiles = existsSync(icons) ? readdirSync(icons).map((file) => `./native/icons/${file}`) : [];

/**
 * The text for permissions that the app never requests. Apple requires a text for every permission that a library could
 * request.
 */
const unused = (what: string) => `${name} doesn’t use your ${what}.`;

const healthRecords = [
  'STEPS',
  'WEIGHT',
  'BODY_FAT',
  'RESTING_HEART_RATE',
  'HEART_RATE',
  'BLOOD_PRESSURE',
  'ACTIVE_CALORIES_BURNED',
  'TOTAL_CALORIES_BURNED',
  'SLEEP',
  'EXERCISE',
  'DISTANCE',
];

const gradleProperties = {
  // By default the app's storage is limited to 6 MB, but the app needs more.
  AsyncStorage_db_size_in_MB: '100',
  // Gradle checks all libraries at once, which takes more than the 512 MB of metaspace that a new project allows.
  'org.gradle.jvmargs': '-Xmx4096m -XX:MaxMetaspaceSize=1024m',
};

const withRoom = (config: ExpoConfig) =>
  withGradleProperties(config, (properties) => {
    for (const [key, value] of Object.entries(gradleProperties)) {
      properties.modResults.push({ type: 'property', key, value });
    }
    return properties;
  });

/**
 * Makes the activity that handles presses and replies private. The notification library opens it to all apps on the phone,
 * which could then answer messages as the user. The system can still start it, because it does that in the app's name.
 */
const withOwnNotificationsOnly = (config: ExpoConfig) =>
  withAndroidManifest(config, (manifest) => {
    manifest.modResults.manifest.application?.[0].activity?.push({
      $: {
        'android:name': 'app.notifee.core.NotificationReceiverActivity',
        'android:exported': 'false',
        'tools:replace': 'android:exported',
      },
    });
    return manifest;
  });

/**
 * Declares the partner apps. Without that, Android doesn't tell whether another app is installed. The app opens these if they
 * are installed, and otherwise their page in the store.
 */
const withPartnerApps = (config: ExpoConfig) =>
  withAndroidManifest(config, (manifest) => {
    manifest.modResults.manifest.queries.push({
      package: ['com.fitbit.FitbitMobile', 'com.myfitnesspal.android'].map((name) => ({ $: { 'android:name': name } })),
    });
    return manifest;
  });

const config: ExpoConfig = {
  name,
  slug: 'quillmoor',
  scheme: env.EXPO_PUBLIC_APP_SCHEME ?? 'quillmoor',
  version: env.APP_VERSION ?? '1.0.0',
  icon: picture('appIcon@2x'),
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  platforms: ['ios', 'android', 'web'],
  // Values that the app can't get from a phone or a page.
  extra: { bundleId, hasMapKey: Boolean(env.GOOGLE_MAPS_KEY) },
  ios: {
    bundleIdentifier: bundleId,
    buildNumber,
    appleTeamId: env.APPLE_TEAM_ID,
    supportsTablet: true,
    googleServicesFile: './native/GoogleService-Info.plist',
    infoPlist: {
      UIBackgroundModes: ['audio', 'remote-notification'],
      ITSAppUsesNonExemptEncryption: false,
      NSLocalNetworkUsageDescription: `${name} looks for TVs in your network that can play your videos.`,
    },
    // Lets reminders appear while the phone is muted.
    entitlements: {
      'com.apple.developer.usernotifications.time-sensitive': true,
      // Home-screen widgets can't access the app's own storage, so they share this folder.
      'com.apple.security.application-groups': [`group.${bundleId}`],
    },
  },
  android: {
    package: bundleId,
    versionCode: Number(buildNumber),
    googleServicesFile: './native/google-services.json',
    adaptiveIcon: { foregroundImage: picture('iconMark@2x'), backgroundColor: color },
    permissions: [
      'android.permission.BLUETOOTH_CONNECT',
      // Without these permissions, reminders may be up to an hour late, and rests in a workout end too late. The second one is
      // for Android 13 and later. Google grants it to calendars and timers, and asks which of the two the app is.
      'android.permission.SCHEDULE_EXACT_ALARM',
      'android.permission.USE_EXACT_ALARM',
      ...healthRecords.map((record) => `android.permission.health.READ_${record}`),
      'android.permission.health.READ_HEALTH_DATA_IN_BACKGROUND',
    ],
    // Libraries add these permissions, but the app doesn't need them: it doesn't draw over other apps, write contacts, read the
    // whole photo library, change the phone's settings or share the screen.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.WRITE_CONTACTS',
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.WRITE_SETTINGS',
      'android.permission.FOREGROUND_SERVICE_MEDIA_PROJECTION',
      'android.permission.PROJECT_MEDIA',
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: picture('appIcon') },
  plugins: [
    [
      'expo-build-properties',
      {
        ios: {
          useFrameworks: 'static',
          // React Native's headers don't compile in frameworks, so these libraries must be linked statically. Expo finds the
          // other ones by itself.
          forceStaticLinking: ['twilio-video-react-native-sdk', 'react-native-google-cast', 'react-native-maps'],
          deploymentTarget: '16.4',
          // Without this, apps built with Xcode 27 don't start on iOS 27.
          enableSceneSupport: true,
        },
        android: { minSdkVersion: 26 },
      },
    ],
    // Firebase's Swift packages can't be linked into static frameworks.
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    '@react-native-firebase/crashlytics',
    '@react-native-firebase/perf',
    [
      'expo-camera',
      {
        cameraPermission: `${name} uses the camera for your progress photos, meals, videos and video calls.`,
        microphonePermission: `${name} uses the microphone for your videos, voice messages and video calls.`,
        recordAudioAndroid: true,
      },
    ],
    ['expo-image-picker', { photosPermission: `${name} shows your photos so that you can share one.` }],
    [
      'expo-media-library',
      { savePhotosPermission: `${name} saves your progress photos to your library.`, granularPermissions: [] },
    ],
    [
      'expo-calendar',
      {
        calendarPermission: `${name} puts your workouts and appointments into your calendar.`,
        remindersPermission: unused('reminders'),
      },
    ],
    ['expo-contacts', { contactsPermission: `${name} reads your contacts so that you can invite clients.` }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: `${name} uses your location to find the clubs near you.`,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: unused('movements'),
      },
    ],
    [
      'expo-notifications',
      {
        icon: picture('notificationIcon@2x'),
        color,
        defaultChannel: 'fitness-app-channel-id',
        sounds: ['./app/assets/sounds/timer.wav'],
      },
    ],
    // On Android, this library shows the app's own notifications, and keeps the app running during uploads and calls.
    ['react-native-notify-kit', { android: { foregroundService: { types: ['dataSync', 'microphone'] } } }],
    [
      'react-native-google-cast',
      {
        receiverAppId: env.CAST_RECEIVER_ID || 'CC1AD845',
        androidPlayServicesCastFrameworkVersion: '22.0.0',
        // On Android, the dialog of a connected TV opens this controller. iPhones always have it.
        expandedController: true,
      },
    ],
    ['@twilio/video-react-native-sdk', {}],
    [
      '@kingstinct/react-native-healthkit',
      {
        NSHealthShareUsageDescription: `${name} reads your activity, sleep, heart rate, body stats and workouts.`,
        NSHealthUpdateUsageDescription: `${name} writes your workouts to Apple Health.`,
      },
    ],
    ['react-native-maps', { androidGoogleMapsApiKey: env.GOOGLE_MAPS_KEY }],
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-screen-orientation',
    'expo-video',
    'expo-font',
    [
      'expo-alternate-app-icons',
      iconFiles.map((file) => ({
        name: path.parse(file).name.replace('icon', ''),
        ios: file,
        android: { foregroundImage: file, backgroundColor: color },
      })),
    ],
    // Phones open these files directly from the app's package, without the bundler.
    [
      'expo-asset',
      {
        assets: [
          ...['lottie_high_five', 'lottie_thumb', 'onboarding_dark_theme', 'onboarding_light_theme'].map(
            (name) => `./app/assets/animations/${name}.json`,
          ),
          ...iconFiles,
        ],
      },
    ],
    // The app is only in English, and its menus and hints are positioned by left and right.
    ['expo-localization', { supportsRTL: false }],
    'expo-document-picker',
    // Android only shows viewers for the file types that an app declares, and messages can contain files of any type.
    ['react-native-file-viewer-turbo', { mimeTypes: ['*/*'] }],
    'expo-sharing',
    'expo-web-browser',
    'expo-mail-composer',
    ['expo-splash-screen', { image: picture('logoMark@3x'), backgroundColor: color }],
  ],
};

const changes: ((config: ExpoConfig) => ExpoConfig)[] = [
  withRoom,
  withOwnNotificationsOnly,
  withPartnerApps,
  withLastingActivity,
  withChosenPhotos,
  withNewIntents,
  withLastingPushes,
  withSentOnce,
  withOptionalCamera,
  withPassingSplash,
  withTimeToAnswer,
  (config) => withPrivacyPolicy(config, privacyPolicy),
];

export default changes.reduce((changed, change) => change(changed), config);
