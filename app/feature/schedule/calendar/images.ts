/** One icon for scheduled items and one for completed items. */
const workout = {
  icon: require('@/assets/made/status/icScheduledworkout.png'),
  trackedIcon: require('@/assets/made/status/icWorkoutTracked.png'),
};
const bodyStats = {
  icon: require('@/assets/made/status/icStatscheduled.png'),
  trackedIcon: require('@/assets/made/status/icStatsTracked.png'),
};
const appointment = require('@/assets/made/status/appointment.png');
const groupClass = require('@/assets/made/status/groupClass.png');
const appointmentRedesign = require('@/assets/made/calendar/appointment.png');
const classRedesign = require('@/assets/made/calendar/fitnessClass.png');

export const calendarImages = {
  workout,
  cardio: {
    icon: require('@/assets/made/status/icCardioScheduled.png'),
    trackedIcon: require('@/assets/made/status/icCariotracked.png'),
  },
  bodyStats,
  photos: {
    icon: require('@/assets/made/status/icProgressphotoscheduled.png'),
    trackedIcon: require('@/assets/made/status/icPhotoTracked.png'),
  },
  meals: {
    icon: require('@/assets/made/status/icNutrition.png'),
    trackedIcon: require('@/assets/made/status/icNutritionTracked.png'),
  },
  habit: {
    icon: require('@/assets/made/status/icHabitScheduled.png'),
    trackedIcon: require('@/assets/made/status/icHabitTracked.png'),
  },
  appointment: { icon: appointment, trackedIcon: appointment },
  groupClass: { icon: groupClass, trackedIcon: groupClass },
  customForm: bodyStats,
  fms: {
    icon: require('@/assets/made/calendar/icFmsScheduled.png'),
    trackedIcon: require('@/assets/made/calendar/icFmsTracked.png'),
  },
  externalBooking: { icon: require('@/assets/made/status/externalEvent.png') },
  totalRedesignIcon: {
    icon: require('@/assets/made/calendar/untracked.png'),
    trackedIcon: require('@/assets/made/calendar/tracked.png'),
  },
  appointmentRedesign: { icon: appointmentRedesign, untrackedIcon: appointmentRedesign },
  classRedesign: { icon: classRedesign, untrackedIcon: classRedesign },
  add: require('@/assets/made/calendar/add.png'),
  /** The icons at the end of a row. They show what kind of item it is, for example a kettlebell for a workout. */
  targetIcons: {
    workout: require('@/assets/made/targetIcons/kettlebell-only.png'),
    cardio: require('@/assets/made/targetIcons/custom-goal.png'),
    bodyStats: require('@/assets/made/targetIcons/body-weight.png'),
    photos: require('@/assets/made/targetIcons/photos.png'),
    meals: require('@/assets/made/targetIcons/on-white.png'),
    fms: require('@/assets/made/targetIcons/fms.png'),
    appointment: require('@/assets/made/targetIcons/calendar-regular.png'),
    customFormIcons: require('@/assets/made/targetIcons/custom-form.png'),
    totalRedesignIcon: require('@/assets/made/calendar/nextArrow.png'),
    habit: {
      customHabit: require('@/assets/made/targetIcons/habits/customHabit.png'),
      eatProtein: require('@/assets/made/targetIcons/habits/eatProtein.png'),
      eatGoodFat: require('@/assets/made/targetIcons/habits/eatGoodFat.png'),
      eatComplexCarb: require('@/assets/made/targetIcons/habits/eatComplexCarb.png'),
      eatVeggie: require('@/assets/made/targetIcons/habits/eatVeggie.png'),
      followPortionGuide: require('@/assets/made/targetIcons/habits/followPortionGuide.png'),
      practiceEatingSlowly: require('@/assets/made/targetIcons/habits/practiceEatingSlowly.png'),
      eatUntilAlmostFull: require('@/assets/made/targetIcons/habits/almostFull.png'),
      prepareYourOwnMeal: require('@/assets/made/targetIcons/habits/prepareYourOwnMeal.png'),
      drinkOnlyZeroCalorieDrink: require('@/assets/made/targetIcons/habits/drinkOnlyZeroCalorieDrink.png'),
      abstainFromAlcohol: require('@/assets/made/targetIcons/habits/abstainFromAlcohol.png'),
      takeAMoreActiveRoute: require('@/assets/made/targetIcons/habits/takeAMoreActiveRoute.png'),
      makeItEasierToWorkout: require('@/assets/made/targetIcons/habits/makeItEasierToWorkout.png'),
      doAnEnjoyableActivity: require('@/assets/made/targetIcons/habits/doAnEnjoyableActivity.png'),
      recruitSocialSupport: require('@/assets/made/targetIcons/habits/recruitSocialSupport.png'),
      rewardYourselfAfterAWorkout: require('@/assets/made/targetIcons/habits/rewardYourselfAfterAWorkout.png'),
      prioritizeSelfCare: require('@/assets/made/targetIcons/habits/prioritizeSelfCare.png'),
      celebrateAWin: require('@/assets/made/targetIcons/habits/celebrateAWin.png'),
      digitalDetoxOneHourBeforeBed: require('@/assets/made/targetIcons/habits/digitalDetoxOneHourBeforeBed.png'),
      practiceBedtimeRitual: require('@/assets/made/targetIcons/habits/practiceBedtimeRitual.png'),
      getYourStepsIn: require('@/assets/made/targetIcons/habits/getStepsIn.png'),
      keepHydrated: require('@/assets/made/targetIcons/habits/keepHydrated.png'),
      practiceMindfulness: require('@/assets/made/targetIcons/habits/mindfull.png'),
      journal: require('@/assets/made/targetIcons/habits/journal.png'),
      mealPrep: require('@/assets/made/targetIcons/habits/mealPrep.png'),
    } as Record<string, number | undefined>,
  },
  /** The icons in the second line of a row. */
  subtitleElements: {
    comments: require('@/assets/made/calendar/subtitleElements/rpe-difficulty.png'),
    distance: require('@/assets/made/calendar/subtitleElements/rpe-difficulty_3.png'),
    time: require('@/assets/made/calendar/subtitleElements/rpe-difficulty_2.png'),
    rpe: require('@/assets/made/calendar/subtitleElements/rpe-difficulty_4.png'),
  },
};
