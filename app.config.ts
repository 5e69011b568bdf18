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

// Editions of single businesses are built from the same code: they differ in the settings of tools/release/settings.ts,
// and in the pictures that are drawn and the keys that are copied for them.
const name = env.EXPO_PUBLIC_APP_NAME ?? 'Quillmoor';
const bundleId = env.APP_BUNDLE_ID ?? 'com.quillmoor.app';
const buildNumber = env.APP_BUILD_NUMBER ?? '1';
const color = env.EXPO_PUBLIC_BAR_COLOR ?? '#1F8FF0';
/** The page that the app itself links to as well. */
const privacyPolicy = `https://www.${env.EXPO_PUBLIC_API_ENDPOINT ?? 'quillmoor'}.com/privacy`;
const picture = (file: string) => `./app/assets/made/branding/${file}.png`;

/** The icons of businesses, under which an iPhone can show the app: `icon4821.png` for the business with that id. */
const icons = path.join(__dirname, 'native/icons');
const iconFiles = existsSync(icons) ? readdirSync(icons).map((file) => `./native/icons/${file}`) : [];

/** Nobody is ever asked for it, and yet Apple wants a text for all that a library could ask for. */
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
  // The app keeps more on the device than the 6 MB that its storage is given otherwise.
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
 * The library opens the activity that takes presses and replies of notifications to all apps on the phone, which could so
 * answer messages as the user. The phone starts it in the app's own name.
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

/** Android says of no other app whether it is there. These are opened where they are, and else their page in the store. */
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
  // What neither a phone nor a page tells the app by itself.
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
    // Reminders come through while the phone is set to silence.
    entitlements: {
      'com.apple.developer.usernotifications.time-sensitive': true,
      // What widgets read lies outside the app's own storage.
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
      // Without them reminders come up to an hour late, and pauses of a workout end too late. The second is for Android 13 and
      // later. Google gives it to calendars and timers, and asks which of them the app is.
      'android.permission.SCHEDULE_EXACT_ALARM',
      'android.permission.USE_EXACT_ALARM',
      ...healthRecords.map((record) => `android.permission.health.READ_${record}`),
      'android.permission.health.READ_HEALTH_DATA_IN_BACKGROUND',
    ],
    // Libraries bring these along. The app draws over no others, writes no contacts, sees only the photos it is given, leaves
    // the phone's settings alone and shows nobody its screen.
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
          // React Native's headers don't compile in frameworks. Of the other libraries that need them Expo knows it by itself.
          forceStaticLinking: ['twilio-video-react-native-sdk', 'react-native-google-cast', 'react-native-maps'],
          deploymentTarget: '16.4',
          // What Xcode 27 builds doesn't start on iOS 27 without it.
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
    // On Android it shows the app's own notifications, and keeps the app running while files are sent and in calls.
    ['react-native-notify-kit', { android: { foregroundService: { types: ['dataSync', 'microphone'] } } }],
    [
      'react-native-google-cast',
      {
        receiverAppId: env.CAST_RECEIVER_ID || 'CC1AD845',
        androidPlayServicesCastFrameworkVersion: '22.0.0',
        // On Android the dialog of a connected TV leads to it. iPhones have it in any case.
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
    // The phone opens these from its own package, not through the bundler.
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
    // The app speaks English only, and its menus and hints place themselves by left and right.
    ['expo-localization', { supportsRTL: false }],
    'expo-document-picker',
    // Android tells an app only of those viewers that it asks for, and messages bring files of any kind.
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
