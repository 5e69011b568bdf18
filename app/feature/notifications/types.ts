import { REMINDER_ACTION } from '@/feature/reminders/types';

/** The names by which pushes, and links that stand for one, say what they open. */
export const PUSH_ACTIONS = {
  DAILYWORKOUT_OPEN: 'dailyWorkout.open',
  MSG_OPEN: 'msg.open',
  LOGIN: 'login',
  LOCAL_OPEN_CALENDAR: REMINDER_ACTION.CALENDAR,
  LOCAL_OPEN_APPOINTMENT: REMINDER_ACTION.APPOINTMENT,
} as const;

/** What a notification carries that the phone shows by itself, such as a reminder. */
export type LocalData = {
  action?: unknown;
  /** Set on these notifications alone. */
  local?: unknown;
  /** The appointment that it reminds of. */
  eventID?: unknown;
};

/** The push token under which this device is known to the server; empty until it is registered. */
export type DeviceState = { token: string };

declare module '@/core/store/state' {
  interface RootState {
    device: DeviceState;
  }
}
