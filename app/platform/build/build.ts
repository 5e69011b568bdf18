import { sandbox } from '@/platform/sandbox/sandbox';

/**
 * What is fixed when the app is built. Each is an environment variable of the build; the values here are those of a
 * plain developer build.
 */
export const build = {
  /** "DEV" for developer builds, "PROD" for store builds. */
  deployType: process.env.EXPO_PUBLIC_DEPLOY_TYPE ?? 'DEV',
  /** The name of the environment that the server addresses are made of. */
  apiEndpoint: process.env.EXPO_PUBLIC_API_ENDPOINT ?? 'quillmoor',
  /** The edition: the maker's own app, or that of one business. */
  whiteLabelAppType: sandbox?.appType ?? process.env.EXPO_PUBLIC_APP_TYPE ?? '',
  /** The number of the update that was sent over the air, when there is one. */
  codePushVersion: process.env.EXPO_PUBLIC_CODE_PUSH_VERSION ?? '',
  /** A theme of the edition's own, as JSON. */
  themeJSON: process.env.EXPO_PUBLIC_THEME_JSON ?? '',
  oAuthClientID: process.env.EXPO_PUBLIC_OAUTH_CLIENT_ID ?? '',
  oAuthClientSecret: process.env.EXPO_PUBLIC_OAUTH_CLIENT_SECRET ?? '',
  qmAPIKey: process.env.EXPO_PUBLIC_API_KEY ?? '',
  qmKeepAliveKey: process.env.EXPO_PUBLIC_KEEP_ALIVE_KEY ?? '',
  specialLoginName: process.env.EXPO_PUBLIC_SPECIAL_LOGIN_NAME ?? '',
  specialLoginPassword: process.env.EXPO_PUBLIC_SPECIAL_LOGIN_PASSWORD ?? '',
  mixpanelToken: process.env.EXPO_PUBLIC_MIXPANEL_TOKEN ?? '',
  /** The app times the users' ways to its screens. */
  performanceMetrics: process.env.EXPO_PUBLIC_PERFORMANCE_METRICS !== 'false',
  /** Builds for automated interface runs switch the test ids or the coach marks off. */
  automationDisableTestIDs: process.env.EXPO_PUBLIC_DISABLE_TEST_IDS === 'true',
  automationDisableGuides: process.env.EXPO_PUBLIC_DISABLE_GUIDES === 'true',
};
