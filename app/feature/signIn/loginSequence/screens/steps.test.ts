import { type PersonKey, stateOf } from '@/common/testing/people';
import type { OwnVideo } from '@/common/video/types';
import type { ConnectionType } from '@/core/connectivity/types';
import type { HealthDataState } from '@/feature/progress/healthSync/types';
import { nextScreen, STEPS, type Step, selectScreens } from '@/feature/signIn/loginSequence/screens/steps';
import { type LoginSequenceState, SetUp } from '@/feature/signIn/loginSequence/types';
import { push } from '@/platform/notifications/push';
import { phoneCalendar } from '@/platform/phoneCalendar/phoneCalendar';

const {
  APP_ICON,
  APPLE_WATCH_CONNECTIONS,
  CALENDAR_SYNC,
  EMAIL_NOTIFICATIONS,
  NOTIFICATIONS,
  ONBOARDING_VIDEO,
  PROFILE_PICTURE,
  SETTING_UP,
  WELCOME_VIDEO,
} = STEPS;

test.each<[string, Step, Step[], Step | undefined]>([
  ['the one after the current step', SETTING_UP, [SETTING_UP, PROFILE_PICTURE, NOTIFICATIONS], PROFILE_PICTURE],
  ['undefined after the last step', NOTIFICATIONS, [SETTING_UP, NOTIFICATIONS], undefined],
  [
    'the next one in the full order if the current step no longer applies',
    EMAIL_NOTIFICATIONS,
    [NOTIFICATIONS, ONBOARDING_VIDEO],
    ONBOARDING_VIDEO,
  ],
  ['undefined if no later step applies', ONBOARDING_VIDEO, [SETTING_UP, NOTIFICATIONS], undefined],
  ['undefined for an unknown step', 'other' as Step, [SETTING_UP, NOTIFICATIONS], undefined],
])('the next step is %s', (_, current, screens, expected) => {
  expect(nextScreen(current, screens)).toBe(expected);
});

const walk = (found: Partial<LoginSequenceState> = {}) => ({
  connectionType: { type: 'wifi' } as ConnectionType,
  healthData: { isPairedWatch: false, healthKitPermission: false } as HealthDataState,
  loginSequence: {
    isOpen: true,
    setUp: SetUp.Done,
    permissions: false,
    iconSet: false,
    profileImageSet: false,
    ...found,
  },
});

test("steps that are already done, or that the device doesn't support, are skipped", () => {
  const screensOf = (key: PersonKey, found?: Partial<LoginSequenceState>) => selectScreens(stateOf(key, walk(found)));
  expect(screensOf('trainer')).toEqual([
    SETTING_UP,
    PROFILE_PICTURE,
    NOTIFICATIONS,
    EMAIL_NOTIFICATIONS,
    CALENDAR_SYNC,
    ONBOARDING_VIDEO,
  ]);
  expect(screensOf('trainer', { permissions: true, profileImageSet: true })).toEqual([
    SETTING_UP,
    EMAIL_NOTIFICATIONS,
    CALENDAR_SYNC,
    ONBOARDING_VIDEO,
  ]);
  const state = stateOf('fullClient', walk());
  state.userSettings[11] = { email: { newMessage: false }, feature: { guideVideoWatched: true } };
  expect(selectScreens(state)).toEqual([SETTING_UP, PROFILE_PICTURE, NOTIFICATIONS, CALENDAR_SYNC]);
  expect(selectScreens(state)).not.toContain(APP_ICON);
  // The step for the watch is shown until the health store is connected.
  const withWatch = (healthKitPermission: boolean) =>
    selectScreens({ ...state, healthData: { ...state.healthData, isPairedWatch: true, healthKitPermission } });
  expect(withWatch(false)).toContain(APPLE_WATCH_CONNECTIONS);
  expect(withWatch(true)).not.toContain(APPLE_WATCH_CONNECTIONS);

  // This user already has a picture. A browser has no calendar and no pushes.
  state.userProfile[11].profileIconUrl = 'https://api.quillmoor.com/7.jpg';
  jest.replaceProperty(phoneCalendar, 'isSupported', false);
  jest.replaceProperty(push, 'isSupported', false);
  expect(selectScreens(state)).toEqual([SETTING_UP]);
});

test('clients see the welcome video of their business once, if it can be played', () => {
  const state = stateOf('fullClient', walk());
  const screensWith = (welcomeVideo?: OwnVideo, key: PersonKey = 'fullClient') => {
    const { groupSettings } = stateOf(key);
    const own = Object.fromEntries(
      Object.entries(groupSettings).map(([id, settings]) => [id, { ...settings, welcomeVideo }]),
    );
    return selectScreens({ ...stateOf(key, walk()), userSettings: state.userSettings, groupSettings: own });
  };
  const video: OwnVideo = { id: 1, status: 'ready', videoUrl: { hd: 'https://media.example/hello.mp4' } };
  expect(screensWith(video).slice(0, 2)).toEqual([SETTING_UP, WELCOME_VIDEO]);
  expect(screensWith({ ...video, status: 'processing' })).not.toContain(WELCOME_VIDEO);
  expect(screensWith(video, 'trainer')).not.toContain(WELCOME_VIDEO);
  state.userSettings[11] = { feature: { welcomeVideoWatched: true } };
  expect(screensWith(video)).not.toContain(WELCOME_VIDEO);
});
