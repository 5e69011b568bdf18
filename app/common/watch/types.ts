/** The watch's measurements as a workout stores them. Heart rates are in beats per minute. */
export type WatchedStats = {
  avgHeartRate: number | null;
  maxHeartRate: number | null;
  activeCalories: number;
  /** Includes the calories that the body burns at rest. */
  calories: number | null;
};
