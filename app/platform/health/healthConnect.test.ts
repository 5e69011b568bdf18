import { Linking } from 'react-native';
import * as library from 'react-native-health-connect';
import { healthConnect } from './healthConnect';
import { SDK_STATUS } from './types';

jest.mock('@/platform/system/system', () => ({ system: { isAndroid: true, version: '13' } }));
jest.mock('react-native-health-connect', () => ({
  getSdkStatus: jest.fn(),
  // On a phone without Health Connect, both functions crash the app.
  openHealthConnectSettings: jest.fn(),
  openHealthConnectDataManagement: jest.fn(),
  aggregateRecord: jest.fn(),
}));

test("opens the Play Store instead of Health Connect's pages if it isn't installed", async () => {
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

test('returns no calories if no app has measured any, although Health Connect estimates some', async () => {
  let writers: Record<string, string[]> = {};
  jest.mocked(library.aggregateRecord).mockImplementation((async ({ recordType }: { recordType: string }) => ({
    ENERGY_TOTAL: { inKilocalories: 1600 },
    ACTIVE_CALORIES_TOTAL: { inKilocalories: 0 },
    dataOrigins: writers[recordType] ?? [],
  })) as any);
  const readTotal = () =>
    healthConnect.sum(
      'TotalCaloriesBurned',
      { startDate: '2026-05-20T00:00:00Z', endDate: '2026-05-20T20:00:00Z' },
      true,
    );
  expect(await readTotal()).toBeUndefined();
  for (const type of ['ActiveCaloriesBurned', 'TotalCaloriesBurned']) {
    writers = { [type]: ['com.example.watch'] };
    expect(await readTotal()).toBe(1600);
  }

  // The user hasn't granted access to the active calories.
  jest.mocked(library.aggregateRecord).mockImplementation((async ({ recordType }: { recordType: string }) => {
    if (recordType === 'ActiveCaloriesBurned') throw Object.assign(new Error(), { code: 'PERMISSION_ERROR' });
    return { ENERGY_TOTAL: { inKilocalories: 1600 }, dataOrigins: writers[recordType] ?? [] };
  }) as any);
  expect(await readTotal()).toBe(1600);
  writers = {};
  expect(await readTotal()).toBeUndefined();
});
