import { REST_ALARM } from '@/common/workouts/restTimer';
import { crashLogger } from '@/core/errors/crashLogger';
import { alert } from '@/platform/alert/alert';
import { files } from '@/platform/files/files';
import { notifications } from '@/platform/notifications/notifications';
import { storage } from '@/platform/storage/storage';
import { forgetPages } from '@/platform/webView/forgetPages';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { ImageCache } from '@/ui/images/ImageCache';
import { closeSheets } from '@/ui/sheets/createSheet';

/**
 * The prefix of storage keys for data that is needed again after the app was closed: running timers, and the watch's last
 * values.
 */
const RUNNING = '@QMpersisted:';

const endTimers = async () => {
  const keys = await storage.keys();
  const alarms = keys.filter((key) => key.startsWith(REST_ALARM));
  for (const key of alarms) await notifications.cancel((await storage.get(key)) ?? '');
  await storage.remove(...alarms, ...keys.filter((key) => key.startsWith(RUNNING)));
};

/** Deletes the user's data outside the store, and closes open dialogs. */
export const clearDevice = () => {
  files.clear().catch(crashLogger.recordError);
  // Signs the user out on the web pages on which users connect partner apps. Otherwise the next user would be signed in there
  // as this user, and could connect this user's devices.
  forgetPages().catch(crashLogger.recordError);
  ImageCache.forget();
  endTimers().catch(crashLogger.recordError);
  notifications.clear().catch(crashLogger.recordError);
  notifications.setBadgeCount(0).catch(crashLogger.recordError);
  alert.dismissAll();
  alertPrompt.dismissAll();
  closeSheets();
};
