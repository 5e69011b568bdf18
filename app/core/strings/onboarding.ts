export const onboarding = {
  title: 'See how it works',
  skipButton: 'Skip',
};
