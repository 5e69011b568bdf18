/*
 * Describes the illustrations for habits and for measuring portions by hand. Each habit is a scene
 * of two named images, and each measure is a single thing of size 120.
 */
import { scene, thing } from '../scene';
import type { PictureTable } from '../types';

/**
 * Most habit keys match those of 'targetIcons/habits' in calendar.ts, but three differ:
 * eatUntilAlmostFull, getYourStepsIn and practiceMindfulness are almostFull, getStepsIn and
 * mindfull there. One name therefore cannot serve both tables for these habits. The hands are a
 * table of their own under the key 'habits/hands', so they do not mix with the habits.
 */
export default {
  /** By kind of habit. */
  habits: {
    customHabit: scene('bullseye', 'sparkles'),
    eatProtein: scene('poultry-leg', 'egg'),
    eatGoodFat: scene('avocado', 'olive'),
    eatComplexCarb: scene('sheaf-of-rice', 'bread'),
    eatVeggie: scene('broccoli', 'carrot'),
    followPortionGuide: scene('fork-and-knife-with-plate', 'raised-hand'),
    practiceEatingSlowly: scene('bowl-with-spoon', 'turtle'),
    eatUntilAlmostFull: scene('pot-of-food', 'hourglass-not-done'),
    prepareYourOwnMeal: scene('cooking', 'green-salad'),
    drinkOnlyZeroCalorieDrink: scene('cup-with-straw', 'droplet'),
    abstainFromAlcohol: scene('wine-glass', 'prohibited'),
    takeAMoreActiveRoute: scene('bicycle', 'round-pushpin'),
    makeItEasierToWorkout: scene('backpack', 'running-shoe'),
    doAnEnjoyableActivity: scene('kite', 'beaming-face-with-smiling-eyes'),
    recruitSocialSupport: scene('handshake', 'speech-balloon'),
    rewardYourselfAfterAWorkout: scene('wrapped-gift', 'star'),
    prioritizeSelfCare: scene('bathtub', 'red-heart'),
    celebrateAWin: scene('trophy', 'party-popper'),
    digitalDetoxOneHourBeforeBed: scene('mobile-phone-off', 'crescent-moon'),
    practiceBedtimeRitual: scene('bed', 'candle'),
    getYourStepsIn: scene('running-shoe', 'footprints'),
    keepHydrated: scene('droplet', 'sun'),
    practiceMindfulness: scene('person-in-lotus-position', 'lotus'),
    journal: scene('notebook-with-decorative-cover', 'pen'),
    mealPrep: scene('bento-box', 'carrot'),
  },
  /** The measures for portions. */
  'habits/hands': {
    thumb: thing('thumbs-up', 120),
    fist: thing('oncoming-fist', 120),
    cup: thing('palm-up-hand', 120),
    palm: thing('raised-hand', 120),
  },
} satisfies PictureTable;
