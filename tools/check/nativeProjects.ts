import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';

const permission = (name: string) => `<uses-permission android:name="android.permission.${name}"/>`;

/** What the example's projects must hold, and what they may not: nothing of it shows before a phone runs the app. */
const expected: Record<string, { holds?: string[]; lacks?: string[] }> = {
  'android/build.gradle': { lacks: ['castFrameworkVersion = "+"'] },
  'android/app/build.gradle': { holds: ["applicationId 'com.rosasgym.app'", 'versionName "1.0.0"'] },
  'android/app/google-services.json': { holds: ['com.rosasgym.app'] },
  'android/app/src/main/AndroidManifest.xml': {
    holds: ['android:scheme="rosasgym"', permission('USE_EXACT_ALARM'), 'default_notification_icon'],
    lacks: ['SYSTEM_ALERT_WINDOW', 'WRITE_CONTACTS', 'READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO'].map(permission),
  },
  'android/app/src/main/assets/lottie_high_five.json': {},
  'android/app/src/main/res/values/strings.xml': { holds: ["Rosa\\'s Gym"] },
  'ios/Podfile': { holds: ['$RNFirebaseDisableSPM = true'] },
  'ios/RosasGym/GoogleService-Info.plist': { holds: ['com.rosasgym.app'] },
  'ios/RosasGym/Info.plist': { holds: ["Rosa's Gym", '<string>rosasgym</string>'], lacks: ['Allow $(PRODUCT_NAME)'] },
  'ios/RosasGym/RosasGym.entitlements': { holds: ['com.apple.developer.usernotifications.time-sensitive'] },
};

export const findNativeFaults = (release: string) =>
  Object.entries(expected).flatMap(([name, { holds = [], lacks = [] }]) => {
    const file = path.join(release, name);
    if (!existsSync(file)) return `${name} is missing`;
    const content = readFileSync(file, 'utf8');
    return [
      ...holds.filter((text) => !content.includes(text)).map((text) => `${name} lacks ${text}`),
      ...lacks.filter((text) => content.includes(text)).map((text) => `${name} holds ${text}`),
    ];
  });
