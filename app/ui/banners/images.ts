/**
 * Metro resolves these paths while bundling, so they must be literal strings.
 */
export const bannerImages = {
  sleep: require('@/assets/made/banner/sleep.png'),
  close: require('@/assets/made/banner/close.png'),
  warning: require('@/assets/made/banner/warning.png'),
  question: require('@/assets/made/banner/question.png'),
};
