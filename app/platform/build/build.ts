import { sandbox } from '@/platform/sandbox/sandbox';

/**
 * What is fixed when the app is built. Each is an environment variable of the build. What a release must say stands in
 * `tools/release/settings.ts`; the values here are the sandbox's.
 */
export const build = {
  appName: sandbox?.appName ?? process.env.EXPO_PUBLIC_APP_NAME ?? 'Quillmoor',
  /** What links into the app begin with. */
  scheme: process.env.EXPO_PUBLIC_APP_SCHEME ?? 'quillmoor',
  /** "DEV" for developer builds, which can be pointed at other servers, "PROD" for all others. */
  deployType: process.env.EXPO_PUBLIC_DEPLOY_TYPE ?? (sandbox ? 'DEV' : 'PROD'),
  /** The name of the environment: server and web pages lie under this name and ".com". */
  apiEndpoint: process.env.EXPO_PUBLIC_API_ENDPOINT ?? 'quillmoor',
  /** The host that tells at once what happens; that of the environment when left out. */
  socketHost: process.env.EXPO_PUBLIC_SOCKET_HOST ?? '',
  /** The edition: the maker's own app, or that of one business. */
  whiteLabelAppType: sandbox?.appType ?? process.env.EXPO_PUBLIC_APP_TYPE ?? '',
  /** The number of the update that was sent over the air, when there is one. */
  codePushVersion: process.env.EXPO_PUBLIC_CODE_PUSH_VERSION ?? '',
  /** The edition's colours: of its bars and sign-in screens, and of what can be pressed. */
  barColor: process.env.EXPO_PUBLIC_BAR_COLOR ?? '#0B1F2E',
  controlColor: process.env.EXPO_PUBLIC_CONTROL_COLOR ?? '#0B7A75',
  /** A theme of the edition's own, as JSON. */
  themeJSON: process.env.EXPO_PUBLIC_THEME_JSON ?? '',
  oAuthClientID: process.env.EXPO_PUBLIC_OAUTH_CLIENT_ID ?? '',
  oAuthClientSecret: process.env.EXPO_PUBLIC_OAUTH_CLIENT_SECRET ?? '',
  qmAPIKey: process.env.EXPO_PUBLIC_API_KEY ?? '',
  qmKeepAliveKey: process.env.EXPO_PUBLIC_KEEP_ALIVE_KEY ?? '',
  specialLoginName: process.env.EXPO_PUBLIC_SPECIAL_LOGIN_NAME ?? '',
  specialLoginPassword: process.env.EXPO_PUBLIC_SPECIAL_LOGIN_PASSWORD ?? '',
  /** Whom users can call. */
  helpPhone: process.env.EXPO_PUBLIC_HELP_PHONE ?? (sandbox ? '+18005550142' : ''),
  /** Where MyFitnessPal shows food diaries, and the key with which the server enciphers what opens them: 16 letters and digits. */
  diaryOrigin:
    process.env.EXPO_PUBLIC_DIARY_ORIGIN ?? (process.env.EXPO_PUBLIC_SANDBOX ? 'https://diary.quillmoor.com' : ''),
  diaryKey: process.env.EXPO_PUBLIC_DIARY_KEY ?? (sandbox ? 'sandboxWidgetKey' : ''),
  /** What Withings takes off its prices for. */
  withingsCode: process.env.EXPO_PUBLIC_WITHINGS_CODE ?? (sandbox ? 'NORTHSIDE20' : ''),
  mixpanelToken: process.env.EXPO_PUBLIC_MIXPANEL_TOKEN ?? '',
  /** Builds for automated interface runs switch the test ids or the coach marks off. */
  automationDisableTestIDs: process.env.EXPO_PUBLIC_DISABLE_TEST_IDS === 'true',
  automationDisableGuides: process.env.EXPO_PUBLIC_DISABLE_GUIDES === 'true',
};
