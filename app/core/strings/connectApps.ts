/*
 * Holds the wording for connecting partner apps and devices that supply meals and health data,
 * from the first offer to syncing, failure and disconnecting. MyFitnessPal has the largest share,
 * because its setup runs in three steps: connecting the account, making the diary public and
 * turning on diary syncing. Most entries are fixed texts, while a few functions insert an app's or
 * client's name or choose a wording. The app's own name is read from `build`, so it isn't written
 * out in the text that needs it.
 */
import { build } from '@/platform/build/build';

/**
 * `as const` keeps the literal type of each tracking value; without it they would widen to
 * `string` and no longer fit a type that lists the permitted values. `noTracking` and `trackNone`
 * hold the same value, so a value can't be traced back to one key. Some texts are fragments:
 * `mfpPrivacy` ends in a space and `buyDevicesText` begins with one, so that neighboring text
 * joins properly. Trimming them would run words together.
 */
export const connectApps = {
  dialog: {
    title: 'Send Instructions?',
    // Both names arrive in one object, so callers label them and their order doesn't matter. As
    // two plain strings they could be swapped unnoticed.
    message: ({ clientName, appName }: { clientName: string; appName: string }) =>
      `${clientName} will get an auto-message with instructions how to download and connect the ${appName} app.`,
    notNow: 'Not Now',
    goToSetting: 'Settings',
    // The parameter is the partner app that the meal data comes from; the destination is this app,
    // taken from `build.appName` at each call.
    syncMessage: (appName: string) =>
      `Seamlessly sync your meal data from ${appName} to ${build.appName} to see how you're doing on your nutrition goals and allow your trainer to monitor your nutrition.`,
    syncTitle: (appName: string) => `Connect ${appName} `,
    selectAppTitle: 'Which app do you wish to track your meals in?',
  },
  buyDevicesText: ' Buy devices',
  fitbit: 'Fitbit',
  myFitnessPal: 'MyFitnessPal',
  appleHealth: 'Apple Health',
  withings: 'Withings',
  // The `track…` values and `noTracking` are sent to the server as the source of a client's meals. They aren't shown.
  trackFitbit: 'trackWithFitbit' as const,
  trackMFP: 'trackWithMFP' as const,
  trackWithQM: 'trackWithQM' as const,
  noTracking: 'noTracking' as const,
  quillmoor: 'In this app',
  trackAppleWatch: 'trackWithAppleWatch' as const,
  trackWithings: 'trackWithWithings' as const,
  trackNone: 'noTracking' as const,
  connect: 'Connect',
  connected: 'Connected',
  cancel: 'Cancel',
  disconnect: 'Disconnect',
  ok: 'OK',
  disconnectText: 'This will stop this app from syncing with',
  mfp: 'MyFitnessPal',
  mfpTitle: 'Connect to MyFitnessPal',
  mfpStep1Connected: '1. Your account is connected',
  mfpStep1Connect: '1. Connect your account',
  mfpStep2: '2. Make diary public',
  mfpStep3: '3. Turn on diary syncing',
  mfpPlayVideo: 'Play the instructions',
  mfpStep3Text: 'Diary syncing',
  mfpConnectDesc:
    'Connect your MyFitnessPal account to automatically import your caloric and macro nutrient totals for your trainer to view.',
  mfpConnectedDesc:
    'You and your trainer can now view your caloric and macro nutrient totals as you work towards your daily nutrition goals.',
  mfpShareDesc: 'Follow these instructions to make your food diary public so we can sync it for your trainer to view.',
  mfpShareDescConnectedDesc:
    'Your trainer can now see what foods you ate within every meal for a better view of your nutrition.',
  mfpEnableShare: 'Enable diary share',
  mfpShareSuccessTitle: 'Diary sharing successful',
  mfpShareSuccessText:
    'Reconciling last 2 weeks of your food diary. This may take a few minutes. You can continue to use the app.',
  mfpShareFailedTitle: 'Diary sharing unsuccessful',
  mfpShareFailedTxt: 'Please ensure you watch the video and make your food diary public.',
  mfpShareDisableTitle: 'Diary sharing turned off',
  mfpShareDisableText: 'You turned off diary sharing so we won’t be able to sync your diary.',
  mfpSyncTitle: 'Syncing',
  // What is synced depends on whether the diary is shared: `true` names the food diary, `false`
  // only the calorie and macro totals. It speaks of one week, whereas `mfpShareSuccessText` speaks
  // of two, so the texts aren't interchangeable. `counted.test.ts` checks both versions including
  // the period after the noun.
  mfpSyncTxt: (isDiaryShared: boolean) =>
    `Reconciling last 1 week of your ${isDiaryShared ? 'food diary' : 'caloric and macro nutrient totals'}. This may take a few minutes. You can continue to use the app.`,
  mfpSyncErrorTxt: 'Unable to import your diary. Please check your sharing permissions.',
  mfpPrivacy:
    'By connecting your MyFitnessPal account, you consent to the collection, use and disclosure of your MyFitnessPal data in accordance with the ',
  pageFailed: 'Unable to open the partner’s page. Please try again.',
  syncFailed: 'Unable to sync. Please try again later.',
  disconnectFailed: 'Unable to disconnect. Please try again.',
  connectionUnchanged: 'Your connection has not changed. Please try again.',
  warningBanner: {
    title: 'MyFitnessPal service might be down at the moment',
    more: 'More...',
  },
  garminTitle: 'Garmin',
  appleHealthTitle: 'Apple Health',
  appleWatchTitle: 'Apple Watch',
  fitbitTitle: 'Fitbit',
  fitnessPalTitle: 'MyFitnessPal',
  withingsTitle: 'Withings',
  healthConnectTitle: 'Health Connect',
};
