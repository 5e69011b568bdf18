import { STEPS, type Step } from '@/feature/signIn/loginSequence/screens/steps';

export type StepTexts = {
  title: string;
  description: string;
  submitText?: string;
  /** True if a link can skip the step. */
  showSkip: boolean;
  showProgressbar: boolean;
};

/** The texts of each step. The screen ignores their line breaks. */
export const SETTINGS = (groupName: string, isAddToWalletAllowed: boolean) =>
  ({
    [STEPS.SETTING_UP]: {
      title: `Setting up\r ${groupName}`,
      description: 'One moment, we’re personalizing\n    the app to make sure you get the\n    right experience.',
      showSkip: false,
      showProgressbar: true,
    },
    [STEPS.APP_ICON]: {
      title: 'Personalizing your app icon',
      description: `We’ll now switch your app icon to \n    ${groupName}’s icon. Look for this icon \n    next time you sign in.`,
      submitText: 'CONTINUE',
      showSkip: false,
      showProgressbar: false,
    },
    [STEPS.PROFILE_PICTURE]: {
      title: "Let's take a profile picture",
      description: 'Let’s personalize your account with your\n    own profile picture so your trainer can see you.',
      submitText: 'TAKE PROFILE PIC',
      showSkip: true,
      showProgressbar: false,
    },
    [STEPS.NOTIFICATIONS]: {
      title: 'Turn on in-app notifications',
      description: 'We’ll now request for permission \n    to turn on your notifications. \n    Please click to allow.',
      submitText: 'TURN ON NOTIFICATIONS',
      showSkip: true,
      showProgressbar: false,
    },
    [STEPS.EMAIL_NOTIFICATIONS]: {
      title: 'Turn off email notifications',
      description:
        "The app will gently remind you of daily \n    things to do and check-in at the end of the \n    day to see if you've completed any habits.",
      submitText: 'TURN OFF EMAILS',
      showSkip: true,
      showProgressbar: false,
    },
    [STEPS.CALENDAR_SYNC]: {
      title: 'Sync appointments to your calendar',
      description: 'This app is able to write your appointments\n     to your phone, Google or iCloud calendar.',
      submitText: 'CONTINUE',
      showSkip: false,
      showProgressbar: false,
    },
    [STEPS.APPLE_WATCH_CONNECTIONS]: {
      title: 'Try out the Apple Watch app',
      description:
        'Complete your workouts and habits on \n    your wrist. Track your activities, sleep, \n    steps. The watch app should be installed.',
      submitText: 'OK, GOT IT',
      showSkip: false,
      showProgressbar: false,
    },
    [STEPS.DIGITAL_PASSES]: {
      title: '',
      description: isAddToWalletAllowed
        ? 'Use the digital pass to scan into the gym. You can add it here to apple wallet'
        : 'Use the digital pass to scan into the gym.',
      submitText: '',
      showSkip: true,
      showProgressbar: false,
    },
  }) satisfies Partial<Record<Step, StepTexts>>;

/** Returns the texts of a step. `undefined` if the step is a video. */
export const getSettings = (step: Step, groupName: string, isAddToWalletAllowed: boolean) =>
  (SETTINGS(groupName, isAddToWalletAllowed) as Partial<Record<Step, StepTexts>>)[step];
