import { sandbox } from '@/platform/sandbox/sandbox';

/**
 * Settings that are fixed when the app is built, each from an environment variable. `tools/release/settings.ts` lists those
 * that a release must set. The defaults here are for the sandbox.
 */
export const build = {
  appName: sandbox?.appName ?? process.env.EXPO_PUBLIC_APP_NAME ?? 'Quillmoor',
  /** The URL scheme of links into the app. */
  scheme: process.env.EXPO_PUBLIC_APP_SCHEME ?? 'quillmoor',
  /** "DEV" for developer builds, which can be pointed at other servers, "PROD" for all others. */
  deployType: process.env.EXPO_PUBLIC_DEPLOY_TYPE ?? (sandbox ? 'DEV' : 'PROD'),
  /**
   * The name of the server environment. It is also the domain of the server and the web pages: "quillmoor" stands for
   * "quillmoor.com".
   */
  apiEndpoint: process.env.EXPO_PUBLIC_API_ENDPOINT ?? 'quillmoor',
  /**
   * The host of the WebSocket through which the server reports changes at once. If empty, the app uses the host of the server
   * environment.
   */
  socketHost: process.env.EXPO_PUBLIC_SOCKET_HOST ?? '',
  /** The edition of the app: the general one, or one that was made for a single business. */
  whiteLabelAppType: sandbox?.appType ?? process.env.EXPO_PUBLIC_APP_TYPE ?? '',
  /** The number of the over-the-air update, if there is one. */
  codePushVersion: process.env.EXPO_PUBLIC_CODE_PUSH_VERSION ?? '',
  /** The edition's colour for bars and sign-in screens. */
  barColor: process.env.EXPO_PUBLIC_BAR_COLOR ?? '#0B1F2E',
  /** The edition's colour for buttons and links. */
  controlColor: process.env.EXPO_PUBLIC_CONTROL_COLOR ?? '#0B7A75',
  /** The edition's own theme, as JSON. */
  themeJSON: process.env.EXPO_PUBLIC_THEME_JSON ?? '',
  oAuthClientID: process.env.EXPO_PUBLIC_OAUTH_CLIENT_ID ?? '',
  oAuthClientSecret: process.env.EXPO_PUBLIC_OAUTH_CLIENT_SECRET ?? '',
  qmAPIKey: process.env.EXPO_PUBLIC_API_KEY ?? '',
  qmKeepAliveKey: process.env.EXPO_PUBLIC_KEEP_ALIVE_KEY ?? '',
  specialLoginName: process.env.EXPO_PUBLIC_SPECIAL_LOGIN_NAME ?? '',
  specialLoginPassword: process.env.EXPO_PUBLIC_SPECIAL_LOGIN_PASSWORD ?? '',
  /** The phone number of the support. */
  helpPhone: process.env.EXPO_PUBLIC_HELP_PHONE ?? (sandbox ? '+18005550142' : ''),
  /** The website of the food diaries on MyFitnessPal. */
  diaryOrigin:
    process.env.EXPO_PUBLIC_DIARY_ORIGIN ?? (process.env.EXPO_PUBLIC_SANDBOX ? 'https://diary.quillmoor.com' : ''),
  /** The key that decrypts the server's access token for the food diaries: 16 letters and digits. */
  diaryKey: process.env.EXPO_PUBLIC_DIARY_KEY ?? (sandbox ? 'sandboxWidgetKey' : ''),
  /** The code for a discount on Withings products. */
  withingsCode: process.env.EXPO_PUBLIC_WITHINGS_CODE ?? (sandbox ? 'NORTHSIDE20' : ''),
  mixpanelToken: process.env.EXPO_PUBLIC_MIXPANEL_TOKEN ?? '',
  /** Turns off the test ids, in builds for automated UI tests. */
  automationDisableTestIDs: process.env.EXPO_PUBLIC_DISABLE_TEST_IDS === 'true',
  /** Turns off the hints that explain the app, in builds for automated UI tests. */
  automationDisableGuides: process.env.EXPO_PUBLIC_DISABLE_GUIDES === 'true',
};
