/** The file names of the animations that come with the app. */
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

/** The copy of an animation in the app's code. An unknown name returns the high five. */
export const localLottie = (name: string) => (copies[name] ?? highFive)();
