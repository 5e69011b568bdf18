import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';

/**
 * What users chose on this device and not for their account. Each setting holds the id of the user who made the choice,
 * so that the next one who signs in here doesn't inherit it.
 */
export const SettingKey = {
  healthKitPermission: 'healthKitPermission',
  healthConnectPermission: 'healthConnectPermission',
  hasRatedNpsBefore: 'hasRatedNpsBefore',
} as const;
type SettingKey = (typeof SettingKey)[keyof typeof SettingKey];
type Settings = Record<SettingKey, number | null>;

const PLACE = '@localUserSettings';
const unset: Settings = { healthKitPermission: null, healthConnectPermission: null, hasRatedNpsBefore: null };

const read = async (): Promise<Settings> => {
  const text = await storage.get(PLACE);
  try {
    return { ...unset, ...JSON.parse(text ?? '{}') };
  } catch (error) {
    crashLogger.log('Error parsing user settings');
    crashLogger.recordError(error);
    return unset;
  }
};

/** Every write rewrites them all, so they wait for one another. */
let lastWrite: Promise<unknown> = Promise.resolve();

export const LocalUserSettings = {
  /** Null as well when the storage fails. */
  getSetting: (key: SettingKey) =>
    read().then(
      (settings) => settings[key],
      () => null,
    ),

  /** Says whether it is stored. */
  setSetting(key: SettingKey, value: number | null): Promise<boolean> {
    const write = lastWrite
      .then(async () => storage.set(PLACE, JSON.stringify({ ...(await read()), [key]: value })))
      .then(
        () => true,
        () => false,
      );
    lastWrite = write;
    return write;
  },
};
