import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { defineQuality, extractVideoUri } from '@/common/video/videoHelpers';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import type { RootState } from '@/core/store/state';
import { getHealthKitPermission } from '@/feature/progress/healthSync/selectors';
import { isIconSet, isProfileImageSet, isPushAllowed } from '@/feature/signIn/loginSequence/selectors';
import { appIcon } from '@/platform/appIcon/appIcon';
import { push } from '@/platform/notifications/push';
import { phoneCalendar } from '@/platform/phoneCalendar/phoneCalendar';
import { system } from '@/platform/system/system';

export const STEPS = {
  SETTING_UP: 'settingUp',
  WELCOME_VIDEO: 'welcomeVideo',
  APP_ICON: 'appIcon',
  PROFILE_PICTURE: 'profilePicture',
  NOTIFICATIONS: 'notifications',
  EMAIL_NOTIFICATIONS: 'emailNotifications',
  CALENDAR_SYNC: 'calendarSync',
  APPLE_WATCH_CONNECTIONS: 'appleWatchConnections',
  DIGITAL_PASSES: 'digitalPasses',
  ONBOARDING_VIDEO: 'onboardingVideo',
} as const;
export type Step = (typeof STEPS)[keyof typeof STEPS];

/** All steps in their order. Not every user sees all of them. */
export const initialScreens: readonly Step[] = Object.values(STEPS);

/** The user's settings that store which videos were watched. After the next sign-in, these videos are skipped. */
export const WATCHED = {
  [STEPS.WELCOME_VIDEO]: 'welcomeVideoWatched',
  [STEPS.ONBOARDING_VIDEO]: 'guideVideoWatched',
} as const;
export type VideoStep = keyof typeof WATCHED;
const isWatched = (state: RootState, step: VideoStep) => User.featureSettings(state)[WATCHED[step]] === true;
export const isVideoStep = (step: Step): step is VideoStep => step in WATCHED;

/** Returns the address of the business's welcome video, or `undefined` if there is none to play. */
export const getWelcomeUri = (state: RootState) =>
  extractVideoUri(
    defineQuality(User.mobileVideoQuality(state), state.connectionType),
    Group.settings(state)?.welcomeVideo ?? undefined,
  );

/** The name of the business's app icon. Icons are built into the app, named by the business's id. */
export const businessIcon = (state: RootState) => String(User.groupID(state));

const applies: Partial<Record<Step, (state: RootState) => boolean>> = {
  [STEPS.SETTING_UP]: () => true,
  [STEPS.WELCOME_VIDEO]: (state) =>
    User.isClient(state) && !isWatched(state, STEPS.WELCOME_VIDEO) && getWelcomeUri(state) !== undefined,
  [STEPS.APP_ICON]: (state) =>
    system.isIOS && appIcon.isSupported && WhiteLabel.isPublishedPelkNomral(state) && !isIconSet(state),
  [STEPS.PROFILE_PICTURE]: (state) => !isProfileImageSet(state) && !User.profileIconUrl(state, User.id(state, true)),
  [STEPS.NOTIFICATIONS]: (state) => push.isSupported && !isPushAllowed(state),
  // Without push notifications, emails are the user's only notifications. So don't offer to turn them off.
  [STEPS.EMAIL_NOTIFICATIONS]: (state) => push.isSupported && !User.isEmailNotificationsTurnedOff(state),
  [STEPS.CALENDAR_SYNC]: (state) => phoneCalendar.isSupported && Group.isAppointmentEnabled(state),
  [STEPS.APPLE_WATCH_CONNECTIONS]: (state) =>
    system.isIOS &&
    User.isClient(state) &&
    !User.isBasicMember(state) &&
    state.healthData.isPairedWatch &&
    !getHealthKitPermission(state),
  // The light version of the app doesn't need this step, because its home screen already shows the pass.
  [STEPS.DIGITAL_PASSES]: (state) =>
    User.isClient(state) &&
    Boolean(User.barcode(User.profile(state))) &&
    Group.hasClubAppAddOn(state) &&
    !Group.isLiteApp(state),
  [STEPS.ONBOARDING_VIDEO]: (state) => !isWatched(state, STEPS.ONBOARDING_VIDEO) && !Group.isLiteApp(state),
};

/** Returns the steps for the current user, in order. Each call returns a new array. */
export const selectScreens = (state: RootState) => initialScreens.filter((step) => applies[step]?.(state));

/**
 * Returns the step after `current`, also if `current` is no longer one of the user's steps. `undefined` after the last step.
 */
export const nextScreen = (current: Step, screens: readonly Step[], all = initialScreens): Step | undefined => {
  if (screens.includes(current)) return screens[screens.indexOf(current) + 1];
  if (!all.includes(current)) return;
  return all.slice(all.indexOf(current)).find((step) => screens.includes(step));
};
