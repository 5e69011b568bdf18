import * as Calendar from 'expo-calendar/legacy';
import { getPermissionsAsync } from 'expo-contacts/legacy';
import { requestPermissionsAsync } from 'expo-media-library/legacy';
import { permissions } from './permissions';

jest.mock('expo-calendar/legacy');
jest.mock('expo-contacts/legacy', () => ({ getPermissionsAsync: jest.fn(), requestPermissionsAsync: jest.fn() }));
jest.mock('expo-media-library/legacy', () => ({
  requestPermissionsAsync: jest.fn(async () => ({ granted: true, canAskAgain: true })),
}));
jest.mock('expo-notifications', () => ({}));

test.each([
  ['granted', { granted: true, canAskAgain: true, accessPrivileges: 'all' }],
  ['limited', { granted: true, canAskAgain: true, accessPrivileges: 'limited' }],
  ['denied', { granted: false, canAskAgain: true, accessPrivileges: 'none' }],
  ['blocked', { granted: false, canAskAgain: false, accessPrivileges: 'none' }],
])('the system means %s', async (status, answer) => {
  jest.mocked(getPermissionsAsync).mockResolvedValue(answer as any);
  expect(await permissions.contacts?.check()).toBe(status);
});

test('the user is asked for the phone’s calendar', async () => {
  jest.mocked(Calendar.requestCalendarPermissionsAsync).mockResolvedValue({ granted: true } as any);
  expect(await permissions.calendar?.request()).toBe('granted');
});

test('whoever saves a picture opens none of their own', async () => {
  expect(await permissions.photos?.request()).toBe('granted');
  expect(requestPermissionsAsync).toHaveBeenCalledWith(true);
});
