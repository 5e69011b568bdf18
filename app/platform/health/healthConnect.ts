import {
  aggregateRecord,
  ExerciseType,
  getChanges,
  getGrantedPermissions,
  getSdkStatus,
  initialize,
  openHealthConnectDataManagement,
  openHealthConnectSettings,
  type ReadRecordsResult,
  type RecordResult,
  readRecords,
  requestPermission,
  revokeAllPermissions,
  SleepStageType,
} from 'react-native-health-connect';
import { open } from '@/platform/links/links';
import { system } from '@/platform/system/system';
import { noHealthConnect } from './noHealthConnect';
import { REQUEST_RECORD_TYPES } from './recordTypes';
import {
  type HealthConnectBridge,
  type HealthConnectFields,
  type HealthConnectSum,
  type HealthWindow,
  SDK_STATUS,
  type SdkStatus,
} from './types';

const PROVIDER = 'com.google.android.apps.healthdata';

const nameIn = (table: Record<string, number>, value: number) =>
  Object.keys(table).find((name) => table[name] === value) ?? 'UNKNOWN';

/** Converts a record from the library to the app's own fields. */
const shapes: { [Type in keyof HealthConnectFields]: (record: RecordResult<Type>) => HealthConnectFields[Type] } = {
  Steps: ({ count }) => ({ count }),
  Weight: ({ weight }) => ({ kilograms: weight.inKilograms }),
  BodyFat: ({ percentage }) => ({ percentage }),
  BloodPressure: ({ systolic, diastolic }) => ({
    systolic: systolic.inMillimetersOfMercury,
    diastolic: diastolic.inMillimetersOfMercury,
  }),
  RestingHeartRate: ({ beatsPerMinute }) => ({ beatsPerMinute }),
  SleepSession: ({ stages = [] }) => ({
    stages: stages.map(({ stage, startTime, endTime }) => ({
      stage: nameIn(SleepStageType, stage),
      startTime,
      endTime,
    })),
  }),
  ExerciseSession: ({ exerciseType }) => ({ exerciseType: nameIn(ExerciseType, exerciseType) }),
  HeartRate: ({ samples }) => ({ samples: samples.map(({ beatsPerMinute }) => ({ beatsPerMinute })) }),
};

const within = ({ startDate, endDate }: HealthWindow) => ({
  timeRangeFilter: {
    operator: 'between' as const,
    startTime: new Date(startDate).toISOString(),
    endTime: new Date(endDate).toISOString(),
  },
});

const timesOf = (record: object) => {
  const { time = '', startTime = time, endTime = startTime } = record as Record<string, string | undefined>;
  return { startTime, endTime };
};

type Sum = (window: HealthWindow, onlyMeasured?: boolean) => Promise<number | undefined>;
const sums: Record<HealthConnectSum, Sum> = {
  Steps: async (window) => (await aggregateRecord({ recordType: 'Steps', ...within(window) })).COUNT_TOTAL,
  ActiveCaloriesBurned: async (window, onlyMeasured) => {
    const found = await aggregateRecord({ recordType: 'ActiveCaloriesBurned', ...within(window) }).catch((error) => {
      // The user may have granted access only to the total.
      if (error.code === 'PERMISSION_ERROR') return undefined;
      throw error;
    });
    return onlyMeasured && !found?.dataOrigins.length ? undefined : found?.ACTIVE_CALORIES_TOTAL?.inKilocalories;
  },
  TotalCaloriesBurned: async (window, onlyMeasured) => {
    const { ENERGY_TOTAL: total, dataOrigins } = await aggregateRecord({
      recordType: 'TotalCaloriesBurned',
      ...within(window),
    });
    // Health Connect always returns a total, because it adds the calories that a body burns at rest. So check whether any app
    // has measured calories.
    const isUsable =
      !onlyMeasured || dataOrigins.length || (await sums.ActiveCaloriesBurned(window, true)) !== undefined;
    return isUsable ? total?.inKilocalories : undefined;
  },
  Distance: async (window) => {
    const { DISTANCE: total } = await aggregateRecord({ recordType: 'Distance', ...within(window) });
    return total?.inKilometers;
  },
};

const toTypes = (permissions: { accessType: string; recordType: string }[]) =>
  permissions.flatMap(({ accessType, recordType }) => {
    // Leave out the permission for background access, which has no record type.
    const type = REQUEST_RECORD_TYPES.find((one) => one === recordType);
    return accessType === 'read' && type ? { recordType: type } : [];
  });

const redirectToPlayStore = () =>
  open(`market://details?id=${PROVIDER}&url=healthconnect%3A%2F%2Fonboarding`).catch(() =>
    open(`https://play.google.com/store/apps/details?id=${PROVIDER}`),
  );

/**
 * Opens a page of Health Connect. If Health Connect isn't installed, opens the Play Store instead, because the page
 * would crash the app.
 */
const openHere = async (openPage: () => void) =>
  (await getSdkStatus()) === SDK_STATUS.SDK_AVAILABLE ? openPage() : redirectToPlayStore();

/** The bridge to Android's Health Connect. */
const bridge: HealthConnectBridge = {
  isSupported: true,
  checkAvailability: async () => (await getSdkStatus()) as SdkStatus,
  redirectToPlayStore,
  initialize: () => initialize(),
  requestPermissions: async (types) =>
    toTypes(
      await requestPermission(
        [...types, 'BackgroundAccessPermission' as const].map((recordType) => ({ accessType: 'read', recordType })),
      ),
    ),
  async grantedPermissions() {
    // After a restart, the library may not have been initialized yet.
    await initialize();
    return toTypes(await getGrantedPermissions());
  },
  async revokePermissions() {
    if (await initialize()) await revokeAllPermissions();
  },
  async read(type, window) {
    const records: RecordResult<typeof type>[] = [];
    let pageToken: string | undefined;
    do {
      const page: ReadRecordsResult<typeof type> = await readRecords(type, { ...within(window), pageToken });
      records.push(...page.records);
      pageToken = page.pageToken;
    } while (pageToken);
    return records.map((record) => {
      const { metadata } = record as { metadata?: { id?: string; dataOrigin?: string } };
      return { id: metadata?.id, dataOrigin: metadata?.dataOrigin, ...timesOf(record), ...shapes[type](record) };
    });
  },
  sum: (type, ...asked) => sums[type](...asked),
  async readChanges(types, token) {
    let changesToken = token || undefined;
    let hasChanged = false;
    for (;;) {
      const asked = changesToken ? { changesToken } : { recordTypes: [...types] };
      const { changesTokenExpired, deletionChanges, hasMore, nextChangesToken, upsertionChanges } =
        await getChanges(asked);
      hasChanged ||= upsertionChanges.length + deletionChanges.length > 0;
      if (changesTokenExpired || !hasMore) return { changesTokenExpired, hasChanged, nextChangesToken };
      changesToken = nextChangesToken;
    }
  },
  openSettings: () => openHere(openHealthConnectSettings),
  openDataManagement: () => openHere(openHealthConnectDataManagement),
};

/** The first Android version that supports Health Connect. */
const OLDEST = 9;

export const healthConnect =
  system.isAndroid && Number.parseInt(system.version, 10) >= OLDEST ? bridge : noHealthConnect;
