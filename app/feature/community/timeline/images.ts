const done = require('@/assets/made/timeline/other-completed.png');
const reached = require('@/assets/made/timeline/goalHit.png');

export const timelineImages = {
  workout: {
    icon: require('@/assets/made/timeline/workout-completed.png'),
    missedIcon: require('@/assets/made/timeline/workout-missed.png'),
    personalBestIcon: require('@/assets/made/timeline/workout-PB.png'),
    comment: require('@/assets/made/timeline/workout-comment.png'),
  },
  cardio: {
    icon: require('@/assets/made/timeline/cardio-completed.png'),
    missedIcon: require('@/assets/made/timeline/cardio-missed.png'),
    personalBestIcon: require('@/assets/made/timeline/cardio-PB.png'),
    comment: require('@/assets/made/timeline/cardio-comment.png'),
  },
  bodyStats: { icon: done },
  photo: { icon: done },
  habit: { icon: done },
  customForm: { icon: done },
  nutrition: { icon: reached },
  goal: { icon: reached },
  alert: { icon: require('@/assets/made/timeline/icon-alert.png') },
  payment: { icon: require('@/assets/made/timeline/icon-pay.png') },
  fitbit: { icon: require('@/assets/made/timeline/icon-fitbit.png') },
  facebook: { icon: require('@/assets/made/timeline/icon-facebook.png') },
  mfp: { icon: require('@/assets/made/timeline/icon-mfp.png') },
  withings: { icon: require('@/assets/made/timeline/icon-nokia.png') },
  nutritionTracking: { icon: require('@/assets/made/timeline/nutritionTracking.png') },
  quickLikeButton: {
    outlined: require('@/assets/made/timeline/outlinedThumbsUp.png'),
    filled: require('@/assets/made/timeline/filledThumbsUp.png'),
  },
};
