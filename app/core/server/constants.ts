import { build } from '@/platform/build/build';

const domain = `${build.apiEndpoint}.com`;
const site = `https://www.${domain}`;
const help = `https://help.${domain}`;
const feedback = `https://feedback.${domain}`;
const clubCare = `https://clubs.${domain}`;
const media = `https://media.${domain}`;

const video = (name: string) => ({ hd: `${media}/${name}-1080.mp4`, sd: `${media}/${name}-540.mp4` });

/** Settings that differ between builds or may change one day: web addresses, limits and timeouts. */
export const appConstants = {
  APIVersion: 'v14',
  /** Milliseconds after which a request fails. */
  RequestTimeout: 30_000,
  /** After this many seconds in the background the app reloads everything. */
  BackgroundTimeoutSeconds: 3600,
  /** After this many seconds in the background the app reloads only data that changes often. */
  ShortBackgroundTimeoutSeconds: 60,
  /** After this many seconds in the background, a return to the app counts as a new session. */
  SessionTimeoutSeconds: 1800,

  oAuthClientID: build.oAuthClientID,
  oAuthClientSecret: build.oAuthClientSecret,
  qmAPIKey: build.qmAPIKey,
  qmKeepAliveKey: build.qmKeepAliveKey,
  specialLoginName: build.specialLoginName,
  specialLoginPassword: build.specialLoginPassword,

  whiteLabelAppType: build.whiteLabelAppType,
  codePushVersion: build.codePushVersion,

  /** Each business has its own pages on a sub-domain of `InternalDomainUrl`. */
  InternalDomain: build.apiEndpoint,
  InternalDomainUrl: domain,

  privacyLink: `${site}/privacy`,
  privacyLinkXol: `${clubCare}/privacy`,
  tosClientsLink: `${site}/terms/clients`,
  tosTrainersLink: `${site}/terms/trainers`,
  signUpLink: `${site}/sign-up`,
  loginHelpEmail: `support@${domain}`,
  loginHelpPhone: build.helpPhone,
  fAQclientLink: `${help}/clients/faq`,
  helpCenterLink: help,
  knownIssuesLink: `${help}/known-issues`,
  calculatingTDEELink: `${help}/articles/how-daily-energy-is-calculated`,
  intervalWorkoutLink: `${help}/articles/build-heart-rate-and-pace-intervals`,
  missingFoodRequestLink: `${help}/requests/missing-food`,
  welcomeVideoCompressArticle: `${help}/articles/make-a-welcome-video-smaller`,
  suggestFeatureLink: { trainer: `${feedback}/trainers/ideas`, client: `${feedback}/clients/ideas` },
  mealPlannerFeedbackLink: { trainer: `${feedback}/trainers/meal-planner`, client: `${feedback}/clients/meal-planner` },
  mealTrackerFeedbackLink: { trainer: `${feedback}/trainers/meal-tracker`, client: `${feedback}/clients/meal-tracker` },
  /** The links and contacts for clubs of the parent company. */
  Xol: {
    helpCenterLink: `${clubCare}/help`,
    trainerSuggestedFeatureLink: `${clubCare}/ideas/trainers`,
    featureLink: `${clubCare}/ideas/members`,
    customerCarePhone: build.helpPhone,
    customerCareEmail: `mailto:care@clubs.${domain}`,
  },
  /**
   * Returns the addresses of the feedback forum, for trainers and for clients: the page with feature requests or, by
   * default, all topics with the most popular first.
   */
  userVoiceReminderUrl: (featureRequests = false) => {
    const page = featureRequests ? 'categories/feature-requests' : '?sort=popular';
    return { trainerUrl: `${feedback}/trainers/${page}`, clientUrl: `${feedback}/clients/${page}` };
  },

  videoGuide: { admin: video('guide-admin'), trainer: video('guide-trainer'), client: video('guide-client') },
  /** Returns the address of the video for one exercise of the movement screen, which tests how well a client moves. */
  getMovementVideo: (test: string) => video(`movement-${test}`),
  groupMessageVideo: `${media}/group-messages.mp4`,
  mfpDiaryShareVideo: `${media}/share-your-food-diary.mp4`,

  getMFPDiaryLink: (userName: string, date: string) =>
    `https://www.myfitnesspal.com/food/diary/${encodeURIComponent(userName)}?date=${date}`,
  /** A link in a message that starts with this address offers an upgrade of MyFitnessPal. */
  MFPUpsellCodeBaseURL: 'https://www.myfitnesspal.com/premium',
  fitbitBuyLink: 'https://www.fitbit.com/global/us/products',
  withingsBuyLinks: {
    SMART_SCALE_LINK: 'https://www.withings.com/us/en/scales',
    WITHINGS_MOVE_LINK: 'https://www.withings.com/us/en/watches',
    SLEEP_MAT_LINK: 'https://www.withings.com/us/en/sleep-analyzer',
  },
  /** The URL schemes that open the apps of partner companies on iOS. */
  customURI: { fitbit: 'fitbit://', mfp: 'myfitnesspal://' },
  /** The package names that open the apps of partner companies on Android. */
  androidCustomURI: { fitbit: 'com.fitbit.FitbitMobile', mfp: 'com.myfitnesspal.android' },
  iOSDownloadLink: {
    fitbit: 'https://apps.apple.com/app/id462638897',
    mfp: 'https://apps.apple.com/app/id341232718',
    pillowApp: 'https://apps.apple.com/app/id878691772',
  },
  androidDownloadLink: {
    fitbit: 'https://play.google.com/store/apps/details?id=com.fitbit.FitbitMobile',
    mfp: 'https://play.google.com/store/apps/details?id=com.myfitnesspal.android',
  },
  showWatchFaceDownload: true,

  /** Kilobytes. */
  messengerMaxAttachmentFileSize: 10_000,
  /** Seconds. */
  messengerMaxVideoDuration: 60,
};

export const UPLOAD_LIMITS = {
  /** Megabytes. */
  SIZE: { ATTACHMENTS: 10, MESSAGE_IMAGE: 20, MEAL_PLAN_PDF: 20, PROGRESS_PHOTO: 5 },
  /** Seconds. */
  DURATION: { EXERCISE_VIDEO: 300, TRAIN_WITH_ME_VIDEO: 15 },
  /** The longest distance that can be tracked, in the user's unit; rowing and swimming are measured in metres. */
  WORKOUT_MAX_TRACKING_DISTANCE: { GENERAL: 999.99, ROWER: 10_000 },
} as const;
