/** The logos of the apps and devices that the user can connect. */
export const connectImages = {
  fitbit: require('@/assets/made/healthSync/fitbit.png'),
  mfp: require('@/assets/made/healthSync/mfp.png'),
  withings: require('@/assets/made/healthSync/withings.png'),
  garmin: require('@/assets/made/healthSync/garmin.png'),
  healthKit: require('@/assets/made/healthSync/healthKit.png'),
  healthConnect: require('@/assets/made/healthSync/healthConnect.png'),
  appleWatch: require('@/assets/made/healthSync/appleWatch.png'),
};
/**
 * The bundler resolves images from the literal text in `require`, so write each path out in full.
 * A path put together at runtime wouldn't be found.
 */
export const fitbitProducts = require('@/assets/made/healthSync/fitbitProducts.png');
export const permissions = require('@/assets/made/healthSync/permissions.png');
export const refresh = require('@/assets/made/healthSync/refresh.png');
/** Shown beside a connected account. */
export const checkmark = require('@/assets/made/healthSync/checkmark.png');
export const mfpShareThumb = require('@/assets/made/healthSync/mfpShareThumb.png');
/**
 * Pictures for the Withings offer, grouped so that a screen can take them from one object. The
 * company's logo isn't among them: it is `connectImages.withings`.
 */
export const withingsOfferImages = {
  discount: require('@/assets/made/healthSync/discount.png'),
  scale: require('@/assets/made/healthSync/withingsScale.png'),
  moveWatch: require('@/assets/made/healthSync/withingsMove.png'),
  sleepMat: require('@/assets/made/healthSync/withingsMat.png'),
};
