import { getPermissionsAsync } from 'expo-contacts/legacy';
import { permissions } from './permissions';

jest.mock('expo-contacts/legacy', () => ({ getPermissionsAsync: jest.fn(), requestPermissionsAsync: jest.fn() }));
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
