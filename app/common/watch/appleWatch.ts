import { WatchBridge } from '@/platform/watch/watch';

/** Without exercises in the message, the watch fetches the workout anew. */
const sendUpdateWorkoutDetails = (id: number) =>
  void WatchBridge.updateWorkoutDetails(JSON.stringify({ dailyWorkouts: [{ id }] }), 0, null).catch(() => undefined);

/** What the watch is told outside a running workout. */
export const AppleWatch = { sendUpdateWorkoutDetails };

declare module '@/core/store/state' {
  interface Services {
    AppleWatch: typeof AppleWatch;
  }
}
