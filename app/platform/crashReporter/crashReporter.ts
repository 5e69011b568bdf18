import { crash, getCrashlytics, log, recordError, setAttribute, setUserId } from '@react-native-firebase/crashlytics';
import type { CrashReporter } from './types';

export const crashReporter: CrashReporter = {
  log: (line) => log(getCrashlytics(), line),
  recordError: (error) => recordError(getCrashlytics(), error),
  crash: () => crash(getCrashlytics()),
  setUserId: async (id) => setUserId(getCrashlytics(), id),
  setAttribute: async (name, value) => setAttribute(getCrashlytics(), name, value),
};
