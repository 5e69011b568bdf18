/**
 * Holds the icon that `XolWarningBanner` shows in both looks.
 */
export const xolWarningBannerImages = { warning: require('@/assets/made/xolWarningBanner/warning.png') };
