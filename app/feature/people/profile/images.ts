export const profileImages = {
  call: require('@/assets/made/profile/call.png'),
  send: require('@/assets/made/profile/send.png'),
  message: require('@/assets/made/profile/message.png'),
  video: require('@/assets/made/profile/video.png'),
  oneWay: require('@/assets/made/profile/oneWay.png'),
  twoWay: require('@/assets/made/profile/twoWay.png'),
  noMsg: require('@/assets/made/profile/noMsg.png'),
  withSignIn: require('@/assets/made/profile/withSignIn.png'),
  noSignIn: require('@/assets/made/profile/noSignIn.png'),
  lastSignIn: require('@/assets/made/profile/lastSignIn.png'),
  latestMsg: require('@/assets/made/profile/latestMsg.png'),
  latestResponse: require('@/assets/made/profile/latestResponse.png'),
  pending: require('@/assets/made/profile/pending.png'),
  deactivated: require('@/assets/made/profile/deactivated.png'),
  basic: require('@/assets/made/profile/basic.png'),
  coaching: require('@/assets/made/profile/coaching.png'),
  totalWorkout: require('@/assets/made/profile/totalWorkout.png'),
  totalCardio: require('@/assets/made/profile/totalCardio.png'),
  location: require('@/assets/made/profile/location.png'),
  trainer: require('@/assets/made/profile/trainer.png'),
  union: require('@/assets/made/profile/union.png'),
  clients: require('@/assets/made/profile/clients.png'),
};
export type ProfileImageName = keyof typeof profileImages;

/** A camera icon. It is drawn over a profile picture to show that the user can replace the picture. */
export const photoCamera = require('@/assets/made/profile/photoCamera.png');

/** The logos of the apps and devices that clients can connect. */
export const connectedAppsImages = {
  fitbit: require('@/assets/made/connectedApps/fitbit.png'),
  mfp: require('@/assets/made/connectedApps/mfp.png'),
  appleWatch: require('@/assets/made/connectedApps/appleWatch.png'),
  withings: require('@/assets/made/connectedApps/withings.png'),
};
