import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { appConstants } from '@/core/server/constants';
import { sentOnce } from '@/platform/http/sentOnce.android';
import { runIn } from '../runIn';

const permission = (name: string) => `<uses-permission android:name="android.permission.${name}"/>`;

/** Gradle adds all permissions that libraries request, except those that are removed by name. */
const blocked = (name: string) => permission(name).replace('/>', ' tools:node="remove"/>');

type Expected = { holds?: string[]; lacks?: string[] };

/**
 * The texts that the example's native projects must or must not contain. Without this check, errors here would appear only on a
 * phone.
 */
const expected: Record<string, Expected> = {
  'android/build.gradle': { lacks: ['castFrameworkVersion = "+"'] },
  // The app also draws behind the system's bars, including in its own windows.
  'android/gradle.properties': {
    holds: ['edgeToEdgeEnabled=true', 'org.gradle.jvmargs=-Xmx4096m -XX:MaxMetaspaceSize=1024m'],
  },
  'android/app/build.gradle': { holds: ["applicationId 'com.rosasgym.app'", 'versionName "1.0.0"'] },
  'android/app/google-services.json': { holds: ['com.rosasgym.app'] },
  'android/app/src/main/AndroidManifest.xml': {
    holds: [
      'android:scheme="rosasgym"',
      '|colorMode|density|fontScale|fontWeightAdjustment|grammaticalGender|mcc|mnc|navigation|touchscreen"',
      permission('USE_EXACT_ALARM'),
      permission('health.READ_HEALTH_DATA_IN_BACKGROUND'),
      'default_notification_icon',
      ...Object.values(appConstants.androidCustomURI).map((name) => `<package android:name="${name}"/>`),
      permission('FOREGROUND_SERVICE'),
      permission('FOREGROUND_SERVICE_DATA_SYNC'),
      permission('FOREGROUND_SERVICE_MICROPHONE'),
      '<service android:name="app.notifee.core.ForegroundService" android:exported="false" android:foregroundServiceType="dataSync|microphone"/>',
      '<activity android:name="app.notifee.core.NotificationReceiverActivity" android:exported="false" tools:replace="android:exported"/>',
      'RNGCExpandedControllerActivity',
      '"android.hardware.camera" android:required="false" tools:replace="android:required"',
      'AppLoader#react-native-headless" android:value="com.rosasgym.app.ScriptLoader" tools:replace="android:value"',
      'android:permission="android.permission.START_VIEW_PERMISSION_USAGE" android:targetActivity=".PrivacyPolicyActivity"',
      ...[
        'SYSTEM_ALERT_WINDOW',
        'WRITE_CONTACTS',
        'READ_MEDIA_IMAGES',
        'READ_MEDIA_VISUAL_USER_SELECTED',
        'WRITE_SETTINGS',
        'FOREGROUND_SERVICE_MEDIA_PROJECTION',
        'PROJECT_MEDIA',
      ].map(blocked),
    ],
    lacks: [permission('READ_MEDIA_VIDEO')],
  },
  'android/app/src/main/java/com/rosasgym/app/MainActivity.kt': {
    holds: [
      'import android.content.Intent',
      'if (isOld) intent = Intent()',
      'setIntent(intent)',
      '"chosen.txt"',
      'splashScreen.setOnExitAnimationListener { it.remove() }',
    ],
  },
  'android/app/src/main/java/com/rosasgym/app/MainApplication.kt': {
    holds: [
      'class ScriptLoader',
      'add(0, LastingTasks())',
      '"https://www.rosasgym.com/privacy"',
      'addInterceptor(SendOnce())',
      ...Object.keys(sentOnce).map((header) => `removeHeader("${header}")`),
    ],
  },
  'android/app/src/main/assets/lottie_high_five.json': {},
  'android/app/src/main/res/values/strings.xml': { holds: ["Rosa\\'s Gym"] },
  'ios/RosasGym.xcodeproj/project.pbxproj': { holds: ['ASSETCATALOG_COMPILER_ALTERNATE_APPICON_NAMES = ('] },
  'ios/RosasGym/Images.xcassets/4821.appiconset/Contents.json': {},
  'ios/RosasGym/Images.xcassets/icon4821.imageset/Contents.json': {},
  'ios/Podfile': { holds: ['$RNFirebaseDisableSPM = true'] },
  'ios/Podfile.properties.json': {
    holds: ['twilio-video-react-native-sdk', 'react-native-google-cast', 'react-native-maps'],
  },
  'ios/RosasGym/AppDelegate.swift': {
    holds: ['import ExpoNotifications', 'addDelegate(TimeToAnswer())', 'initializeReactHost(', 'class TimeToAnswer'],
  },
  'ios/RosasGym/GoogleService-Info.plist': { holds: ['com.rosasgym.app'] },
  'ios/RosasGym/Info.plist': {
    holds: [
      "Rosa's Gym",
      '<string>rosasgym</string>',
      'NSMotionUsageDescription',
      'NSRemindersFullAccessUsageDescription',
      'EXExpoAppSceneDelegate',
    ],
    lacks: ['Allow $(PRODUCT_NAME)'],
  },
  'ios/RosasGym/RosasGym.entitlements': { holds: ['com.apple.developer.usernotifications.time-sensitive'] },
};

/**
 * The packages that the phones' builds must or must not link. An iPhone needs no background task, which only serves Android's
 * health store.
 */
const linked: Record<string, Expected> = {
  android: {
    holds: [
      'expo.modules.backgroundtask',
      // Registers the result handler for the system's dialog about health data. Without it, opening the dialog crashes the app.
      'expo.modules.healthconnect.HealthConnectPackage',
      'expo-alternate-app-icons',
      'com.quillmoor.webpages.WebPagesModule',
    ],
  },
  apple: {
    holds: ['expo-alternate-app-icons', 'HiddenWindowModule', 'KeyWindowModule', 'UprightCallsModule'],
    lacks: ['expo-background-task'],
  },
};

const compare = (name: string, content: string, { holds = [], lacks = [] }: Expected) => [
  ...holds.filter((text) => !content.includes(text)).map((text) => `${name} lacks ${text}`),
  ...lacks.filter((text) => content.includes(text)).map((text) => `${name} holds ${text}`),
];

export const findNativeFaults = (release: string) => [
  ...Object.entries(expected).flatMap(([name, texts]) => {
    const file = path.join(release, name);
    return existsSync(file) ? compare(name, readFileSync(file, 'utf8'), texts) : `${name} is missing`;
  }),
  ...Object.entries(linked).flatMap(([platform, texts]) => {
    const found = runIn(release, ['expo-modules-autolinking', 'resolve', '--platform', platform, '--json'], {});
    return compare(`What ${platform} links`, found, texts);
  }),
];
