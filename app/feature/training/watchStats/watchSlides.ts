/*
 * Holds the content of the two slide rows: what the watch app can do, and the watch faces to
 * choose from. `WatchBanner` shows the first list as plain slides and `WatchFacePicker` the second
 * as selectable ones. Both use the same item type, and the faces add the `name` that is sent to
 * the watch.
 */
import type { ImageSourcePropType } from 'react-native';

/**
 * Only the id and the picture are required, and `WatchSlide` leaves out the texts that are
 * missing. The first info slide is just a picture.
 */
export type WatchSlideItem = {
  /**
   * Serves as the list key, so it must be unique within its list. The two lists are never mixed,
   * so both can count from 1.
   */
  id: number;
  /**
   * The paths in `require` must be literal strings, because the bundler resolves them at build
   * time.
   */
  picture: ImageSourcePropType;
  header?: string;
  /**
   * May contain `\n` to choose where the line breaks, as in "View your daily \nthings to do".
   */
  title?: string;
  description?: string;
};

/** What the watch app can do. */
export const infoList: WatchSlideItem[] = [
  { id: 1, picture: require('@/assets/made/appleWatch/startedStreak.png') },
  {
    id: 2,
    picture: require('@/assets/made/appleWatch/outdoor.png'),
    header: 'Run Outdoor',
    title: 'Start a run or walk \nright from the watch',
    description: 'You can leave your phone behind and use only your watch.',
  },
  {
    id: 3,
    picture: require('@/assets/made/appleWatch/thingsToDo.png'),
    header: 'Today',
    title: 'View your daily \nthings to do',
    description: 'Complete any workout, habit or cardio scheduled by your trainer',
  },
  {
    id: 4,
    picture: require('@/assets/made/appleWatch/intervalWorkout.png'),
    header: 'Interval Workout',
    title: 'Follow along with \ninterval workouts',
    description: 'Work out hands-free with guidance from your watch.',
  },
  {
    id: 5,
    picture: require('@/assets/made/appleWatch/dailyActivity.png'),
    header: 'Daily Activity',
    title: 'Wear it during\nthe day',
    description: 'Track your steps and daily caloric burn as you go about your activities.',
  },
  {
    id: 6,
    picture: require('@/assets/made/appleWatch/battery.png'),
    header: 'Battery',
    title: 'Charge it \nbefore bed',
    description: 'Use your downtime while having dinner or unwinding after work to recharge for sleep tracking.',
  },
  {
    id: 7,
    picture: require('@/assets/made/appleWatch/sleep.png'),
    header: 'Sleep tracking',
    title: 'Wear it to sleep',
    description:
      'Ensure you have the latest mobile app version 7.0 or above. The watch app is bundled with the iOS app and will automatically install on the watch.',
  },
];

/** The ids of the watch faces on the watch. */
export const WatchFaces = {
  StepByStep: 'step_by_step',
  Walker: 'walker',
  EasyStart: 'easy_start',
  Monochromatic: 'monochromatic',
} as const;

/**
 * The order here is the order on the screen. The picker starts with id 1 selected, so a face with
 * that id must exist and should stay first. When a face is added, its name is looked up by id: 2
 * gives "walker". `name` is typed as a plain string, so the compiler doesn't notice a misspelt
 * literal; taking it from `WatchFaces` avoids that.
 */
export const watchFacesInfoList: (WatchSlideItem & { name: string })[] = [
  {
    id: 1,
    name: WatchFaces.StepByStep,
    picture: require('@/assets/made/appleWatch/stepByStep.png'),
    title: 'Step by step',
    description:
      'Fitness doesn’t have to be hard. Keep up with your workouts, habits, and close your activity rings - the results may surprise you!',
  },
  {
    id: 2,
    name: WatchFaces.Walker,
    picture: require('@/assets/made/appleWatch/walker.png'),
    title: 'Walker',
    description:
      'If you love going for walks, this watch face is for you. Track your activities and steps, and easily access the Quillmoor app.',
  },
  {
    id: 3,
    name: WatchFaces.EasyStart,
    picture: require('@/assets/made/appleWatch/easyStart.png'),
    title: 'Easy start',
    description:
      'Staying on top of your training and nutrition is a breeze. Complete scheduled workouts and monitor your macros all in one place.',
  },
  {
    id: 4,
    name: WatchFaces.Monochromatic,
    picture: require('@/assets/made/appleWatch/monochromatic.png'),
    title: 'Monochromatic',
    description:
      'Everything you need, only more discreet. Access your daily progress stats, scheduled activities and habits, or start a cardio activity.',
  },
];
