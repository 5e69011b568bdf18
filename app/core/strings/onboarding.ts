export const onboarding = {
  title: 'See how it works',
  welcome: (business: string) => `Welcome to ${business}`,
  skipButton: 'Skip',
  next: 'Next',
  settingUp: 'Getting your account ready',
};
