import type { ExpoConfig } from 'expo/config';
import { withGradleProperties } from 'expo/config-plugins';

const { env } = process;

// Editions of single businesses are built from the same code: they differ in these settings and in EXPO_PUBLIC_APP_TYPE.
const name = env.APP_NAME ?? 'Quillmoor';
const bundleId = env.APP_BUNDLE_ID ?? 'com.quillmoor.app';
const icon = env.APP_ICON ?? './app/assets/made/branding/appIcon@2x.png';

/** The app keeps more on the device than the 6 MB that its storage is given otherwise. */
const withRoomForStorage = (config: ExpoConfig) =>
  withGradleProperties(config, (properties) => {
    properties.modResults.push({ type: 'property', key: 'AsyncStorage_db_size_in_MB', value: '100' });
    return properties;
  });

const config: ExpoConfig = {
  name,
  slug: 'quillmoor',
  scheme: env.APP_SCHEME ?? 'quillmoor',
  version: '1.0.0',
  icon,
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  platforms: ['ios', 'android', 'web'],
  ios: {
    bundleIdentifier: bundleId,
    supportsTablet: true,
    googleServicesFile: env.GOOGLE_SERVICE_INFO_PLIST ?? './native/GoogleService-Info.plist',
    infoPlist: { UIBackgroundModes: ['audio', 'remote-notification'], ITSAppUsesNonExemptEncryption: false },
  },
  android: {
    package: bundleId,
    permissions: ['android.permission.BLUETOOTH_CONNECT'],
    googleServicesFile: env.GOOGLE_SERVICES_JSON ?? './native/google-services.json',
    adaptiveIcon: { foregroundImage: './app/assets/made/branding/logoMarkWhite@3x.png', backgroundColor: '#1F8FF0' },
  },
  web: { bundler: 'metro', output: 'single', favicon: icon },
  plugins: [
    [
      'expo-build-properties',
      { ios: { useFrameworks: 'static', deploymentTarget: '16.4' }, android: { minSdkVersion: 26 } },
    ],
    '@react-native-firebase/app',
    '@react-native-firebase/crashlytics',
    '@react-native-firebase/perf',
    [
      'expo-camera',
      {
        cameraPermission: `${name} uses the camera for your progress photos, meals and videos.`,
        microphonePermission: `${name} uses the microphone for your videos and voice messages.`,
        recordAudioAndroid: true,
      },
    ],
    ['expo-image-picker', { photosPermission: `${name} shows your photos so that you can share one.` }],
    ['expo-media-library', { savePhotosPermission: `${name} saves your progress photos to your library.` }],
    ['expo-calendar', { calendarPermission: `${name} puts your workouts and appointments into your calendar.` }],
    ['expo-contacts', { contactsPermission: `${name} reads your contacts so that you can invite clients.` }],
    ['expo-location', { locationWhenInUsePermission: `${name} uses your location to find the clubs near you.` }],
    'expo-notifications',
    ['react-native-google-cast', { receiverAppId: env.CAST_RECEIVER_ID ?? 'CC1AD845' }],
    'expo-secure-store',
    'expo-screen-orientation',
    'expo-video',
    'expo-font',
    // The phone's players open these from its own package, not through the bundler.
    [
      'expo-asset',
      {
        assets: ['lottie_high_five', 'lottie_thumb', 'onboarding_dark_theme', 'onboarding_light_theme'].map(
          (name) => `./app/assets/animations/${name}.json`,
        ),
      },
    ],
    'expo-image',
    // The app speaks English only, and its menus and hints place themselves by left and right.
    ['expo-localization', { supportsRTL: false }],
    'expo-document-picker',
    'expo-sharing',
    'expo-web-browser',
    'expo-mail-composer',
    ['expo-splash-screen', { image: './app/assets/made/branding/logoMark@3x.png', backgroundColor: '#FFFFFF' }],
  ],
};

export default withRoomForStorage(config);
