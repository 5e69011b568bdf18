import { appConstants } from '@/core/server/constants';

export const habit = {
  banner: {
    text: 'Hint: focus on 3 or fewer habits at a time and practice them for at least 6 weeks to cement them in.',
    moreButton: 'More..',
    url: `${appConstants.helpCenterLink}/hc/en-us/articles/360039264751`,
  },
  title: {
    headerTitle: 'Add New Habit',
    masterCustom: 'MASTER CUSTOM HABITS',
    hq: 'HQ HABITS',
    nutrtionPortionGuides: 'NUTRITION PORTION GUIDES',
    nutrition: 'NUTRITION',
    activeLiving: 'ACTIVE LIVING / MOVEMENT',
    mindfulness: 'MINDFULNESS',
    sleep: 'SLEEP',
  },
  nutrtionPortionGuides: {
    numberOfMeals: 'Number of meals',
    handFistPortionGuide: 'Hand/Fist Portion Guides',
    showHandFistPortionGuide: 'Show Hand/Fist Portion Guide',
    showHandFistPortionGuideDescription:
      'While tracking this habit, a hand/fist portion guide is displayed for guidance.',
    carbs: 'Carbs',
    protein: 'Protein',
    fat: 'Fat',
    veggies: 'Veggies',
  },
  practice: {
    whenToPractice: 'When to Practice',
    startDate: 'Start Date',
    duration: 'Duration',
    daysOfTheWeek: 'Days of the week',
  },
  track: {
    alertText: 'Delete entire habit?',
    alertSubText: 'This will remove all dates scheduled.\nTo drop certain days, edit the habit.',
  },
  error: {
    alreadyScheduledTitle: 'Habit already scheduled',
    alreadyScheduledDescription:
      'The same habit has already been scheduled.  Start this block later, or extend the other block’s end date.',
  },
  complete: 'COMPLETE',
  status: { scheduled: 'Scheduled', tracked: 'Completed' },
  streak: {
    current: 'Current streak',
    longest: 'Longest streak',
    days: (count: number) => (count === 1 ? '1 day' : `${count} days`),
    isLongest: 'You are on your longest streak. Keep going!',
  },
};
