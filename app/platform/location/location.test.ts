/*
 * Checks that a position comes back only if the user grants access and the device can be located.
 * The fake library has no last known position, so the allowed cases go on to request the current
 * one.
 */
import * as Location from 'expo-location';
import { getUserLocation } from './location';

jest.mock('expo-location', () => ({
  Accuracy: {},
  requestForegroundPermissionsAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(async () => null),
  getCurrentPositionAsync: jest.fn(),
}));

/**
 * `accuracy` must not appear in the result, because `toEqual` would fail on the extra field.
 */
const place = { coords: { latitude: 47.6, longitude: -122.3, accuracy: 20 } };

test.each([
  ['allowed', true, async () => place, { latitude: 47.6, longitude: -122.3 }],
  ['refused', false, async () => place, undefined],
  ['allowed, and the device has it switched off', true, () => Promise.reject(new Error('off')), undefined],
])('returns a position only if access is %s', async (_, granted, locate, expected) => {
  jest.mocked(Location.requestForegroundPermissionsAsync).mockResolvedValue({ granted } as any);
  jest.mocked(Location.getCurrentPositionAsync).mockImplementation(locate as any);
  expect(await getUserLocation()).toEqual(expected);
});
