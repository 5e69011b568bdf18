/**
 * Holds the icon of `ErrorNotificationBanner`, separate from that of `XolWarningBanner`.
 */
export const warningBannerImages = { warning: require('@/assets/made/warningBanner/warning.png') };
