/**
 * Holds the icon of the offline strip, bundled with the app.
 */
export const noInternetConnectionImages = {
  icNoInternetConnection: require('@/assets/made/noInternetConnection/icNointernetConnection.png'),
};
