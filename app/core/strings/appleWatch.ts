export const appleWatch = {
  name: 'Apple Watch',
  description:
    'Install this app on your Apple Watch to track workouts, cardio activities and habits right from your wrist.',
  whatCanDo: 'What you can do with your watch',
  watchFaces: 'Watch faces',
  subText: 'Watch faces need iOS 14 and watchOS 8 or later.',
  // The sentence is split into parts, because the classic look shows the version numbers of iOS and watchOS in bold.
  watchFace: 'Watch faces need ',
  iOS: 'iOS 14',
  and: ' and ',
  watch8: 'watchOS 8',
  later: ' or later.',
  addWatchFace: 'Add watch face',
  addWatchErrorTitle: 'Unable to add watch face',
  addWatchErrorDescription: 'Please update your iPhone to iOS 14 or later and try again.',
};
