/*
 * Supplies the texts for celebrating results: congratulations on goals and personal bests,
 * streaks, completed sessions and sharing. Fixed texts are plain strings, while texts with a
 * number, unit or name are functions that return the finished sentence. Amounts and units go in as
 * they are passed, so rounding and the choice of unit lie with the caller. The one lookup is from
 * an exercise id to an activity name, which the run titles use. Nothing here keeps state, so the
 * entries can be read in any order.
 */
import { cardioDistanceActivityNames } from './cardioDistanceActivityNames';

/**
 * An id without an entry in the map gives the word 'activity', so the titles stay readable:
 * `fastestRun` then returns 'Fastest activity ever!' instead of containing 'undefined'.
 */
const activityName = (exerciseId: number) => cardioDistanceActivityNames[exerciseId] ?? 'activity';

export const summary = {
  congratulations: {
    title: {
      goal: 'Congratulations!\nYou just hit your goal!',
      // The direction only selects the verb, so the amount should be passed without a minus sign:
      // 'lose', 5 and 'kg' give 'You lost 5 kg and hit your goal!'.
      weightGoal: (direction: 'lose' | 'gain', amount: number, unit: string) =>
        `Congratulations!\nYou ${direction === 'lose' ? 'lost' : 'gained'} ${amount} ${unit} and hit your goal!`,
      /** The text for a number of completed workouts. It has no full stop, because other achievements can follow it. */
      milestone: (workouts: number) =>
        `Congratulations!\nYou’ve completed ${workouts > 1 ? `${workouts} workouts` : 'your 1st workout'}`,
      /**
       * The text for a total distance or time of an activity. It has no full stop, because other achievements can
       * follow it.
       */
      milestoneCardio: (amount: number, unit: string, activity: string) =>
        `Congratulations!\nYou’ve hit ${amount} ${unit} for ${activity}`,
      // Expects a phrase rather than a bare number. '2 ' followed by `plural` gives 'You set 2 new
      // personal bests!', so the ending comes from the fragments below.
      personalBests: (count: string) => `You set ${count}`,
      aPersonalBest: 'You set a new personal best!',
      plural: 'new personal bests!',
      one: 'new personal best!',
      pluralWithDot: 'new personal bests.',
      oneWithDot: 'new personal best.',
      fastestRun: (exerciseId: number) => `Fastest ${activityName(exerciseId)} ever!`,
      longestRun: (exerciseId: number) => `Longest ${activityName(exerciseId)} ever!`,
      heaviestWeight: {
        // Constant texts are functions here too, so each entry of this group is called, unlike the
        // plain string `maxReps`.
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
      lastMilestone: 'Keep up the good work!',
      // Takes seconds and shows hours without rounding: 36000 gives '10 hours' and 5400 gives '1.5
      // hours'.
      milestoneTimeCardio: (seconds: number) =>
        `Keep up the good work! You will earn your next badge when you hit ${seconds / 3600} hours.`,
      // The distance may be a string, so a caller can pass a number that it has already formatted.
      milestoneDistanceCardio: (distance: number | string, unit: string) =>
        `Keep up the good work! You will earn your next badge when you hit ${distance} ${unit}.`,
    },
  },
  units: { hours: 'hours', kilometers: 'kilometers', miles: 'miles' },
  streak: {
    title: {
      start: 'You started a new streak!',
      milestone: (days: number) => `You earned a ${days} day badge!`,
      winning: 'You are on a winning streak!',
    },
    subtitle: {
      start: 'Keep your winning streak going by completing your habit before noon the next day.',
      // The singular is used up to 1, so 1 gives '1 day long' and 12 gives '12 days long'.
      restart: (days: number) =>
        `Your longest streak was ${days} ${days > 1 ? 'days' : 'day'} long.\nTry to make a new record by completing your habit before noon the next day.`,
      milestone: 'Congrats on the great work! Show off your badge on Facebook or Instagram!',
      winning: 'Keep it going! Anything you can prepare today to set yourself up for success tomorrow?',
      // The leading space lets this sentence be appended directly to another subtitle.
      next: (days: number) => ` Your next level up is at ${days} days!`,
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
  shareTo: (target: string) => `Share to ${target}`,
  errorShare: 'Unable to share',
  /** The accessibility label of the badge's image. */
  badge: 'Badge',
};
