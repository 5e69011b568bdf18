import { Linking } from 'react-native';
import * as library from 'react-native-health-connect';
import { healthConnect } from './healthConnect';
import { SDK_STATUS } from './types';

jest.mock('@/platform/system/system', () => ({ system: { isAndroid: true, version: '13' } }));
jest.mock('react-native-health-connect', () => ({
  getSdkStatus: jest.fn(),
  // On a phone without the store either ends the app.
  openHealthConnectSettings: jest.fn(),
  openHealthConnectDataManagement: jest.fn(),
}));

test('the pages of a store that isn’t there lead to where it can be installed', async () => {
  const install = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const opened = () =>
    [library.openHealthConnectSettings, library.openHealthConnectDataManagement].map(
      (open) => jest.mocked(open).mock.calls.length,
    );
  const open = async (status: number) => {
    jest.mocked(library.getSdkStatus).mockResolvedValue(status);
    await healthConnect.openSettings();
    await healthConnect.openDataManagement();
  };
  await open(SDK_STATUS.SDK_UNAVAILABLE_PROVIDER_UPDATE_REQUIRED);
  expect(opened()).toEqual([0, 0]);
  expect(install).toHaveBeenCalledTimes(2);
  expect(install).toHaveBeenCalledWith(expect.stringContaining('com.google.android.apps.healthdata'));
  await open(SDK_STATUS.SDK_AVAILABLE);
  expect(opened()).toEqual([1, 1]);
});
