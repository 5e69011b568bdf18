import { WatchBridge } from '@/platform/watch/watch';

/**
 * Tells the watch that the workout has changed. The message contains only the workout's id, so the watch must load the
 * exercises itself.
 */
const sendUpdateWorkoutDetails = (id: number) =>
  void WatchBridge.updateWorkoutDetails(JSON.stringify({ dailyWorkouts: [{ id }] }), 0, null).catch(() => undefined);

/** Messages to the watch that are sent outside a running workout. */
export const AppleWatch = { sendUpdateWorkoutDetails };

declare module '@/core/store/state' {
  interface Services {
    AppleWatch: typeof AppleWatch;
  }
}
