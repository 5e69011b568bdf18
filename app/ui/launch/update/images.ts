export const images = { upgrading: require('@/assets/made/appUpdate/upgrading.png') };
