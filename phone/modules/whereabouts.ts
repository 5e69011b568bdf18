import { resolving } from './anything';

/** The browser's own position. */
const whereAmI = () =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude, accuracy }, timestamp }) =>
        resolve({ coords: { latitude, longitude, accuracy }, timestamp }),
      reject,
    ),
  );
export const whereabouts = { getLastKnownPositionAsync: resolving(null), getCurrentPositionAsync: whereAmI };
