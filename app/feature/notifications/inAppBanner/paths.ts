export const inAppBannerPaths = { getActive: 'inAppBanner/getActive' } as const;
