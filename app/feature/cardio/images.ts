import { CardioTypes } from '@/feature/cardio/types';

/** The picture of each activity, by the id of its exercise. */
export const calendarIcons: Record<number, number | undefined> = {
  [CardioTypes.elliptical]: require('@/assets/made/cardio/elliptical.png'),
  [CardioTypes.stair]: require('@/assets/made/cardio/stairs.png'),
  [CardioTypes.rowing]: require('@/assets/made/cardio/row.png'),
  [CardioTypes.walking]: require('@/assets/made/cardio/walk.png'),
  [CardioTypes.running]: require('@/assets/made/cardio/run.png'),
  [CardioTypes.cycling]: require('@/assets/made/cardio/ride.png'),
  [CardioTypes.general]: require('@/assets/made/cardio/other.png'),
  [CardioTypes.swimming]: require('@/assets/made/cardio/swim.png'),
  [CardioTypes.hiking]: require('@/assets/made/cardio/hike.png'),
  [CardioTypes.jumpRope]: require('@/assets/made/cardio/jumpRope.png'),
};
