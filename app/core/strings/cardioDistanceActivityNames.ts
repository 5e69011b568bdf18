/** The name of each activity in texts about records ("Fastest run ever!"), by its id in the exercise library. */
export const cardioDistanceActivityNames: Record<number, string> = {
  132: 'elliptical workout',
  134: 'stair climb',
  135: 'row',
  136: 'walk',
  137: 'run',
  243: 'ride',
  327: 'activity',
  3008: 'swim',
  3009: 'hike',
  3010: 'jump rope session',
  3019: 'ski run',
  3020: 'snowboard run',
  3028: 'paddle',
  3043: 'skate',
};
