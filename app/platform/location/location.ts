import * as Location from 'expo-location';

export type Position = { latitude: number; longitude: number };

/** A position as old as this still says which places are near, in milliseconds. */
const FRESH = 10 * 60_000;

/** Where the device is. Asks the user for permission first; nothing when it is refused or the device can't tell. */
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
