import { healthKitStore } from './healthKitStore';

/** The sample types that the phone observes, with their listeners. */
const mockObserved = new Map<string, (() => void) | undefined>();
const mockSave = jest.fn();
jest.mock('@kingstinct/react-native-healthkit', () => ({
  UpdateFrequency: { hourly: 2 },
  CategoryValueSleepAnalysis: {},
  saveWorkoutSample: async (...workout: unknown[]) => mockSave(...workout),
  // Like the native module, this removes all listeners.
  configureBackgroundTypes: async (types: string[]) => {
    mockObserved.clear();
    for (const type of types) mockObserved.set(type, undefined);
  },
  clearBackgroundTypes: async () => mockObserved.clear(),
  subscribeToChanges: (type: string, listener: () => void) => {
    mockObserved.set(type, listener);
    return { remove: () => mockObserved.set(type, undefined) };
  },
  queryQuantitySamples: async (type: string, { unit = 'kPa' }) => {
    const rate = { 'count/min': 62.00000000000001 };
    const values = type.endsWith('Systolic') ? { mmHg: 120, kPa: 16 } : { mmHg: 80, kPa: 10.7, ...rate };
    return [{ startDate: new Date(2026, 4, 20, 7), quantity: values[unit as 'kPa'] }];
  },
  queryCorrelationSamples: async () => [
    {
      startDate: new Date(2026, 4, 20, 7),
      objects: [
        { quantityType: 'HKQuantityTypeIdentifierBloodPressureSystolic', quantity: 16 },
        { quantityType: 'HKQuantityTypeIdentifierBloodPressureDiastolic', quantity: 10.7 },
      ],
    },
  ],
}));

const change = (type: string) => mockObserved.get(`HKQuantityTypeIdentifier${type}`)?.();

test('reports changes until nothing is watched any more', async () => {
  const onChange = jest.fn();
  await healthKitStore.watch(['step', 'bodyWeight'], jest.fn());
  await healthKitStore.watch(['step', 'calorieOut'], onChange);
  await new Promise(setImmediate);
  for (const type of ['StepCount', 'BodyMass', 'BasalEnergyBurned']) change(type);
  expect(onChange.mock.calls).toEqual([['step'], ['calorieOut']]);
  await healthKitStore.watch([], onChange);
  change('StepCount');
  expect(onChange).toHaveBeenCalledTimes(2);
});

test('reads blood pressure in millimetres of mercury, whatever unit the user has chosen', async () => {
  const readings = await healthKitStore.read('bloodPressure', new Date(0), new Date());
  expect(readings).toEqual([{ date: '2026-05-20 07:00:00', systolic: 120, diastolic: 80 }]);
});

test('rounds heart rates to whole beats', async () => {
  const readings = await healthKitStore.read('restingHeartRate', new Date(0), new Date());
  expect(readings).toMatchObject([{ quantity: 62 }]);
});

test('stores the time that the user has exercised, without a pause over night', async () => {
  const evening = new Date(2026, 4, 20, 18).getTime();
  const startDate = evening / 1000;
  const run = { activityType: 11, activityTitle: 'Intervals', startDate, endDate: startDate + 50_000, duration: 1200 };
  await healthKitStore.storeWorkout(run);
  const [, , start, end] = mockSave.mock.calls[0];
  expect([start, end]).toEqual([new Date(evening), new Date(evening + 1_200_000)]);
});
