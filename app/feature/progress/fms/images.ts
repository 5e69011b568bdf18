import type { ImageSourcePropType } from 'react-native';
import type { FmsTest } from '@/feature/progress/fms/types';

const comingSoon = require('@/assets/made/fms/comingSoon.png');

export const fmsImages: Record<FmsTest | 'comment' | 'fmsScheduled', ImageSourcePropType> = {
  deepSquat: require('@/assets/made/fms/deepSquat.png'),
  hurdleStep: require('@/assets/made/fms/hurdleStep.png'),
  inlineLunge: require('@/assets/made/fms/inlineLunge.png'),
  shoulderMobility: require('@/assets/made/fms/shoulderMobility.png'),
  shoulderMobilityClearing: require('@/assets/made/fms/shoulderMobilityClearing.png'),
  activeStraightLegRaise: require('@/assets/made/fms/activeStraightLegRaise.png'),
  activeStraightLegRaiseClearing: comingSoon,
  trunkStabilityPushUp: require('@/assets/made/fms/trunkStabilityPushUp.png'),
  extensionClearing: require('@/assets/made/fms/extensionClearing.png'),
  rotaryStability: require('@/assets/made/fms/rotaryStability.png'),
  flexionClearing: require('@/assets/made/fms/flexionClearing.png'),
  forwardReach: require('@/assets/made/fms/forwardReach.png'),
  ankleMobilityClearing: require('@/assets/made/fms/ankleMobilityClearing.png'),
  anklePainClearing: comingSoon,
  comment: require('@/assets/made/fms/comment.png'),
  fmsScheduled: require('@/assets/made/fms/scheduled.png'),
};

/** Returns whether the test has a demonstration video. Otherwise its picture says that the video is coming soon. */
export const isFilmed = (test: FmsTest) => fmsImages[test] !== comingSoon;

const [zero, one, two, three] = [
  require('@/assets/made/fms/zero.png'),
  require('@/assets/made/fms/one.png'),
  require('@/assets/made/fms/two.png'),
  require('@/assets/made/fms/three.png'),
];
export const scorePickerImages = {
  int: [zero, one, two, three],
  pass: [require('@/assets/made/fms/minus.png'), require('@/assets/made/fms/plus.png')],
};
