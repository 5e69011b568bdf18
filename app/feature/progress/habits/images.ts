import { HABIT_TYPES, type HabitType, type PortionType } from '@/feature/progress/habits/types';
import { calendarImages } from '@/feature/schedule/calendar/images';

const pictures: Record<HabitType, number> = {
  customHabit: require('@/assets/made/habits/customHabit.png'),
  eatProtein: require('@/assets/made/habits/eatProtein.png'),
  eatGoodFat: require('@/assets/made/habits/eatGoodFat.png'),
  eatComplexCarb: require('@/assets/made/habits/eatComplexCarb.png'),
  eatVeggie: require('@/assets/made/habits/eatVeggie.png'),
  followPortionGuide: require('@/assets/made/habits/followPortionGuide.png'),
  practiceEatingSlowly: require('@/assets/made/habits/practiceEatingSlowly.png'),
  eatUntilAlmostFull: require('@/assets/made/habits/eatUntilAlmostFull.png'),
  prepareYourOwnMeal: require('@/assets/made/habits/prepareYourOwnMeal.png'),
  drinkOnlyZeroCalorieDrink: require('@/assets/made/habits/drinkOnlyZeroCalorieDrink.png'),
  abstainFromAlcohol: require('@/assets/made/habits/abstainFromAlcohol.png'),
  takeAMoreActiveRoute: require('@/assets/made/habits/takeAMoreActiveRoute.png'),
  makeItEasierToWorkout: require('@/assets/made/habits/makeItEasierToWorkout.png'),
  doAnEnjoyableActivity: require('@/assets/made/habits/doAnEnjoyableActivity.png'),
  recruitSocialSupport: require('@/assets/made/habits/recruitSocialSupport.png'),
  rewardYourselfAfterAWorkout: require('@/assets/made/habits/rewardYourselfAfterAWorkout.png'),
  prioritizeSelfCare: require('@/assets/made/habits/prioritizeSelfCare.png'),
  celebrateAWin: require('@/assets/made/habits/celebrateAWin.png'),
  digitalDetoxOneHourBeforeBed: require('@/assets/made/habits/digitalDetoxOneHourBeforeBed.png'),
  practiceBedtimeRitual: require('@/assets/made/habits/practiceBedtimeRitual.png'),
  getYourStepsIn: require('@/assets/made/habits/getYourStepsIn.png'),
  keepHydrated: require('@/assets/made/habits/keepHydrated.png'),
  practiceMindfulness: require('@/assets/made/habits/practiceMindfulness.png'),
  journal: require('@/assets/made/habits/journal.png'),
  mealPrep: require('@/assets/made/habits/mealPrep.png'),
};

const icons = calendarImages.targetIcons.habit;

// An unknown type gets the picture of a custom habit.
export const getHabitPicture = (type: string) => pictures[type as HabitType] ?? pictures[HABIT_TYPES.customHabit];
/** The icon for a row. It has the colour of the text beside it. */
export const getHabitIcon = (type: string) => icons[type] ?? icons[HABIT_TYPES.customHabit];

/** The pictures of the hands that measure portions. */
export const handImages: Record<PortionType, number> = {
  protein: require('@/assets/made/habits/hands/palm.png'),
  veggies: require('@/assets/made/habits/hands/fist.png'),
  carbs: require('@/assets/made/habits/hands/cup.png'),
  fat: require('@/assets/made/habits/hands/thumb.png'),
};
