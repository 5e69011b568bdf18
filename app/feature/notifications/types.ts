/** The names by which pushes, and links that stand for one, say what they open. */
export const PUSH_ACTIONS = {
  DAILYWORKOUT_OPEN: 'dailyWorkout.open',
  MSG_OPEN: 'msg.open',
  LOGIN: 'login',
} as const;

/** The push token under which this device is known to the server; empty until it is registered. */
export type DeviceState = { token: string };

declare module '@/core/store/state' {
  interface RootState {
    device: DeviceState;
  }
}
