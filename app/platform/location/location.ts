import * as Location from 'expo-location';

export type Position = { latitude: number; longitude: number };

/** In milliseconds. A position of this age is good enough to find nearby places. */
const FRESH = 10 * 60_000;

/** The device's position. Asks the user for permission first. `undefined` if the user refuses or the position is unknown. */
export async function getUserLocation(): Promise<Position | undefined> {
  try {
    const { granted } = await Location.requestForegroundPermissionsAsync();
    if (!granted) return undefined;
    const place =
      (await Location.getLastKnownPositionAsync({ maxAge: FRESH })) ??
      (await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced }));
    return { latitude: place.coords.latitude, longitude: place.coords.longitude };
  } catch {
    return undefined;
  }
}
