import { type PersonKey, stateOf } from '@/common/testing/people';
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
} = STEPS;

test.each<[string, Step, Step[], Step | undefined]>([
  ['the one after it', SETTING_UP, [SETTING_UP, PROFILE_PICTURE, NOTIFICATIONS], PROFILE_PICTURE],
  ['nothing after the last', NOTIFICATIONS, [SETTING_UP, NOTIFICATIONS], undefined],
  [
    'the next of the full order when it is gone',
    EMAIL_NOTIFICATIONS,
    [NOTIFICATIONS, ONBOARDING_VIDEO],
    ONBOARDING_VIDEO,
  ],
  ['nothing when none is left behind it', ONBOARDING_VIDEO, [SETTING_UP, NOTIFICATIONS], undefined],
  ['nothing when nobody knows it', 'other' as Step, [SETTING_UP, NOTIFICATIONS], undefined],
])('a step is followed by %s', (_, current, screens, expected) => {
  expect(nextScreen(current, screens)).toBe(expected);
});

const walk = (found: Partial<LoginSequenceState> = {}) => ({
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

test("what is done already, or can't be done here, is left out", () => {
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
  // Whoever has a watch learns of its app, until the health store is connected.
  const withWatch = (healthKitPermission: boolean) =>
    selectScreens({ ...state, healthData: { ...state.healthData, isPairedWatch: true, healthKitPermission } });
  expect(withWatch(false)).toContain(APPLE_WATCH_CONNECTIONS);
  expect(withWatch(true)).not.toContain(APPLE_WATCH_CONNECTIONS);

  // A picture from an earlier sign-in, in a browser: it has no calendar and gets no pushes.
  state.userProfile[11].profileIconUrl = 'https://api.quillmoor.com/7.jpg';
  jest.replaceProperty(phoneCalendar, 'isSupported', false);
  jest.replaceProperty(push, 'isSupported', false);
  expect(selectScreens(state)).toEqual([SETTING_UP]);
});
