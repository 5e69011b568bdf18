/** What a workout keeps of the watch's measurements. Energy is in calories, heart rates are in beats per minute. */
export type WatchedStats = {
  avgHeartRate: number | null;
  maxHeartRate: number | null;
  activeCalories: number;
  /** With those that the body burns at rest. */
  calories: number | null;
};
