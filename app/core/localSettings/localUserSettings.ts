import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';

/**
 * Settings of this device, not of the account. Each one stores the id of the user who set it, so that it doesn't apply to the
 * next user.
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

/** Each write replaces all settings, so writes must run one after the other. */
let lastWrite: Promise<unknown> = Promise.resolve();

export const LocalUserSettings = {
  /** Returns the id of the user who has set this setting, or `null` if the setting is missing or can't be read. */
  getSetting: (key: SettingKey) =>
    read().then(
      (settings) => settings[key],
      () => null,
    ),

  /** Returns whether the setting was stored. */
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
