import { WatchBridge } from '@/platform/watch/watch';

/** Tells the watch to reload the workout, since the message contains no exercises. */
const sendUpdateWorkoutDetails = (id: number) =>
  void WatchBridge.updateWorkoutDetails(JSON.stringify({ dailyWorkouts: [{ id }] }), 0, null).catch(() => undefined);

/** Messages to the watch that are sent outside a running workout. */
export const AppleWatch = { sendUpdateWorkoutDetails };

declare module '@/core/store/state' {
  interface Services {
    AppleWatch: typeof AppleWatch;
  }
}
