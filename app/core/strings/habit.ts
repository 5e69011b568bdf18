import { appConstants } from '@/core/server/constants';

export const habit = {
  banner: {
    text: 'Hint: focus on 3 or fewer habits at a time and practice them for at least 6 weeks to cement them in.',
    moreButton: 'More..',
    url: `${appConstants.helpCenterLink}/hc/en-us/articles/360039264751`,
  },
  title: {
    headerTitle: 'Add New Habit',
    editTitle: 'Edit Habit',
    newCustom: 'New custom habit',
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
    perMeal: 'AT EACH MEAL',
    examplesOf: (portion: string) => `Examples of ${portion.toLowerCase()}`,
    meals: (count: number) => (count === 1 ? '1 meal' : `${count} meals`),
    mealsNotSet: 'Not set',
  },
  name: {
    label: 'NAME OF HABIT',
    placeholder: 'E.g., Eat omega-3 oils',
    usedBefore: 'Used before',
  },
  practice: {
    whenToPractice: 'When to Practice',
    startDate: 'Start Date',
    duration: 'Duration',
    daysOfTheWeek: 'Days of the week',
    weeks: (count: number) => (count > 1 ? `${count} weeks` : `${count} week`),
    everyday: 'Everyday',
    weekdays: 'Weekdays',
    weekends: 'Weekends',
    chooseDay: 'Choose at least one day',
  },
  track: {
    alertText: 'Delete entire habit?',
    alertSubText: 'This will remove all dates scheduled.\nTo drop certain days, edit the habit.',
  },
  error: {
    alreadyScheduledTitle: 'Habit already scheduled',
    alreadyScheduledDescription:
      'The same habit has already been scheduled. Start this block later, or extend the other block’s end date.',
  },
  list: {
    upcoming: 'Upcoming Habits',
    viewProgress: 'View progress',
    from: (start: string) => `From ${start}`,
    until: (end: string) => `Until ${end}`,
    completion: 'Completion',
    current: 'Current streak',
    longest: 'Longest streak',
    unit: (count: number) => (count === 1 ? ' day' : ' days'),
  },
  streakHeader: {
    longest: 'You are on your longest streak. Keep going!',
    none: 'Start a new streak by completing this habit.',
    first: 'You started a new streak!',
    toGo: (days: number) => `${days} more day${days > 1 ? 's' : ''} to go to break your longest streak!`,
  },
  nullScreen: {
    past: {
      title: 'No past habits',
      trainer: (name: string) =>
        `${name} hasn’t finished practicing any habits yet. Add some to their calendar now then check back here later.`,
      client: 'Any habits you practiced will appear here.',
    },
    current: {
      title: 'No goals or habits set up yet',
      client: 'Contact your trainer to set some goals and habits for you to work towards.',
    },
    upcoming: {
      title: 'No upcoming habits',
      text: (name: string) =>
        `Schedule habits in advance for ${name} to practice. ${name} will only see them when they become current.`,
    },
    /** Suggestions for a client who has no goal (`goal`), no habit (`habit`) or neither (`either`). */
    set: {
      goal: (name: string) => `Set a goal for ${name} to achieve so they can work towards.`,
      habit: (name: string) =>
        `Set a habit for ${name} to work towards by scheduling daily habits for them to practice.`,
      either: (name: string) => `Set a goal for ${name} to achieve by scheduling daily habits for them to practice.`,
    },
  },
  complete: 'COMPLETE',
  preview: { edit: 'Edit habit', deleteDay: 'Delete this day', progress: 'Progress' },
  progress: {
    tracked: 'Completed',
    missed: 'Missed',
    scheduled: 'Scheduled',
    notDue: 'Not scheduled',
    notLoaded: 'Unable to load this month',
    completed: 'Days completed',
    outOf: (due: number) => `of ${due} so far`,
    currentStreak: 'Current streak',
    longestStreak: 'Longest streak',
    day: (count: number) => (count === 1 ? 'day' : 'days'),
  },
  status: { scheduled: 'Scheduled', tracked: 'Completed' },
  streak: {
    current: 'Current streak',
    longest: 'Longest streak',
    days: (count: number) => (count === 1 ? '1 day' : `${count} days`),
    isLongest: 'You are on your longest streak. Keep going!',
  },
};
