/** The labels of an activity's recorded values. */
export const cardioStats = {
  time: 'Time',
  hours: 'Hours',
  minutes: 'Minutes',
  seconds: 'Seconds',
  distance: 'Distance',
  avgSpeed: 'Avg speed',
  avgPace: 'Avg pace',
  maxSpeed: 'Max speed',
  calories: 'Calories',
  totalCalories: 'Total calories',
  activeCalories: 'Active calories',
  avgHeartRate: 'Avg heart rate',
  maxHeartRate: 'Max heart rate',
  level: 'Level',
  /** The label of a machine's level, by the activity's id in the exercise library. */
  levels: {
    132: 'Resistance',
    134: 'Level',
    135: 'Resistance',
    136: 'Incline',
    137: 'Incline',
    243: 'Resistance',
  } as Record<number, string>,
  timeUnits: { timeHours: 'h', timeMinutes: 'min', timeoutSeconds: 'sec' },
};
