export const trainerVideoImages = {
  welcome: require('@/assets/made/trainerVideos/welcome.png'),
  welcomePhone: require('@/assets/made/trainerVideos/welcomePhone.png'),
  profile: require('@/assets/made/trainerVideos/profile.png'),
  profilePhone: require('@/assets/made/trainerVideos/profilePhone.png'),
};
