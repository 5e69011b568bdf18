/** The labels of personal bests. */
export const personalBests = {
  oneRepMax: '1 rep max',
  threeRepMax: '3 rep max',
  fiveRepMax: '5 rep max',
  tenRepMax: '10 rep max',
  estOneRepMax: 'Estimated 1 rep max',
  maxWeight: 'Heaviest weight',
  maxLoad: { strength: 'Max volume', timedStrength: 'Max weight over time' },
  maxReps: 'Most reps',
  maxSpeed: 'Top speed',
  maxDistance: 'Longest distance',
  maxTime: 'Longest time',
  minTime: 'Fastest time',
  maxLoadWeight: 'Heaviest weight held',
  maxLoadTime: 'Longest hold',
  maxLoadTimeWeight: ['Weight', 'Time'],
  pace: 'Best pace',
  /** The improvement over the previous personal best. */
  improvement: (change: string) => `${change} on your last best`,
} as const;
