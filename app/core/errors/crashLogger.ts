import { crashReporter } from '@/platform/crashReporter/crashReporter';
import { system } from '@/platform/system/system';

const ignore = () => undefined;

const toError = (value: unknown) => {
  if (value instanceof Error) return value;
  if (typeof value === 'string') return new Error(value || 'error with empty string reported');
  return new Error('error is not an instance of Error or string');
};

/** Sends errors and logs to the crash reporter. No other code uses the reporter directly. These functions never fail. */
export const crashLogger = {
  log: (message: string) => crashReporter.log(message),
  recordError: (error: unknown) => crashReporter.recordError(toError(error)),
  crash: () => crashReporter.crash(),

  /** Resolves at once, without waiting for the reporter. */
  async setUserId(id: number | string) {
    crashReporter.setUserId(String(id)).catch(ignore);
    return null;
  },
  async setClientId(id: number | string) {
    await crashReporter.setAttribute('clientId', String(id)).catch(ignore);
    return null;
  },
  async clearTrackingInfo() {
    await Promise.all([crashLogger.setUserId(''), crashLogger.setClientId('')]);
  },

  logAction: (type: string) => crashReporter.log(`ACTION type: [${type}]`),
};

crashReporter.setAttribute('appCode', system.bundleId).catch(ignore);
