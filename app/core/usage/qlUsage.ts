/*
 * Gathers the event names, the platform label and the app version into one object that epics
 * receive as a service.
 */
import { appVersion } from '@/core/server/appVersion';
import { EVENT_ACTION, EVENT_FROM, WIDGETS } from '@/core/usage/types';
import { system } from '@/platform/system/system';

export const QlUsage = {
  EVENT_ACTION,
  EVENT_FROM,
  WIDGETS,
  EVENT_PLATFORM: system.isIOS ? 'iOS' : 'Android',
  appVersion,
} as const;

declare module '@/core/store/state' {
  interface Services {
    QlUsage: typeof QlUsage;
  }
}
