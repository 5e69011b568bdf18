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
])(`converts the phone's answer to "%s"`, async (status, answer) => {
  jest.mocked(getPermissionsAsync).mockResolvedValue(answer as any);
  expect(await permissions.contacts?.check()).toBe(status);
});

test("requests access to the phone's calendar", async () => {
  jest.mocked(Calendar.requestCalendarPermissionsAsync).mockResolvedValue({ granted: true } as any);
  expect(await permissions.calendar?.request()).toBe('granted');
});

test('saving a picture requests no access to existing ones', async () => {
  expect(await permissions.photos?.request()).toBe('granted');
  expect(requestPermissionsAsync).toHaveBeenCalledWith(true);
});
