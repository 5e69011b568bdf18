import { cardioDistanceActivityNames } from './cardioDistanceActivityNames';

const activityName = (exerciseId: number) => cardioDistanceActivityNames[exerciseId] ?? 'activity';

export const summary = {
  congratulations: {
    title: {
      goal: 'Congratulations!\nYou just hit your goal!',
      plural: 'new personal bests!',
      one: 'new personal best!',
      pluralWithDot: 'new personal bests.',
      oneWithDot: 'new personal best.',
      fastestRun: (exerciseId: number) => `Fastest ${activityName(exerciseId)} ever!`,
      longestRun: (exerciseId: number) => `Longest ${activityName(exerciseId)} ever!`,
      heaviestWeight: {
        maxWeight: () => 'Heaviest weight ever!',
        maxLoad: () => 'Max volume ever!',
        maxLoadWeight: (exerciseName: string) => `Heaviest ${exerciseName} ever!`,
        maxLoadTimeWeight: (exerciseName: string) => `Best ${exerciseName} ever!`,
        oneRepMax: () => 'Heaviest 1RM ever!',
        threeRepMax: () => 'Heaviest 3RM ever!',
        fiveRepMax: () => 'Heaviest 5RM ever!',
        tenRepMax: () => 'Heaviest 10RM ever!',
      },
      maxReps: 'Max reps ever!',
      fastestTime: {
        minTime: () => 'Fastest time ever!',
      },
      longestTime: {
        maxTime: () => 'Longest time ever!',
        maxLoadTime: (exerciseName: string) => `Longest ${exerciseName} ever!`,
      },
    },
    subtitle: {
      first: 'You’re off to a great start!',
      milestone: 'Take a moment to celebrate this milestone. Your hard work and consistency have paid off.',
      goal: 'Awesome job! But don’t stop now. Use this momentum to help you crush the next goal!',
      default: 'Congratulations! Your hard work paid off.',
      achieved: (count: number) => `You’ve achieved your new personal record${count > 1 ? 's' : ''}!`,
      milestoneWithPB: 'Awesome job!',
      milestoneTimeCardio: (seconds: number) =>
        `Keep up the good work! You will earn your next badge when you hit ${seconds / 3600} hours.`,
      milestoneDistanceCardio: (distance: number | string, unit: string) =>
        `Keep up the good work! You will earn your next badge when you hit ${distance} ${unit}.`,
    },
  },
  completed: {
    title: ['Keep it up!', 'Awesome!', 'Stay consistent!', 'Great job!'],
    subtitle: {
      cardioFirst: 'cardio session completed',
      cardio: 'cardio sessions completed',
      workout: 'workouts completed',
    },
  },
  share: 'Share',
};
