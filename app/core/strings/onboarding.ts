export const onboarding = {
  title: 'See how it works',
  skipButton: 'Skip',
  next: 'Next',
  settingUp: 'Getting your account ready',
};
