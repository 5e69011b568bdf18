/*
 * Builds the texts that praise a client for workouts, goals, habits, activities and records. Fixed
 * texts are strings, and texts that depend on a number or name are functions. Names of activities
 * are looked up by exercise id in the two imported tables, and an id without a name there gets the
 * general one. Verbs come from a table here or are put together from the activity's name.
 */
import { cardioActivityTitleNames } from './cardioActivityTitleNames';
import { cardioDistanceActivityNames } from './cardioDistanceActivityNames';

/** The praise for a client, by the number of completed workouts. */
const counts: Record<number, string | undefined> = {
  1: 'You’re off to a great start!',
  5: 'Keep up the great work!',
  10: 'You’re on a roll!',
  15: 'Look at you go!',
  20: 'Well done! Don’t stop now.',
  25: 'Woohoo! Now let’s double it!',
  50: 'You’re crushing it!',
  75: 'Give yourself a high five!',
  100: 'You make it look easy!',
  150: 'Amazing! Keep going!',
  200: 'Congratulations!',
  250: 'Keep up the great work! ',
  300: 'Amazing job!',
  350: 'Woohoo! Stick to it.',
  400: 'Amazing progress!',
  450: 'Bravo! Next stop: 500',
  500: 'Halfway to 1000! Go get it!',
  600: 'You’re crushing it!',
  700: 'Look at you go!',
  800: 'Outstanding work!',
  900: 'Give yourself a high five!',
  1000: 'Cue the confetti!',
  1200: 'Woohoo! Keep going!',
  1400: 'You’re crushing it!',
  1600: 'Out of this world!',
  1800: 'Woohoo! Amazing job!',
};

/** The verb for each activity, by its id in the exercise library. Other activities use "played" or "did". */
const verbs: Record<number, string | undefined> = {
  132: 'used the elliptical',
  134: 'climbed stairs',
  135: 'rowed',
  136: 'walked',
  137: 'ran',
  243: 'cycled',
  327: 'worked out',
  3008: 'swam',
  3009: 'hiked',
  3010: 'jumped rope',
  3011: 'played American football',
  3012: 'played Australian football',
  3019: 'skied',
  3020: 'snowboarded',
  3028: 'paddled',
  3030: 'did CrossFit',
  3032: 'danced',
  3033: 'did HIIT',
  3036: 'did sports',
  3043: 'skated',
  3044: 'surfed',
};
/**
 * The activities whose verb is "played" followed by their name in lower case. An entry in `verbs`
 * comes first and keeps its capitals, as in "played American football".
 */
const games = [3013, 3014, 3015, 3016, 3017, 3018, 3021, 3022, 3023, 3024, 3025, 3027, 3034, 3037, 3046];

/**
 * The id whose name stands in for a missing one. Both name tables need an entry for it, since
 * `activityVerb` calls `toLowerCase` on the result.
 */
const GENERAL = 327;
const activity = (exerciseID: number) => cardioActivityTitleNames[exerciseID] ?? cardioActivityTitleNames[GENERAL];
/**
 * The default covers a missing id, and `??` an id that has no distance name.
 */
const distanceActivity = (exerciseID = GENERAL) =>
  cardioDistanceActivityNames[exerciseID] ?? cardioDistanceActivityNames[GENERAL];

export const accomplishments = {
  hitWeightGoal: {
    title: 'Hit your goal weight!',
    // The words give the direction, so `change` has to be a positive amount: -3 would read "You
    // lost -3".
    lost: (change: number, unit: string) => `You lost ${change} ${unit} `,
    gained: (change: number, unit: string) => `You gained ${change} ${unit} in mass`,
  },
  hitTextGoal: {
    title: 'Hit your goal!',
    description: (goal: string) => `Completed ${goal}`,
  },
  cardioMilestone: {
    title: (name: string) => `Milestone ${name}`,
    // `verb` must be in the past tense to fit after "You": 'ran', 50 and 'hours' give "You ran for
    // 50 hours".
    description: (verb: string, amount: number, unit: string) => `You ${verb} for ${amount} ${unit}`,
    hours: 'hours',
  },
  firstWorkout: {
    // 1 gives "1st workout ever!" and 5 gives "5 workouts complete!".
    title: (finished: number) => (finished > 1 ? `${finished} workouts complete!` : '1st workout ever!'),
    // Only exact numbers have their own praise. 25 has one, but 30 gets "Congratulations!" rather
    // than the text for 25.
    description: (finished: number) => counts[finished] ?? 'Congratulations!',
  },
  habitStreak: {
    title: 'You are on a winning streak!',
    // A streak of 1 gives "Did 1 day of", and 3 gives "Did 3 days of".
    description: (streak: number, name: string) => `Did ${streak} day${streak > 1 ? 's' : ''} of ${name}!`,
  },
  brokenRecord: {
    title: 'New personal best!',
    // With an empty value, the record's name stands alone, without a colon.
    description: (record: string, value: string) => (value ? `${record}: ${value}` : record),
  },
  activityName: activity,
  // 137 gives "ran", and 3013 gives "played" with the activity's name. An id that is in none of
  // the tables gives "did" with the general name, not "worked out".
  activityVerb: (exerciseID: number) =>
    verbs[exerciseID] ?? `${games.includes(exerciseID) ? 'played' : 'did'} ${activity(exerciseID).toLowerCase()}`,
  badges: {
    maxWeight: 'Max weight',
    maxLoad: 'Max volume',
    maxReps: 'Max reps',
    // Without an id, the label uses the general distance name.
    maxSpeed: (exerciseID?: number) => `Fastest ${distanceActivity(exerciseID)}`,
    maxDistance: (exerciseID?: number) => `Longest ${distanceActivity(exerciseID)}`,
    longestTime: 'Longest time',
    fastestTime: 'Fastest time',
    maxHeld: 'Max held',
    oneRepMax: '1 rep max',
    threeRepMax: '3 rep max',
    fiveRepMax: '5 rep max',
    tenRepMax: '10 rep max',
    weightGoal: 'Weight goal',
  },
  board: {
    goalsAndHabits: 'GOALS & HABITS',
    workouts: 'WORKOUTS',
    activities: 'ACTIVITIES',
    personalBests: 'Personal bests',
    milestones: 'Milestones',
    lifetimeBadges: 'Lifetime badges',
  },
  /** The accessibility label of a badge. A badge without a title shows a number of workouts. */
  badge: (title: string, value?: number) => [title || (value ? 'Workouts' : 'Badge'), value].filter(Boolean).join(', '),
};
