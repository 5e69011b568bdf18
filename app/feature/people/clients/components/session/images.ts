export const switchIntoImages = {
  close: require('@/assets/made/switchInto/close.png'),
  profile: require('@/assets/made/switchInto/profile.png'),
  openProfile: require('@/assets/made/switchInto/openProfile.png'),
  openMessage: require('@/assets/made/switchInto/openMessage.png'),
  openSession: require('@/assets/made/switchInto/openSession.png'),
};
