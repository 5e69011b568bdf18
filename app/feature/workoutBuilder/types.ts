/** The kinds of workout that can be built. */
export const Types = {
  Regular: 'workoutRegular',
  Circuit: 'workoutCircuit',
  Interval: 'workoutInterval',
} as const;
export type WorkoutKind = (typeof Types)[keyof typeof Types];
