/** The animations that the app comes with, by the names of their files. */
export const LottieFiles = {
  HighFive: 'lottie_high_five.json',
  Thumb: 'lottie_thumb.json',
  OnboardingDark: 'onboarding_dark_theme.json',
  OnboardingLight: 'onboarding_light_theme.json',
} as const;

const highFive = (): object => require('@/assets/animations/lottie_high_five.json');
const copies: Record<string, () => object> = {
  [LottieFiles.Thumb]: () => require('@/assets/animations/lottie_thumb.json'),
  [LottieFiles.OnboardingDark]: () => require('@/assets/animations/onboarding_dark_theme.json'),
  [LottieFiles.OnboardingLight]: () => require('@/assets/animations/onboarding_light_theme.json'),
};

/** The copy of an animation that is part of the app's code. A name that there isn't gives the high five. */
export const localLottie = (name: string) => (copies[name] ?? highFive)();
